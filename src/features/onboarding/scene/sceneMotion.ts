import { useEffect } from 'react';
import { useSharedValue, withTiming, type SharedValue } from 'react-native-reanimated';
import { SCENE_EASING } from '@/features/onboarding/scene/Entering';

export const SCENE_TIMING = { duration: 340, easing: SCENE_EASING };

/** Starts at the first target, and glides to each later one from wherever it is at that moment. */
export function useGliding<Value extends number | string>(target: Value): SharedValue<Value> {
  const value = useSharedValue(target);
  useEffect(() => value.set(withTiming(target, SCENE_TIMING)), [value, target]);
  return value;
}
