import { useEffect, type ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import Animated, { Easing, useAnimatedProps, useSharedValue, withDelay, withTiming } from 'react-native-reanimated';
import { Circle, Svg } from 'react-native-svg';
import { useThemeColors } from '@/ui/theme/useTheme';

const SIZE = 148;
const RING = { cx: SIZE / 2, cy: SIZE / 2, r: 68.5, strokeWidth: 11, fill: 'none' };
const CIRCUMFERENCE = 2 * Math.PI * RING.r;

const Arc = Animated.createAnimatedComponent(Circle);

/** A ring around its children, which fills clockwise from the top up to `share`. */
export function ScoreRing({ share, color, children }: { share: number; color: string; children: ReactNode }) {
  const { isDark, line } = useThemeColors();
  const progress = useSharedValue(0);
  const filled = useAnimatedProps(() => ({ strokeDashoffset: CIRCUMFERENCE * (1 - progress.get()) }));

  useEffect(() => {
    progress.set(withDelay(200, withTiming(share, { duration: 1200, easing: Easing.out(Easing.cubic) })));
  }, [share, progress]);

  return (
    <View style={styles.frame}>
      <View aria-hidden style={styles.drawing}>
        <Svg width={SIZE} height={SIZE}>
          <Circle {...RING} stroke={isDark ? '#333' : line} />
          {share > 0 && (
            <Arc
              {...RING}
              stroke={color}
              strokeLinecap="round"
              strokeDasharray={CIRCUMFERENCE}
              animatedProps={filled}
            />
          )}
        </Svg>
      </View>
      {children}
    </View>
  );
}

const styles = StyleSheet.create({
  frame: { width: SIZE, height: SIZE, alignItems: 'center', justifyContent: 'center' },
  drawing: { position: 'absolute', transform: [{ rotate: '-90deg' }] },
});
