/*
 * Draws three small bars that swing in height while something plays. Each bar animates a shared
 * value of its own, and the different delays keep the bars out of step. If the user asked for
 * reduced motion, no swing is started.
 */
import { useEffect } from 'react';
import { StyleSheet, View } from 'react-native';
import Animated, {
  cancelAnimation,
  Easing,
  useAnimatedStyle,
  useReducedMotion,
  useSharedValue,
  withDelay,
  withRepeat,
  withTiming,
} from 'react-native-reanimated';
import { RADIUS, SPACE } from '@/ui/theme/tokens';

/**
 * The delays serve as keys of the bars too, so no two may be equal.
 */
const DELAYS_MS = [0, 180, 90];
const SWING = { duration: 320, easing: Easing.inOut(Easing.quad) };
const [LOW, STILL] = [0.35, 0.7];

type Props = { color: string; isMoving: boolean };

export function NowPlayingBars(props: Props) {
  return (
    <View aria-hidden style={styles.bars}>
      {DELAYS_MS.map((delay) => (
        <Bar key={delay} delay={delay} {...props} />
      ))}
    </View>
  );
}

function Bar({ color, isMoving, delay }: Props & { delay: number }) {
  const isReduced = useReducedMotion();
  const height = useSharedValue(STILL);

  useEffect(() => {
    if (isReduced || !isMoving) return;
    height.set(LOW);
    // Endless (-1) and reversing (true): 320 ms up from 0.35 to 1, then 320 ms back down.
    height.set(withDelay(delay, withRepeat(withTiming(1, SWING), -1, true)));
    // A cancelled bar stays at the height it has reached; the next start sets it to LOW again.
    return () => cancelAnimation(height);
  }, [isReduced, isMoving, delay, height]);
  const swing = useAnimatedStyle(() => ({ transform: [{ scaleY: height.get() }] }));

  return <Animated.View style={[styles.bar, { backgroundColor: color }, swing]} />;
}

const styles = StyleSheet.create({
  bars: { flexDirection: 'row', gap: SPACE.xxs },
  bar: { width: 3, height: 14, borderRadius: RADIUS.pill },
});
