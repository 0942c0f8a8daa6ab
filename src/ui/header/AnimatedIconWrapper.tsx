import { cloneElement, type ReactElement } from 'react';
import Animated, { useAnimatedStyle, useSharedValue, withSpring } from 'react-native-reanimated';
import type { PressableProps } from '@/ui/controls/Pressable';
import { tensionSpring } from '@/ui/theme/springs';

const PRESS_SPRING = tensionSpring({ friction: 7, tension: 40 });
const WOBBLE_SPRING = tensionSpring({ friction: 3, tension: 60 });
const TILT_DEGREES = 4;

export type HeaderControl = ReactElement<Pick<PressableProps, 'onPressIn' | 'onPressOut' | 'hitSlop'>>;

/** Makes its one pressable child shrink, lift and tilt while pressed. The child's own press props win. */
export function AnimatedIconWrapper({ children }: { children: HeaderControl }) {
  const press = useSharedValue(0);
  const tilt = useSharedValue(0);

  const style = useAnimatedStyle(() => ({
    transform: [{ scale: 1 - 0.15 * press.get() }, { rotate: `${tilt.get()}deg` }, { translateY: -4 * press.get() }],
  }));

  function pressIn() {
    press.set(withSpring(1, PRESS_SPRING));
    tilt.set(withSpring(Math.random() < 0.5 ? -TILT_DEGREES : TILT_DEGREES, PRESS_SPRING));
  }

  function pressOut() {
    press.set(withSpring(0, WOBBLE_SPRING));
    tilt.set(withSpring(0, WOBBLE_SPRING));
  }

  const { onPressIn = pressIn, onPressOut = pressOut, hitSlop = 7 } = children.props;
  return <Animated.View style={style}>{cloneElement(children, { onPressIn, onPressOut, hitSlop })}</Animated.View>;
}
