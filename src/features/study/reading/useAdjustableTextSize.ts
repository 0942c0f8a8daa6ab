import { startTransition, useState } from 'react';
import { clamp } from '@/core/clamp';

const SMALLEST = 11;
const LARGEST = 32;
const STEP = 2;

export function useAdjustableTextSize(startSize: number) {
  const [textSize, setTextSize] = useState(startSize);

  // Laying out a long text anew must not hold up the next touch.
  const changeBy = (step: number) =>
    startTransition(() => setTextSize((size) => clamp(size + step, SMALLEST, LARGEST)));

  return {
    textSize,
    increaseTextSize: () => changeBy(STEP),
    decreaseTextSize: () => changeBy(-STEP),
    canIncreaseTextSize: textSize < LARGEST,
    canDecreaseTextSize: textSize > SMALLEST,
  };
}
