import { scenePack } from '../draw/pack.ts';

export const scenesArt = scenePack({
  'empty-desk': () => [],
  'flashcard-stack': () => [],
  'exam-calendar': () => [],
  'podcast-mic': () => [],
  'trophy-shelf': () => [],
  'study-plan-path': () => [],
});
