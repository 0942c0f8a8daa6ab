import { glossyPack } from '../draw/pack.ts';

export const methodsArt = glossyPack({
  flashcards: () => [],
  quiz: () => [],
  'fill-in-the-blank': () => [],
  'written-test': () => [],
  'tutor-lesson': () => [],
  notes: () => [],
  'live-tutor': () => [],
  podcast: () => [],
});
