import { useEffect } from 'react';
import {
  Easing,
  useAnimatedStyle,
  useReducedMotion,
  useSharedValue,
  withDelay,
  withTiming,
  type SharedValue,
} from 'react-native-reanimated';

const RUN = { duration: 1100, easing: Easing.out(Easing.cubic) };

/** A progress that plays once from 0 to 1. */
export function useOneShot(delayMs = 120) {
  const progress = useSharedValue(useReducedMotion() ? 1 : 0);
  useEffect(() => progress.set(withDelay(delayMs, withTiming(1, RUN))), [progress, delayMs]);
  return progress;
}

export function useFadeIn(progress: SharedValue<number>) {
  return useAnimatedStyle(() => ({ opacity: progress.get() }));
}

export function useReveal(delayMs: number) {
  const progress = useOneShot(delayMs);
  return useAnimatedStyle(() => ({ opacity: progress.get(), transform: [{ scale: 0.9 + 0.1 * progress.get() }] }));
}
