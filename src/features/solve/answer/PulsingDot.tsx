import { useEffect } from 'react';
import Animated, {
  cancelAnimation,
  useAnimatedStyle,
  useSharedValue,
  withRepeat,
  withTiming,
} from 'react-native-reanimated';
import { RADIUS, SPACE } from '@/ui/theme/tokens';

/** Marks something that is under way. It says nothing to a screen reader. */
export function PulsingDot({ color, size = 10 }: { color: string; size?: number }) {
  const scale = useSharedValue(1);
  const pulse = useAnimatedStyle(() => ({ transform: [{ scale: scale.get() }] }));

  useEffect(() => {
    scale.set(withRepeat(withTiming(1.3, { duration: 700 }), -1, true));
    return () => cancelAnimation(scale);
  }, [scale]);

  const dot = { width: size, height: size, marginStart: SPACE.sm, borderRadius: RADIUS.pill, backgroundColor: color };
  return <Animated.View testID="pulsing-dot" aria-hidden style={[dot, pulse]} />;
}
