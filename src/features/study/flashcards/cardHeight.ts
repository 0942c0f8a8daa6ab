import type { Flashcard } from '@/contract/models/studyItems';
import { clamp } from '@/core/clamp';

const MIN_HEIGHT = 320;
const MAX_WINDOW_SHARE = 0.7;

/** Guessed from the longer side's length, so that the card stands at once. What doesn't fit scrolls inside it. */
export function cardHeight({ front, back }: Partial<Pick<Flashcard, 'front' | 'back'>>, windowHeight: number): number {
  const length = Math.max(front?.length ?? 0, back?.length ?? 0);
  return clamp(200 + Math.ceil(length / 80) * 40, MIN_HEIGHT, MAX_WINDOW_SHARE * windowHeight);
}

export function placeholderCardHeight(windowHeight: number): number {
  return 0.71 * Math.min(MAX_WINDOW_SHARE * windowHeight, Math.max(220, 0.55 * windowHeight));
}
