import { useEffect, type ReactNode } from 'react';
import type { StyleProp, ViewStyle } from 'react-native';
import Animated, {
  Easing,
  useAnimatedStyle,
  useReducedMotion,
  useSharedValue,
  withDelay,
  withTiming,
} from 'react-native-reanimated';

export const SCENE_EASING = Easing.bezier(0.33, 1, 0.68, 1);

const LEAD_MS = 68;

/** The delay of a list's row, so that rows enter one after another. */
export function staggerDelay(index: number) {
  return Math.min(index, 6) * 22;
}

type Props = { delay?: number; style?: StyleProp<ViewStyle>; children: ReactNode };

/** Lets a scene's content rise into place as it fades in. */
export function Entering({ delay = 0, ...props }: Props) {
  return <Rising {...props} delay={LEAD_MS + delay} duration={220} rise={8} />;
}

export function Rising({
  delay,
  duration,
  rise,
  style,
  children,
}: Props & { delay: number; duration: number; rise: number }) {
  const presence = useSharedValue(useReducedMotion() ? 1 : 0);
  useEffect(
    () => presence.set(withDelay(delay, withTiming(1, { duration, easing: SCENE_EASING }))),
    [presence, delay, duration],
  );

  const entering = useAnimatedStyle(() => ({
    opacity: presence.get(),
    transform: [{ translateY: (1 - presence.get()) * rise }],
  }));

  return <Animated.View style={[style, entering]}>{children}</Animated.View>;
}
