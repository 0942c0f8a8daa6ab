import { glossyPack } from '../draw/pack.ts';

export const subjectsArt = glossyPack({
  physics: () => [],
  math: () => [],
  biology: () => [],
  chemistry: () => [],
  psychology: () => [],
  languages: () => [],
  economics: () => [],
  literature: () => [],
  history: () => [],
  general: () => [],
});
