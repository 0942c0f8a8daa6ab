import { glossyPack } from '../draw/pack.ts';

export const inputsArt = glossyPack({
  upload: () => [],
  'paste-link': () => [],
  'paste-text': () => [],
  'record-lecture': () => [],
  'from-library': () => [],
  'take-photo': () => [],
  'google-drive': () => [],
});
