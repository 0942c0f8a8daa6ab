import { useEffect, useState, type Ref } from 'react';
import { Text, View } from 'react-native';
import Animated, { useAnimatedStyle, useSharedValue, withTiming } from 'react-native-reanimated';
import { analyticsContext } from '@/contract/analyticsContext';
import { useTranslate } from '@/core/localisation/useTranslate';
import type { ViewRef } from '@/features/study/kit/focus';
import { Pressable } from '@/ui/controls/Pressable';
import { impactAsync, ImpactFeedbackStyle } from '@/ui/haptics/hapticsManager';
import { ICON_SIZE } from '@/ui/icons/iconSize';
import { KestovaIcon } from '@/ui/icons/KestovaIcon';
import { FormattedContent } from '@/ui/richText/FormattedContent';
import { sprung } from '@/ui/theme/motions';
import { themedStyles } from '@/ui/theme/themedStyles';
import { FONT_SIZE, MIN_TOUCH_SIZE, RADIUS, SPACE } from '@/ui/theme/tokens';

const unfold = sprung({ friction: 7, tension: 40 });
const FOLD = { duration: 250 };
const HINT_TEXT = { paragraph: { lineHeight: 21 } };

type ButtonProps = { position: number; isOpen: boolean; onToggle: () => void };

export function HintButton({ position, isOpen, onToggle }: ButtonProps) {
  const styles = useStyles();
  const translate = useTranslate();

  return (
    <Pressable
      ph-label="fill_in_the_blank.question.hint_button"
      {...analyticsContext({ item_index: position, state: isOpen ? 'shown' : 'hidden' })}
      aria-expanded={isOpen}
      onPress={() => {
        void impactAsync(ImpactFeedbackStyle.Light);
        onToggle();
      }}
      style={styles.button}
    >
      <KestovaIcon name="hint" size={ICON_SIZE.small} />
      <Text style={styles.buttonLabel}>{translate(isOpen ? 'Hide hint' : 'Show hint')}</Text>
    </Pressable>
  );
}

/** Unfolds to the height of its text. Closed, it takes no room and a screen reader doesn't find it. */
export function HintPanel({ ref, hint, isOpen }: { ref: Ref<ViewRef>; hint: string; isOpen: boolean }) {
  const styles = useStyles();
  const [height, setHeight] = useState(0);
  const openness = useSharedValue(0);
  const folded = useAnimatedStyle(() => ({
    height: Math.max(0, openness.get()) * height,
    opacity: openness.get(),
    transform: [{ translateY: 5 * (openness.get() - 1) }],
  }));

  useEffect(() => openness.set(isOpen ? unfold(1) : withTiming(0, FOLD)), [isOpen, openness]);

  return (
    <Animated.View aria-hidden={!isOpen} style={[styles.fold, folded]}>
      <View ref={ref} onLayout={({ nativeEvent }) => setHeight(nativeEvent.layout.height)} style={styles.panel}>
        <KestovaIcon name="tip" size={ICON_SIZE.small} />
        <FormattedContent content={hint} textSize={FONT_SIZE.body} markdownStyle={HINT_TEXT} style={styles.text} />
      </View>
    </Animated.View>
  );
}

const useStyles = themedStyles((colors) => ({
  button: {
    alignSelf: 'center',
    minHeight: MIN_TOUCH_SIZE,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 6,
    paddingHorizontal: SPACE.md,
    borderRadius: RADIUS.md,
    outlineOffset: -2,
  },
  buttonLabel: { flexShrink: 1, fontSize: FONT_SIZE.label, textDecorationLine: 'underline', color: colors.fgMuted },
  fold: { overflow: 'hidden' },
  panel: {
    position: 'absolute',
    top: 0,
    start: 0,
    end: 0,
    flexDirection: 'row',
    gap: 10,
    padding: SPACE.md,
    borderRadius: RADIUS.md,
    borderWidth: 1,
    borderColor: colors.line,
    backgroundColor: colors.surfaceSunken,
  },
  text: { flex: 1, width: 'auto' },
}));
