import { useEffect, type ReactNode } from 'react';
import type { StyleProp, ViewStyle } from 'react-native';
import Animated, {
  Easing,
  useAnimatedStyle,
  useReducedMotion,
  useSharedValue,
  withDelay,
  withSpring,
  withTiming,
  type WithSpringConfig,
  type WithTimingConfig,
} from 'react-native-reanimated';

type Props = {
  duration: number;
  delay?: number;
  /** How far below its place it starts. */
  rise?: number;
  fromScale?: number;
  /** One curve for both the fade and the way. Pass a constant. */
  easing?: WithTimingConfig['easing'];
  /** Moves it in place of the timing, which then is the fade's alone. Pass a constant. */
  spring?: WithSpringConfig;
  style?: StyleProp<ViewStyle>;
  children: ReactNode;
};

/** Fades in when it is mounted. */
export function Appear({ duration, delay = 0, rise = 0, fromScale = 1, easing, spring, style, children }: Props) {
  const start = useReducedMotion() ? 1 : 0;
  const opacity = useSharedValue(start);
  const way = useSharedValue(start);

  useEffect(() => {
    const arrival = spring
      ? withSpring(1, spring)
      : withTiming(1, { duration, easing: easing ?? Easing.out(Easing.cubic) });
    opacity.set(withDelay(delay, withTiming(1, easing ? { duration, easing } : { duration })));
    way.set(withDelay(delay, arrival));
  }, [duration, delay, easing, spring, opacity, way]);

  const appearing = useAnimatedStyle(() => ({
    opacity: opacity.get(),
    transform: [{ translateY: rise * (1 - way.get()) }, { scale: fromScale + (1 - fromScale) * way.get() }],
  }));

  return <Animated.View style={[style, appearing]}>{children}</Animated.View>;
}
