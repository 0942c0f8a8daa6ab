import type { ReactNode } from 'react';
import type { GestureResponderEvent, StyleProp, ViewStyle } from 'react-native';
import Animated, { useAnimatedStyle, useSharedValue, type SharedValue } from 'react-native-reanimated';
import { pressInProps } from '@/platform/input/pressIn';
import { Pressable, type PressableProps } from '@/ui/controls/Pressable';
import { timed, type Motion } from '@/ui/theme/motions';

/** How far a control shrinks under the finger, how it gets there and how it comes back. */
export type PressFeel = { scale: number; sink: Motion; rise: Motion };

const GENTLE: PressFeel = { scale: 0.98, sink: timed(110), rise: timed(110) };

export type PressableScaleProps = Omit<PressableProps, 'style' | 'children' | 'onPress'> & {
  onPress: () => void;
  actsOnPressIn?: boolean;
  feel?: PressFeel;
  /** For a caller that plays motions of its own on the content. */
  scale?: SharedValue<number>;
  /** The touch area, whose corners a browser's focus ring follows. */
  targetStyle?: PressableProps['style'];
  style?: StyleProp<ViewStyle>;
  children: ReactNode;
};

/** Shrinks its content, but not its touch area, while it is held. */
export function PressableScale({
  onPress,
  actsOnPressIn = false,
  feel = GENTLE,
  scale: givenScale,
  targetStyle,
  style,
  children,
  onPressIn,
  onPressOut,
  ...props
}: PressableScaleProps) {
  const ownScale = useSharedValue(1);
  const scale = givenScale ?? ownScale;
  const scaled = useAnimatedStyle(() => ({ transform: [{ scale: scale.get() }] }));
  const earlyAction = actsOnPressIn ? pressInProps(onPress) : undefined;

  function pressIn(event: GestureResponderEvent) {
    scale.set(feel.sink(feel.scale));
    onPressIn?.(event);
    earlyAction?.onPressIn(event);
  }

  function pressOut(event: GestureResponderEvent) {
    scale.set(feel.rise(1));
    onPressOut?.(event);
  }

  return (
    <Pressable
      {...props}
      onPress={() => onPress()}
      {...earlyAction}
      onPressIn={pressIn}
      onPressOut={pressOut}
      style={targetStyle}
    >
      <Animated.View style={[style, scaled]}>{children}</Animated.View>
    </Pressable>
  );
}
