import type { KeyboardEvent } from 'react';
import type { SliderProps } from '@/platform/input/slider.types';

const DIRECTIONS: Record<string, 1 | -1> = { ArrowRight: 1, ArrowUp: 1, ArrowLeft: -1, ArrowDown: -1 };

export const sliderProps: SliderProps = (onStep) => ({
  tabIndex: 0,
  onKeyDown(event: KeyboardEvent) {
    const direction = DIRECTIONS[event.key];
    if (!direction) return;
    event.preventDefault();
    onStep(direction);
  },
});
