import { useEffect } from 'react';
import {
  cancelAnimation,
  ReduceMotion,
  useAnimatedStyle,
  useSharedValue,
  withRepeat,
  withTiming,
  type WithTimingConfig,
} from 'react-native-reanimated';

const TURN_MS = 1000;

/** A style that turns a view endlessly. A new `easing` starts the turn again, so pass a constant. */
export function useSpinRotation(
  easing: NonNullable<WithTimingConfig['easing']>,
  isStopped = false,
  duration = TURN_MS,
) {
  const angle = useSharedValue(0);

  useEffect(() => {
    if (isStopped) return;
    // A spinner that stood still would look like a hang: the caller decides what reduced motion stops.
    const turn = withTiming(360, { duration, easing, reduceMotion: ReduceMotion.Never });
    angle.set(0);
    angle.set(withRepeat(turn, -1, false, undefined, ReduceMotion.Never));
    return () => cancelAnimation(angle);
  }, [angle, easing, isStopped, duration]);

  return useAnimatedStyle(() => ({ transform: [{ rotate: `${angle.get()}deg` }] }));
}
