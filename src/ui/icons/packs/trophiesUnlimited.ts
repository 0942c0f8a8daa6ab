import { trophyPack } from '../draw/pack.ts';

export const trophiesUnlimitedArt = trophyPack({
  'trophy-gold-flame': () => [],
  'trophy-gold-lantern': () => [],
  'trophy-gold-comet': () => [],
  'trophy-gold-crown': () => [],
});
