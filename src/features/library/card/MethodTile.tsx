import { useEffect, useState, type ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import Animated, { Easing, useAnimatedStyle, useSharedValue, withSpring, withTiming } from 'react-native-reanimated';
import { analyticsContext } from '@/contract/analyticsContext';
import { useTranslate } from '@/core/localisation/useTranslate';
import { SpinnerIcon } from '@/features/library/card/SpinnerIcon';
import {
  STUDY_METHOD_ICONS,
  STUDY_METHOD_LABELS,
  studyMethodAccent,
  studyMethodTint,
  type ShownStudyMethod,
} from '@/features/library/model/studyMethods';
import { Pressable } from '@/ui/controls/Pressable';
import { ICON_SIZE } from '@/ui/icons/iconSize';
import { KestovaIcon } from '@/ui/icons/KestovaIcon';
import { tensionSpring } from '@/ui/theme/springs';
import { MIN_TOUCH_SIZE, RADIUS } from '@/ui/theme/tokens';
import { useThemeColors } from '@/ui/theme/useTheme';

const TILE_SIZE = 40;
/** Each tile's touch area reaches halfway to its neighbours. */
export const TILE_MARGIN = 3;

const QUICK = { duration: 120, easing: Easing.out(Easing.quad) };
const SPRING_BACK = tensionSpring({ friction: 5, tension: 80 });

const ANALYTICS_LABELS: Record<ShownStudyMethod, string> = {
  flashcards: 'library.study_set_card.flashcards_button',
  quiz: 'library.study_set_card.quiz_button',
  fillInTheBlank: 'library.study_set_card.fill_in_the_blank_button',
  writtenTests: 'library.study_set_card.written_test_button',
  personalTutor: 'library.study_set_card.tutor_button',
  notes: 'library.study_set_card.notes_button',
  podcast: 'library.study_set_card.podcast_button',
};

type Props = { method: ShownStudyMethod; isGenerating: boolean; disabled: boolean; onPress: () => void };

export function MethodTile({ method, isGenerating, disabled, onPress }: Props) {
  const colors = useThemeColors();
  const translate = useTranslate();
  // Most tiles of a long list are never touched, and so never get animated values.
  const [touch, setTouch] = useState<'never' | 'down' | 'up'>('never');
  // A tap on an inert tile falls through to the card.
  const isInert = disabled || isGenerating;
  const name = translate(STUDY_METHOD_LABELS[method]);

  const face = (
    <View style={[styles.face, { backgroundColor: studyMethodTint(method, colors) }]}>
      {isGenerating ? (
        <SpinnerIcon size={ICON_SIZE.small} color={studyMethodAccent(method, colors)} />
      ) : (
        <KestovaIcon name={STUDY_METHOD_ICONS[method]} size={ICON_SIZE.control} />
      )}
    </View>
  );

  return (
    <Pressable
      ph-label={ANALYTICS_LABELS[method]}
      {...analyticsContext({ method })}
      aria-label={isGenerating ? `${name} · ${translate('Generating...')}` : name}
      disabled={isInert}
      onPress={onPress}
      onPressIn={() => setTouch('down')}
      onPressOut={() => setTouch('up')}
      style={[styles.target, isInert && styles.untouchable]}
    >
      <View style={styles.untouchable}>
        {touch === 'never' ? face : <Tilting isPressed={touch === 'down'}>{face}</Tilting>}
      </View>
    </Pressable>
  );
}

function Tilting({ isPressed, children }: { isPressed: boolean; children: ReactNode }) {
  const scale = useSharedValue(1);
  const tilt = useSharedValue(0);

  useEffect(() => {
    scale.set(isPressed ? withTiming(1.1, QUICK) : withSpring(1, SPRING_BACK));
    tilt.set(withTiming(isPressed ? 1 : 0, QUICK));
  }, [isPressed, scale, tilt]);

  const motion = useAnimatedStyle(() => ({ transform: [{ scale: scale.get() }, { rotate: `${4 * tilt.get()}deg` }] }));
  return <Animated.View style={motion}>{children}</Animated.View>;
}

const styles = StyleSheet.create({
  target: {
    flex: 1,
    maxWidth: TILE_SIZE + 2 * TILE_MARGIN,
    minHeight: MIN_TOUCH_SIZE,
    justifyContent: 'center',
    paddingHorizontal: TILE_MARGIN,
    borderRadius: RADIUS.sm + TILE_MARGIN,
    outlineOffset: -1,
  },
  // The face is replaced at the first touch, which would lose a press that began on it.
  untouchable: { pointerEvents: 'none' },
  face: { aspectRatio: 1, alignItems: 'center', justifyContent: 'center', borderRadius: RADIUS.sm },
});
