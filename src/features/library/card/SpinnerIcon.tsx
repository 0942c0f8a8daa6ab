import Animated, { Easing, useReducedMotion } from 'react-native-reanimated';
import { useSpinRotation } from '@/ui/feedback/useSpinRotation';
import { KestovaIcon } from '@/ui/icons/KestovaIcon';

export function SpinnerIcon({ size, color }: { size: number; color: string }) {
  const rotation = useSpinRotation(Easing.linear, useReducedMotion());

  return (
    <Animated.View style={rotation}>
      <KestovaIcon name="spinner" size={size} color={color} />
    </Animated.View>
  );
}
