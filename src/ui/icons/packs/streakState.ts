import { glossyPack } from '../draw/pack.ts';

export const streakStateArt = glossyPack({
  'streak-unlit': () => [],
  'streak-frozen': () => [],
});
