import { useEffect } from 'react';
import type { DimensionValue, StyleProp, ViewStyle } from 'react-native';
import Animated, {
  cancelAnimation,
  useAnimatedStyle,
  useReducedMotion,
  useSharedValue,
  withRepeat,
  withTiming,
} from 'react-native-reanimated';
import { themedStyles } from '@/ui/theme/themedStyles';

const PULSE = { from: 0.4, to: 0.8, duration: 1000 };

type Props = { width?: DimensionValue; height?: number; style?: StyleProp<ViewStyle> };

/** A pulsing placeholder. It says nothing to a screen reader: mark what is loading as busy. */
export function SkeletonBar({ width = '40%', height = 12, style }: Props) {
  const styles = useStyles();
  const isStill = useReducedMotion();
  const opacity = useSharedValue(isStill ? PULSE.to : PULSE.from);
  const pulse = useAnimatedStyle(() => ({ opacity: opacity.get() }));

  useEffect(() => {
    if (isStill) return;
    opacity.set(withRepeat(withTiming(PULSE.to, { duration: PULSE.duration }), -1, true));
    return () => cancelAnimation(opacity);
  }, [isStill, opacity]);

  return <Animated.View testID="skeleton-bar" aria-hidden style={[styles.bar, { width, height }, style, pulse]} />;
}

const useStyles = themedStyles((colors) => ({
  bar: { borderRadius: 4, backgroundColor: `${colors.grey1}80` },
}));
