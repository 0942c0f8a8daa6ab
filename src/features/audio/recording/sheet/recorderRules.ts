import { clamp } from '@/core/clamp';

const FLOOR_DB = -50;

export const BAR_COUNT = 70;
export const PAUSED_COLOR = '#EBB30C';

/** From decibels to a level between 0 and 1. */
export const normalizeMetering = (decibels: number) => 1 - clamp(decibels, FLOOR_DB, 0) / FLOOR_DB;

/** Loud bars in the middle are the most opaque. */
export function barLook(level: number, index: number) {
  const fromMiddle = Math.abs(index - BAR_COUNT / 2) / (BAR_COUNT / 2);
  return { height: Math.max(3, level * 36), opacity: 0.4 + level * 0.6 * (1 - 0.4 * fromMiddle) };
}
