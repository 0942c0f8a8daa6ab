import type { ReactNode } from 'react';
import type { StyleProp, ViewStyle } from 'react-native';
import Animated, { Easing, useAnimatedStyle, useSharedValue, withTiming } from 'react-native-reanimated';
import { Pressable, type PressableProps } from '@/ui/controls/Pressable';

const TIMING = { duration: 110, easing: Easing.out(Easing.quad) };

type Props = Omit<PressableProps, 'style' | 'children'> & {
  pressedScale?: number;
  style?: StyleProp<ViewStyle>;
  children: ReactNode;
};

/** Shrinks its content, but not its touch area, while it is held. */
export function PressableScale({ pressedScale = 0.98, style, children, onPressIn, onPressOut, ...props }: Props) {
  const scale = useSharedValue(1);
  const scaled = useAnimatedStyle(() => ({ transform: [{ scale: scale.get() }] }));

  return (
    <Pressable
      {...props}
      onPressIn={(event) => {
        scale.set(withTiming(pressedScale, TIMING));
        onPressIn?.(event);
      }}
      onPressOut={(event) => {
        scale.set(withTiming(1, TIMING));
        onPressOut?.(event);
      }}
    >
      <Animated.View style={[style, scaled]}>{children}</Animated.View>
    </Pressable>
  );
}
