import { useEffect, type ReactNode } from 'react';
import Animated, {
  useAnimatedStyle,
  useReducedMotion,
  useSharedValue,
  withDelay,
  withTiming,
} from 'react-native-reanimated';
import { SCENE_EASING } from '@/features/onboarding/scene/Entering';

const ENTRANCE = { duration: 600, easing: SCENE_EASING };
const RISE = 16;

export function FadeUp({ delay, children }: { delay: number; children: ReactNode }) {
  const progress = useSharedValue(useReducedMotion() ? 1 : 0);
  useEffect(() => progress.set(withDelay(delay, withTiming(1, ENTRANCE))), [progress, delay]);
  const style = useAnimatedStyle(() => ({
    opacity: progress.get(),
    transform: [{ translateY: (1 - progress.get()) * RISE }],
  }));

  return <Animated.View style={style}>{children}</Animated.View>;
}
