/*
 * Draws three trophies as functions of a `small` flag, each returning its layers from back to
 * front, so a later layer covers an earlier one. Outline helpers and path constants supply the
 * path strings that the layer helpers colour. An entry written `!small && ...` turns into false
 * when `small` is set, so the finer marks drop out and the order of the rest is kept.
 */
import { detail, face, inside } from '../draw/layers.ts';
import { cornerSparkles, flame, glow, halo } from '../draw/motifs.ts';
import { disc, ellipse, pill, polygon, sparkle } from '../draw/outlines.ts';
import { trophyPack } from '../draw/pack.ts';
import { around, turn } from '../draw/path.ts';

/**
 * Points straight up from the centre (24, 24); the corners of its foot end inside the 13.2 disc
 * that covers them.
 */
const SUN_RAY = 'M22.9 5.4Q24 3.8 25.1 5.4L26.8 11.9A2.8 2.8 0 0 1 21.2 11.9Z';
/**
 * Closes through (32, 31.6), the centre of the comet's head, so the head disc hides the open end.
 * Move the two together.
 */
const COMET_TAIL =
  'M25.7 37.7C18 34.6 11.4 28 8.7 19.8Q8.3 18.2 9.8 18.6C12 19.4 14 19.6 15.6 19.2Q16.8 18.6 16.2 16.8C15.4 14.8 14.6 12.6 14.2 10.4Q14.1 8.8 15.6 9.5C17.8 10.8 20 12.2 22.2 12.8Q23.5 13 23.5 12C23.4 10 23.6 8 24.1 6.1Q24.8 4.6 25.7 6C28.6 11.6 35.4 16 37.5 24.6L32 31.6Z';
const COMET_INNER_TAIL =
  'M27 35C22.6 33 19.2 30 17.5 26.2Q17.2 25 18.4 25.3L21.4 25.8C19.6 23 18.4 20 17.7 16.8Q17.6 15.6 18.7 16.1C21 17 23.2 18.2 25.2 19.6C24.8 17.8 24.8 15.8 25 13.9Q25.4 12.6 26.2 13.7C29 17.4 33.4 20.4 35 26L32 31.6Z';

export const trophiesRareArt = trophyPack({
  // A gold sun with a flame on its red core.
  'trophy-sun': (small) => {
    const ring = (ray: string) => around(ray, 8, 24, 24).join('');
    // Eight gold rays stand 45 degrees apart, so a turn of 22.5 puts the red ones in the gaps.
    const shortRay = turn(pill(21.55, 7.6, 26.45, 14.5), 22.5, 24, 24);
    return [
      halo(small, 'rare', 'yellow', 24, 23),
      !small && face('flameRed', ring(shortRay), { depth: 2, gloss: false }),
      face('trophyGold', ring(SUN_RAY), { depth: 2, gloss: !small }),
      face('trophyGold', disc(24, 24, 13.2)),
      detail('flameRed', disc(24, 24, 10.4)),
      detail('ember', disc(24, 24, 8.2)),
      flame(24, 24.2, 18.4, { scheme: 'gold' }),
      cornerSparkles(small, 'gold', [41, 7.4, 8.8], [7.4, 40.4, 6]),
    ];
  },
  // A blue comet flying to the lower right.
  'trophy-comet': (small) => {
    const stars = [sparkle(13.6, 21.4, 1.6), sparkle(20.6, 10, 1.4)];
    const dust = [disc(7.4, 20.6, 1), disc(16, 4.6, 1), disc(11.6, 13, 1.1)];
    return [
      halo(small, 'rare', 'lightBlue', 24, 22),
      face('brightBlue', COMET_TAIL),
      detail('frost', COMET_INNER_TAIL),
      glow('white', 32, 31.6, 14, 0.5),
      face('ice', disc(32, 31.6, 9.4)),
      flame(31.27, 30.6, 17.6, { scheme: 'blue', tilt: -48, word: 'core' }),
      !small && detail('white', [...stars, ...dust]),
      cornerSparkles(small, 'sky', [40.6, 8.6, 8.8], [7.6, 40, 6]),
    ];
  },
  // A snow globe with a flame inside.
  'trophy-snow-globe': (small) => {
    const globe = disc(24, 20.4, 14.8);
    // Reaches down to y 41, below the globe's lowest point at 35.2; clipping to the globe leaves a
    // mound.
    const snowBank = ellipse(24, 34.6, 15, 6.4);
    const snowflakes = [
      sparkle(14, 13.6, 2.2),
      sparkle(33.4, 16.4, 1.8),
      sparkle(17.4, 24.2, 1.4),
      sparkle(31.2, 26.4, 2),
      sparkle(26.6, 9.4, 1.4),
    ];
    const base = polygon(2.6, 13.4, 33, 34.6, 33, 38.6, 41.4, 9.4, 41.4);
    // Covers the seam where the globe's foot at y 35.2 overlaps the base's top at 33, so it must
    // come after both.
    const collar = pill(12.4, 31.4, 35.6, 35.8);
    return [
      halo(small, 'rare', 'frost', 22, 21),
      face('frost', globe),
      inside(
        'glass',
        globe,
        glow('gold', 24, 22, 10, 0.4),
        flame(24, 22, 16.8, { word: 'flame', enclosed: true }),
        detail('white', snowBank),
        !small && detail('white', snowflakes),
      ),
      face('brick', base),
      face('trophyGold', collar),
      !small && detail('trophyGold', pill(11.6, 37, 36.4, 38.8)),
      cornerSparkles(small, 'gold', [40.6, 7.6, 8.4], [7.4, 9.4, 5.6]),
    ];
  },
});
