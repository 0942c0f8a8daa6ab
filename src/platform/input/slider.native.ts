import type { AccessibilityActionEvent } from 'react-native';
import type { SliderProps } from '@/platform/input/slider.types';

export const sliderProps: SliderProps = (onStep) => ({
  accessible: true,
  accessibilityActions: [{ name: 'increment' }, { name: 'decrement' }],
  onAccessibilityAction: ({ nativeEvent }: AccessibilityActionEvent) =>
    onStep(nativeEvent.actionName === 'increment' ? 1 : -1),
});
