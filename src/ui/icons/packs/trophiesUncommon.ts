import { trophyPack } from '../draw/pack.ts';

export const trophiesUncommonArt = trophyPack({
  'trophy-firefly-jar': () => [],
  'trophy-bronze-medal': () => [],
  'trophy-balloon': () => [],
  'trophy-lighthouse': () => [],
  'trophy-compass': () => [],
});
