import { glossyPack } from '../draw/pack.ts';

export const materialsArt = glossyPack({
  pdf: () => [],
  word: () => [],
  powerpoint: () => [],
  image: () => [],
  audio: () => [],
  video: () => [],
  youtube: () => [],
  website: () => [],
  text: () => [],
  epub: () => [],
  file: () => [],
  'files-and-photos': () => [],
});
