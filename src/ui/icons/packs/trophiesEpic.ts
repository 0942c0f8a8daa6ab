import { trophyPack } from '../draw/pack.ts';

export const trophiesEpicArt = trophyPack({
  'trophy-ringed-planet': () => [],
  'trophy-half-year-shield': () => [],
  'trophy-aurora': () => [],
});
