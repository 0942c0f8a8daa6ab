import { glossyPack } from '../draw/pack.ts';

export const examArt = glossyPack({
  'exam-date': () => [],
  goal: () => [],
  milestone: () => [],
  'short-on-time': () => [],
  locked: () => [],
  'warm-up': () => [],
  tip: () => [],
  'lesson-day': () => [],
  'review-round': () => [],
  'wind-down': () => [],
});
