import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import Animated, { css, useReducedMotion } from 'react-native-reanimated';
import { useThemeColors } from '@/ui/theme/useTheme';

const COLOURS = ['brand', 'honey', 'mint', 'sky', 'grape', 'pink'] as const;
const SHAPES = [
  { width: 7, height: 12, borderRadius: 1.5 },
  { width: 8, height: 8, borderRadius: 4 },
  { width: 4, height: 15, borderRadius: 2 },
  { width: 9, height: 9, borderRadius: 2 },
];
const MARGIN = 20;

/** Spreads the pieces evenly over 0 to 1, and differently for each irrational `step`, without a visible pattern. */
const scatter = (index: number, step: number) => (index * step) % 1;

const PIECES = Array.from({ length: 30 }, (_, index) => ({
  colour: COLOURS[index % COLOURS.length]!,
  shape: SHAPES[index % SHAPES.length],
  start: `${2 + 94 * scatter(index, 0.618034)}%` as const,
  delayMs: Math.round(2400 * scatter(index, Math.SQRT2) ** 2),
  fallMs: Math.round(2800 + 1800 * scatter(index, Math.E)),
  flutterMs: Math.round(600 + 700 * scatter(index, Math.PI)),
}));

const FLUTTER = css.keyframes({
  from: { transform: [{ translateX: -9 }, { rotate: '-50deg' }, { scaleY: 1 }] },
  to: { transform: [{ translateX: 9 }, { rotate: '110deg' }, { scaleY: 0.35 }] },
});

/** Confetti that keeps falling over its parent. It is made of keyframes, which cost the app no work per frame. */
export function Celebration() {
  const colors = useThemeColors();
  const isMotionReduced = useReducedMotion();
  const [height, setHeight] = useState(0);
  if (isMotionReduced) return null;

  const fall = { from: { transform: [{ translateY: 0 }] }, to: { transform: [{ translateY: height + 2 * MARGIN }] } };

  return (
    <View
      testID="confetti"
      aria-hidden
      onLayout={({ nativeEvent }) => setHeight(nativeEvent.layout.height)}
      style={styles.sky}
    >
      {height > 0 &&
        PIECES.map(({ colour, shape, start, delayMs, fallMs, flutterMs }) => (
          <Animated.View
            key={start}
            style={{
              position: 'absolute',
              top: -MARGIN,
              left: start,
              animationName: fall,
              animationDuration: fallMs,
              animationDelay: delayMs,
              animationTimingFunction: 'linear',
              animationIterationCount: 'infinite',
            }}
          >
            <Animated.View
              style={{
                ...shape,
                backgroundColor: colors[colour],
                animationName: FLUTTER,
                animationDuration: flutterMs,
                animationDirection: 'alternate',
                animationTimingFunction: 'ease-in-out',
                animationIterationCount: 'infinite',
              }}
            />
          </Animated.View>
        ))}
    </View>
  );
}

const styles = StyleSheet.create({ sky: { ...StyleSheet.absoluteFill, pointerEvents: 'none' } });
