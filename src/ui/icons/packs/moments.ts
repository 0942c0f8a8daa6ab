import { glossyPack } from '../draw/pack.ts';

export const momentsArt = glossyPack({
  correct: () => [],
  incorrect: () => [],
  'incorrect-muted': () => [],
  mastered: () => [],
  streak: () => [],
  generating: () => [],
  error: () => [],
});
