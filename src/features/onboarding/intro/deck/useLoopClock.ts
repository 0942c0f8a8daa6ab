import { useIsFocused } from '@react-navigation/native';
import { useEffect } from 'react';
import {
  cancelAnimation,
  Easing,
  useDerivedValue,
  useReducedMotion,
  useSharedValue,
  withRepeat,
  withTiming,
} from 'react-native-reanimated';

/** Runs from 0 to 1 again and again, and waits while anything covers its screen. Reduced motion keeps it at `still`. */
export function useLoopClock(duration: number, still: number) {
  const isMotionReduced = useReducedMotion();
  const isPlaying = useIsFocused() && !isMotionReduced;
  const turns = useSharedValue(isMotionReduced ? still : 0);

  useEffect(() => {
    if (!isPlaying) return;
    turns.set(withRepeat(withTiming(turns.get() + 1, { duration, easing: Easing.linear }), -1));
    return () => cancelAnimation(turns);
  }, [turns, duration, isPlaying]);

  return useDerivedValue(() => turns.get() % 1);
}
