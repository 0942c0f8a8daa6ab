import type { KeyboardEvent } from 'react';
import type { SliderProps } from '@/platform/input/slider.types';

const DIRECTIONS: Record<string, 1 | -1> = { ArrowRight: 1, ArrowUp: 1, ArrowLeft: -1, ArrowDown: -1 };

const ENDS: Record<string, 1 | -1> = { End: 1, Home: -1 };

export const sliderProps: SliderProps = (onStep, onEnd) => ({
  tabIndex: 0,
  onKeyDown(event: KeyboardEvent) {
    const [step, end] = [DIRECTIONS[event.key], ENDS[event.key]];
    if (!step && !end) return;
    event.preventDefault();
    if (step) onStep(step);
    if (end) onEnd(end);
  },
});
