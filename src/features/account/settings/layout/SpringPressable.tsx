import type { ReactNode } from 'react';
import { StyleSheet, type StyleProp, type ViewStyle } from 'react-native';
import Animated, { useAnimatedStyle, useSharedValue, withSpring } from 'react-native-reanimated';
import { Pressable, type PressableProps } from '@/ui/controls/Pressable';
import { tensionSpring } from '@/ui/theme/springs';
import { RADIUS } from '@/ui/theme/tokens';

const PRESSED_SCALE = 0.97;
const SINK = tensionSpring({ friction: 8, tension: 100 });
const RISE = tensionSpring({ friction: 5, tension: 40 });

type Props = Omit<PressableProps, 'style' | 'children' | 'onPressIn' | 'onPressOut'> & {
  style?: StyleProp<ViewStyle>;
  children: ReactNode;
};

/** Sinks under the finger and springs back. Its touch area keeps its size. */
export function SpringPressable({ style, children, ...props }: Props) {
  const scale = useSharedValue(1);
  const scaled = useAnimatedStyle(() => ({ transform: [{ scale: scale.get() }] }));

  return (
    <Pressable
      {...props}
      onPressIn={() => scale.set(withSpring(PRESSED_SCALE, SINK))}
      onPressOut={() => scale.set(withSpring(1, RISE))}
      style={({ pressed }) => [styles.target, pressed && styles.pressed]}
    >
      <Animated.View style={[style, scaled]}>{children}</Animated.View>
    </Pressable>
  );
}

const styles = StyleSheet.create({
  // A browser's focus ring follows the corners.
  target: { borderRadius: RADIUS.lg },
  pressed: { opacity: 0.9 },
});
