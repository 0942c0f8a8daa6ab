/*
 * Draws two states of a streak, a candle that has gone out and a flame held in ice. Both reuse one
 * outline as a painted face and as the boundary for details that would otherwise spill over it.
 */
import { detail, face, inside, stroke, strokedFace } from '../draw/layers.ts';
import { flame } from '../draw/motifs.ts';
import { box, disc, pill, sparkle } from '../draw/outlines.ts';
import { glossyPack } from '../draw/pack.ts';
import { turn } from '../draw/path.ts';

/**
 * Deliberately wider and higher than the candle, which spans 13.6 to 34.4 and starts at 15.6, so
 * it has to be drawn inside that outline. The longer drip ends at 24.8 + 2.1 = 26.9.
 */
const WAX_CAP =
  'M10 11.2H38V20.4H35.4V24.8A2.1 2.1 0 0 1 31.2 24.8V22.4Q31.2 20.4 29.2 20.4H24.6Q22.6 20.4 22.6 22.2V23A2.1 2.1 0 0 1 18.4 23V21.4Q18.4 19.4 16.4 19.4H10Z';

export const streakStateArt = glossyPack({
  // A candle in its holder, the wick only smouldering.
  'streak-unlit': (small) => {
    const candle = box(13.6, 15.6, 34.4, 38, 6);
    return [
      strokedFace('brick', 2.6, disc(39.4, 32.2, 3.2)),
      face('cream', candle),
      inside('drips', candle, face('wax', WAX_CAP, { depth: 1.3, faint: true })),
      face('brick', pill(7.4, 35, 40.6, 41.4)),
      detail('lightBrick', pill(9.4, 35, 38.6, 37.2)),
      stroke('brick', small ? 3 : 2.4, 'M24 15.6V12.6Q24 10.8 25.9 9.9'),
      detail('gold', disc(26.4, 9.6, small ? 5.2 : 4.6), { opacity: 0.3 }),
      detail('orange', disc(26.4, 9.6, small ? 3.1 : 2.5)),
      detail('gold', disc(26.4, 9.6, small ? 1.5 : 1.1)),
      !small && stroke('smoke', 1.6, 'M28.6 5.6C30.8 4.8 28 3.4 30 2.4'),
    ];
  },
  // A flame in a tilted block of ice.
  'streak-frozen': (small) => {
    // Turns about the middle of the upright block: (6.4 + 41.6) / 2 = 24 and (7.6 + 41) / 2 =
    // 24.3.
    const tilted = (d: string) => turn(d, -6, 24, 24.3);
    const block = tilted(box(6.4, 7.6, 41.6, 41, 8));
    // Its corners are tighter than the block's, 4.5 against 8, so they would stick out if it were
    // not confined to the block.
    const bevel = tilted(box(6.4, 7.6, 41.6, 16.6, [4.5, 4.5, 0, 0]));
    // The block is painted twice, solid behind the flame and at 0.34 opacity over it, which puts
    // the flame within the ice.
    return [
      face('frost', block),
      flame(24, 24.6, 23.2, { enclosed: true }),
      detail('frost', block, { opacity: 0.34, faint: true }),
      inside('bevel', block, detail('snow', bevel, { opacity: 0.7, faint: true })),
      !small && detail('white', [sparkle(12.6, 33.4, 2.6), sparkle(36.4, 15.6, 1.8)]),
    ];
  },
});
