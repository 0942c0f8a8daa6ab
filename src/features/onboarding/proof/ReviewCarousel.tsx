import { useEffect, useRef, useState } from 'react';
import { StyleSheet, Text, useWindowDimensions, View } from 'react-native';
import { interpolate } from 'react-native-reanimated';
import { Carousel, type CarouselPanGesture, type CarouselRef } from 'react-native-reanimated-carousel';
import { useTranslate } from '@/core/localisation/useTranslate';
import { useTabletSize, useTabletStyles, type SizeFunction } from '@/features/onboarding/controls/useTabletSize';
import { FiveStars } from '@/features/onboarding/proof/FiveStars';
import type { Review } from '@/features/onboarding/proof/sampleContent';
import { sliderProps } from '@/platform/input/slider';
import { VERTICAL_PAN_PROPS } from '@/platform/input/verticalPan';
import type { ThemeColors } from '@/ui/theme/palette';

const CARD = { width: 264, height: 178 };
const SPACING = 270;
const FIRST_IN_CENTRE = 1;
const SIDE_OPACITY = 0.45;
const SIDE_SCALE = 0.94;

function leaveScrollingToThePage(pan: CarouselPanGesture) {
  pan.activeOffsetX([-10, 10]);
}

/** As wide as the window, whatever column it stands in. A keyboard and a screen reader turn it like a slider. */
export function ReviewCarousel({ reviews }: { reviews: Review[] }) {
  const s = useTabletSize();
  const styles = useTabletStyles(describeStyles);
  const translate = useTranslate();
  const { width } = useWindowDimensions();
  const carousel = useRef<CarouselRef>(null);
  const [centred, setCentred] = useState(FIRST_IN_CENTRE);
  const review = reviews[centred];
  useEffect(() => void carousel.current?.scrollTo({ index: centred }), [centred]);

  const spacing = s(SPACING);
  const centre = (width - s(CARD.width)) / 2;
  // Here a card leaves for the ring's other end. A wide window would show the jump, so it has faded by then.
  const seam = reviews.length / 2;

  function placeCard(position: number) {
    'worklet';
    const distance = Math.abs(position);
    return {
      opacity: interpolate(distance, [0, 1, seam - 0.4, seam], [1, SIDE_OPACITY, SIDE_OPACITY, 0], 'clamp'),
      transform: [
        { translateX: centre + position * spacing },
        { scale: interpolate(distance, [0, 1], [1, SIDE_SCALE], 'clamp') },
      ],
    };
  }

  return (
    <View
      role="slider"
      aria-label={translate('App Store rating')}
      aria-valuemin={1}
      aria-valuemax={reviews.length}
      aria-valuenow={centred + 1}
      aria-valuetext={review && `${review.quote} ${review.author}`}
      {...sliderProps((direction) => setCentred((centred + direction + reviews.length) % reviews.length))}
      {...VERTICAL_PAN_PROPS}
      style={styles.carousel}
    >
      <Carousel
        ref={carousel}
        loop
        data={reviews}
        keyExtractor={({ author }) => author}
        renderItem={({ item }) => <ReviewCard review={item} />}
        defaultIndex={FIRST_IN_CENTRE}
        itemSize={spacing}
        itemAnimation={placeCard}
        onConfigurePanGesture={leaveScrollingToThePage}
        onSnapToItem={setCentred}
        style={{ width, height: s(CARD.height) }}
      />
    </View>
  );
}

function ReviewCard({ review }: { review: Review }) {
  const styles = useTabletStyles(describeStyles);

  return (
    <View testID="review-card" style={styles.card}>
      <FiveStars size={14} />
      <Text numberOfLines={5} maxFontSizeMultiplier={1.1} style={styles.quote}>
        {review.quote}
      </Text>
      <Text numberOfLines={1} maxFontSizeMultiplier={1.1} style={styles.author}>
        {review.author}
      </Text>
    </View>
  );
}

function describeStyles(s: SizeFunction, colors: ThemeColors) {
  return StyleSheet.create({
    carousel: { alignSelf: 'center', userSelect: 'none' },
    card: {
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
