import { useEffect, useState } from 'react';
import { css, cubicBezier, useReducedMotion } from 'react-native-reanimated';
import { STUDY_STATUSES } from '@/contract/constants';
import { isRTL } from '@/ui/layout/direction';

const GROW_MS = 600;
const STAGGER_MS = 100;
const GROW = css.keyframes({ from: { transform: [{ scaleX: 0 }] }, to: { transform: [{ scaleX: 1 }] } });
const EASE_OUT = cubicBezier(0.33, 1, 0.68, 1);

/** The keys whose bars have been shown since the app started. */
const shownKeys = new Set<string>();

/** Whether the bars are growing: from the first render, unless that key's have grown before, until they stand. */
export function useShouldGrowBars(key?: string): boolean {
  const isMotionReduced = useReducedMotion();
  const [shouldGrow, setShouldGrow] = useState(() => !isMotionReduced && (key === undefined || !shownKeys.has(key)));

  useEffect(() => {
    if (key !== undefined) shownKeys.add(key);
  }, [key]);

  // A browser would play the animation again whenever a hidden screen comes back, so it is taken off.
  useEffect(() => {
    if (!shouldGrow) return;
    const timer = setTimeout(() => setShouldGrow(false), GROW_MS + STUDY_STATUSES.length * STAGGER_MS);
    return () => clearTimeout(timer);
  }, [shouldGrow]);

  return shouldGrow;
}

/** Keyframes rather than animated values: they cost a scrolling list no work per frame. */
export function barGrowthStyle(row: number) {
  return {
    transformOrigin: isRTL ? 'right' : 'left',
    animationName: GROW,
    animationDuration: GROW_MS,
    animationDelay: row * STAGGER_MS,
    animationTimingFunction: EASE_OUT,
    animationFillMode: 'backwards',
  } as const;
}
