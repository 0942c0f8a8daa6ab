import { useState } from 'react';
import { StyleSheet, Text, useWindowDimensions, View } from 'react-native';
import { GestureDetector } from 'react-native-gesture-handler';
import Animated, {
  interpolate,
  useAnimatedStyle,
  useSharedValue,
  withTiming,
  type SharedValue,
} from 'react-native-reanimated';
import { scheduleOnRN } from 'react-native-worklets';
import { useTranslate } from '@/core/localisation/useTranslate';
import { useTabletSize, useTabletStyles, type SizeFunction } from '@/features/onboarding/controls/useTabletSize';
import { offsetOnRing, restingPlace, wrap } from '@/features/onboarding/proof/carouselRing';
import { FiveStars } from '@/features/onboarding/proof/FiveStars';
import type { Review } from '@/features/onboarding/proof/sampleContent';
import { SCENE_TIMING } from '@/features/onboarding/scene/sceneMotion';
import { usePanGesture } from '@/platform/input/panGesture';
import { sliderProps } from '@/platform/input/slider';
import { VERTICAL_PAN_PROPS } from '@/platform/input/verticalPan';
import type { ThemeColors } from '@/ui/theme/palette';

const CARD = { width: 264, height: 178 };
const SPACING = 270;
const FIRST_IN_CENTRE = 1;
const SIDE_OPACITY = 0.45;
const SIDE_SCALE = 0.94;
const SLOP = 10;

/** As wide as the window, whatever column it stands in. A keyboard and a screen reader turn it like a slider. */
export function ReviewCarousel({ reviews }: { reviews: Review[] }) {
  const styles = useTabletStyles(describeStyles);
  const translate = useTranslate();
  const { width } = useWindowDimensions();
  const { place, position, drag, turnTo } = useRing();
  const centred = wrap(place, reviews.length);
  const review = reviews[centred];

  return (
    <View
      role="slider"
      aria-label={translate('App Store rating')}
      aria-valuemin={1}
      aria-valuemax={reviews.length}
      aria-valuenow={centred + 1}
      aria-valuetext={review && `${review.quote} ${review.author}`}
      {...sliderProps(
        (direction) => turnTo(place + direction),
        (direction) => turnTo(place - centred + (direction > 0 ? reviews.length - 1 : 0)),
      )}
      {...VERTICAL_PAN_PROPS}
      style={[styles.carousel, { width }]}
    >
      <GestureDetector gesture={drag}>
        <View aria-hidden collapsable={false} style={styles.ring}>
          {reviews.map((each, index) => (
            <ReviewCard key={each.author} review={each} index={index} count={reviews.length} position={position} />
          ))}
        </View>
      </GestureDetector>
    </View>
  );
}

function useRing() {
  const spacing = useTabletSize()(SPACING);
  const [place, setPlace] = useState(FIRST_IN_CENTRE);
  const position = useSharedValue(FIRST_IN_CENTRE);
  const dragStart = useSharedValue(0);

  function turnTo(next: number) {
    setPlace(next);
    position.set(withTiming(next, SCENE_TIMING));
  }

  function letGo(start: number, at: number, speed: number) {
    turnTo(restingPlace(start, at, speed));
  }

  const drag = usePanGesture({
    activeOffsetX: [-SLOP, SLOP],
    onActivate: () => {
      'worklet';
      dragStart.set(position.get());
    },
    onUpdate: ({ translationX }) => {
      'worklet';
      position.set(dragStart.get() - translationX / spacing);
    },
    onDeactivate: ({ velocityX }) => {
      'worklet';
      scheduleOnRN(letGo, dragStart.get(), position.get(), -velocityX / spacing);
    },
  });

  return { place, position, drag, turnTo };
}

type CardProps = { review: Review; index: number; count: number; position: SharedValue<number> };

function ReviewCard({ review, index, count, position }: CardProps) {
  const spacing = useTabletSize()(SPACING);
  const styles = useTabletStyles(describeStyles);

  const placed = useAnimatedStyle(() => {
    const offset = offsetOnRing(index, position.get(), count);
    const distance = Math.abs(offset);
    // Here a card leaves for the ring's other end. A wide window would show the jump, so it has faded by then.
    const seam = count / 2;
    return {
      opacity: interpolate(distance, [0, 1, seam - 0.4, seam], [1, SIDE_OPACITY, SIDE_OPACITY, 0]),
      transform: [{ translateX: offset * spacing }, { scale: interpolate(distance, [0, 1], [1, SIDE_SCALE], 'clamp') }],
    };
  });

  return (
    <Animated.View testID="review-card" style={[styles.card, placed]}>
      <FiveStars size={14} />
      <Text numberOfLines={5} maxFontSizeMultiplier={1.1} style={styles.quote}>
        {review.quote}
      </Text>
      <Text numberOfLines={1} maxFontSizeMultiplier={1.1} style={styles.author}>
        {review.author}
      </Text>
    </Animated.View>
  );
}

function describeStyles(s: SizeFunction, colors: ThemeColors) {
  return StyleSheet.create({
    carousel: { alignSelf: 'center', userSelect: 'none' },
    ring: { alignItems: 'center', height: s(CARD.height), overflow: 'hidden' },
    card: {
      position: 'absolute',
      width: s(CARD.width),
      height: s(CARD.height),
      gap: s(8),
      padding: s(16),
      borderRadius: s(18),
      borderWidth: 1,
      borderColor: colors.line,
      backgroundColor: colors.surfaceCard,
    },
    quote: { fontSize: s(15), lineHeight: s(20), color: colors.fg },
    author: { marginTop: 'auto', fontSize: s(13), fontWeight: '700', color: colors.fgMuted },
  });
}
