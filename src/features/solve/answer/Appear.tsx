import { useEffect, type ReactNode } from 'react';
import type { StyleProp, ViewStyle } from 'react-native';
import Animated, {
  Easing,
  useAnimatedStyle,
  useSharedValue,
  withDelay,
  withSpring,
  withTiming,
  type WithSpringConfig,
} from 'react-native-reanimated';

type Props = {
  duration: number;
  delay?: number;
  /** How far below its place it starts. */
  rise?: number;
  fromScale?: number;
  /** Moves it in place of the timing, which then is the fade's alone. Pass a constant. */
  spring?: WithSpringConfig;
  style?: StyleProp<ViewStyle>;
  children: ReactNode;
};

/** Fades in when it is mounted. */
export function Appear({ duration, delay = 0, rise = 0, fromScale = 1, spring, style, children }: Props) {
  const opacity = useSharedValue(0);
  const way = useSharedValue(0);

  useEffect(() => {
    const arrival = spring ? withSpring(1, spring) : withTiming(1, { duration, easing: Easing.out(Easing.cubic) });
    opacity.set(withDelay(delay, withTiming(1, { duration })));
    way.set(withDelay(delay, arrival));
  }, [duration, delay, spring, opacity, way]);

  const appearing = useAnimatedStyle(() => ({
    opacity: opacity.get(),
    transform: [{ translateY: rise * (1 - way.get()) }, { scale: fromScale + (1 - fromScale) * way.get() }],
  }));

  return <Animated.View style={[style, appearing]}>{children}</Animated.View>;
}
