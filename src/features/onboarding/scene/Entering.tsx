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

const ENTER = { duration: 220, easing: SCENE_EASING };
const LEAD_MS = 68;
const RISE = 8;

/** The delay of a list's row, so that rows enter one after another. */
export function staggerDelay(index: number) {
  return Math.min(index, 6) * 22;
}

type Props = { delay?: number; style?: StyleProp<ViewStyle>; children: ReactNode };

/** Lets a scene's content rise into place as it fades in. */
export function Entering({ delay = 0, style, children }: Props) {
  const presence = useSharedValue(useReducedMotion() ? 1 : 0);
  useEffect(() => presence.set(withDelay(LEAD_MS + delay, withTiming(1, ENTER))), [presence, delay]);

  const entering = useAnimatedStyle(() => ({
    opacity: presence.get(),
    transform: [{ translateY: (1 - presence.get()) * RISE }],
  }));

  return <Animated.View style={[style, entering]}>{children}</Animated.View>;
}
