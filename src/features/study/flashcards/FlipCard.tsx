import { useEffect, useState, type ReactNode } from 'react';
import { ScrollView, StyleSheet, Text, useWindowDimensions, View } from 'react-native';
import Animated, {
  Easing,
  useAnimatedStyle,
  useSharedValue,
  withTiming,
  type SharedValue,
} from 'react-native-reanimated';
import { analyticsContext } from '@/contract/analyticsContext';
import type { Flashcard } from '@/contract/models/studyItems';
import { useTranslate } from '@/core/localisation/useTranslate';
import { cardHeight } from '@/features/study/flashcards/cardHeight';
import { cardSurface } from '@/features/study/kit/cardSurface';
import { useDoubleTapCover } from '@/features/study/kit/DoubleTapCover';
import { useOfferedFocus } from '@/features/study/kit/focus';
import { useCardWidth } from '@/features/study/kit/layout';
import { PressThroughContent } from '@/features/study/kit/PressThroughContent';
import { inertProps } from '@/platform/input/inert';
import { Pressable } from '@/ui/controls/Pressable';
import { PressableScale } from '@/ui/controls/PressableScale';
import { ICON_SIZE } from '@/ui/icons/iconSize';
import { KestovaIcon } from '@/ui/icons/KestovaIcon';
import { getStandaloneMathContent, standaloneMathStyle } from '@/ui/richText/markdown/standaloneMath';
import { themedStyles } from '@/ui/theme/themedStyles';
import { FONT_SIZE, RADIUS, SPACE } from '@/ui/theme/tokens';

const FLIP = { duration: 150, easing: Easing.out(Easing.cubic) };

type Side = 'front' | 'back';

type Props = {
  card: Flashcard;
  position: number;
  side: Side;
  /** Whether the side that is up takes a lost focus. */
  offersFocus: boolean;
  onFlip: () => void;
  onRate: (knewIt: boolean) => void;
};

/** A card with two faces. Mount one for each card, so that each arrives front up. */
export function FlipCard({ onRate, ...props }: Props) {
  const styles = useStyles();
  const translate = useTranslate();
  const { card, side } = props;
  const size = { width: useCardWidth(), height: cardHeight(card, useWindowDimensions().height) };
  const angle = useSharedValue(0);
  const [hintPresses, setHintPresses] = useState(0);

  useEffect(() => angle.set(withTiming(side === 'back' ? 180 : 0, FLIP)), [side, angle]);

  // The rating band comes up where the hint was, on which a second tap must not rate the answer unread.
  useDoubleTapCover(hintPresses);

  function pressHint() {
    setHintPresses(hintPresses + 1);
    props.onFlip();
  }

  return (
    <View style={[styles.card, size]}>
      <Face {...props} face="front" angle={angle}>
        {/* For fingers only: the keyboard and a screen reader have the face itself. */}
        <Pressable
          ph-label="flashcards.card.flip_hint_button"
          role="none"
          accessible={false}
          tabIndex={-1}
          onPress={pressHint}
          style={[styles.band, styles.hintBand]}
        >
          <Text style={styles.hint}>{translate('Click to flip')}</Text>
        </Pressable>
      </Face>
      <Face {...props} face="back" angle={angle}>
        <View style={[styles.band, styles.ratingBand]}>
          <RatingButton knewIt={false} onRate={onRate} />
          <RatingButton knewIt onRate={onRate} />
        </View>
      </Face>
    </View>
  );
}

type FaceProps = Omit<Props, 'onRate'> & { face: Side; angle: SharedValue<number>; children: ReactNode };

function Face({ card, position, side, offersFocus, onFlip, face, angle, children }: FaceProps) {
  const styles = useStyles();
  const isUp = face === side;
  const isBack = face === 'back';
  const button = useOfferedFocus(isUp && offersFocus);
  const turned = useAnimatedStyle(() => ({
    transform: [{ perspective: 1000 }, { rotateY: `${angle.get() + (isBack ? 180 : 0)}deg` }],
  }));

  // The button lies inside the scroll area: around it, it would take the scrolling finger on a phone.
  return (
    <Animated.View aria-hidden={!isUp} {...inertProps(!isUp)} style={[styles.face, turned]}>
      <ScrollView bounces={false} persistentScrollbar contentContainerStyle={styles.scrolled}>
        <Pressable
          ref={button}
          ph-label={isUp ? 'flashcards.card.flip_button' : undefined}
          ph-no-capture
          {...analyticsContext({ item_index: position, state: face })}
          onPress={onFlip}
          style={styles.flip}
        >
          <FlashcardContent content={card[face]} />
        </Pressable>
      </ScrollView>
      {children}
    </Animated.View>
  );
}

function FlashcardContent({ content = '' }: { content?: string }) {
  const { markdown, isMathOnly } = getStandaloneMathContent(content);
  return (
    <PressThroughContent
      content={markdown}
      textAlign="center"
      markdownStyle={isMathOnly ? standaloneMathStyle : undefined}
    />
  );
}

function RatingButton({ knewIt, onRate }: Pick<Props, 'onRate'> & { knewIt: boolean }) {
  const styles = useStyles();
  const translate = useTranslate();

  return (
    <PressableScale
      ph-label={knewIt ? 'flashcards.card.knew_it_button' : 'flashcards.card.didnt_know_button'}
      onPress={() => onRate(knewIt)}
      targetStyle={styles.ratingTarget}
      style={[styles.rating, knewIt ? styles.knewIt : styles.didNotKnow]}
    >
      <KestovaIcon name={knewIt ? 'correct' : 'incorrect'} size={ICON_SIZE.small} />
      <Text style={[styles.ratingLabel, knewIt ? styles.knewItLabel : styles.didNotKnowLabel]}>
        {translate(knewIt ? 'I knew it' : "Didn't know it")}
      </Text>
    </PressableScale>
  );
}

const useStyles = themedStyles((colors) => ({
  card: { flexShrink: 1 },
  face: { ...StyleSheet.absoluteFill, ...cardSurface(colors), overflow: 'hidden', backfaceVisibility: 'hidden' },
  scrolled: { flexGrow: 1 },
  flip: {
    flexGrow: 1,
    justifyContent: 'center',
    padding: SPACE.xxl,
    borderTopStartRadius: RADIUS.xl,
    borderTopEndRadius: RADIUS.xl,
    outlineOffset: -2,
  },
  band: { borderTopWidth: StyleSheet.hairlineWidth, borderTopColor: colors.line },
  hintBand: { minHeight: 48, alignItems: 'center', justifyContent: 'center' },
  hint: { fontSize: FONT_SIZE.label, color: colors.fgMuted },
  ratingBand: { flexDirection: 'row', gap: SPACE.sm, padding: SPACE.md },
  ratingTarget: { flex: 1, borderRadius: RADIUS.md },
  rating: {
    flexGrow: 1,
    minHeight: 48,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: 6,
    padding: SPACE.sm,
    borderRadius: RADIUS.md,
  },
  knewIt: { backgroundColor: colors.correctBackground },
  didNotKnow: { backgroundColor: colors.incorrectBackground },
  ratingLabel: { flexShrink: 1, fontSize: FONT_SIZE.body, fontWeight: '600' },
  knewItLabel: { color: colors.mastered },
  didNotKnowLabel: { color: colors.dangerText },
}));
