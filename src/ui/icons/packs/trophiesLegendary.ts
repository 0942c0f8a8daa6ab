import { trophyPack } from '../draw/pack.ts';

export const trophiesLegendaryArt = trophyPack({
  'trophy-phoenix': () => [],
  'trophy-golden-dragon': () => [],
});
