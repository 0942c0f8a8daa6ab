import { trophyPack } from '../draw/pack.ts';

export const trophiesRareArt = trophyPack({
  'trophy-sun': () => [],
  'trophy-comet': () => [],
  'trophy-snow-globe': () => [],
});
