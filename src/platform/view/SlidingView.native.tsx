import Animated, { LinearTransition } from 'react-native-reanimated';
import type { SlidingViewProps } from '@/platform/view/SlidingView.types';

/** Slides to its new place when a sibling above it grows or shrinks. */
export function SlidingView({ duration, ...props }: SlidingViewProps) {
  return <Animated.View {...props} layout={LinearTransition.duration(duration)} />;
}
