/*
 * Draws three trophies, each on a halo crossed by an orbit, with a flame and corner sparkles.
 * Every entry passes its small flag to the shared halo and sparkle helpers and also uses it to
 * drop its own finest details. Scenery is drawn oversized and confined to an outline, such as the
 * planet or the sky, so the order of layers and the choice of outline both matter.
 */
import { detail, face, inside, stroke, strokedFace } from '../draw/layers.ts';
import { cornerSparkles, flame, glow, halo } from '../draw/motifs.ts';
import { box, boxAt, disc, ellipse, polygon, sparkle } from '../draw/outlines.ts';
import { trophyPack } from '../draw/pack.ts';
import type { ArtColor } from '../draw/palette.ts';
import { mirrored, move, scale, turn } from '../draw/path.ts';

/**
 * Painted in gold at full size, then scaled by 0.83 about (24, 21) to bound the coloured halves.
 * The side at x = 9 moves in to 11.55, which leaves a gold rim of about 2.5.
 */
const SHIELD =
  'M12.4 6.4H35.6A3.4 3.4 0 0 1 39 9.8V20.6C39 30.4 32.6 37 24 40.6C15.4 37 9 30.4 9 20.6V9.8A3.4 3.4 0 0 1 12.4 6.4Z';
/**
 * Reaches past the shield on both sides, from 5.4 to 42.6 against 9 to 39.
 */
const SHIELD_RIBBON = 'M6.4 27.6Q24 31.8 41.6 27.6L42.6 34Q24 38.6 5.4 34Z';
/**
 * Overshoots the arch at both ends so that no end shows once it is confined to the sky.
 */
const AURORA_RIBBON =
  'M1.3 13C7 8.6 12 9 17 10.8C23 12.8 27 9.6 32 8C37 6.4 42 8 46.7 10.6V14C42 11.6 37.6 10.6 33 12.4C27 14.8 23 17.4 16.6 15.4C11.6 13.6 7 12.6 1.3 16Z';
/**
 * Two mounds with a dip at x = 24. They cover the sky's straight lower edge at y = 36.
 */
const SNOW_GROUND =
  'M6.2 41.4Q4.6 41.4 4.6 39.8V37.4C4.6 33.6 8.6 31.3 13.2 31.3C17.6 31.3 20 33.4 24 33.4C28 33.4 30 31.2 34 31.2C39 31.2 43.4 33.6 43.4 37.4V39.8Q43.4 41.4 41.8 41.4Z';

/** The tier's halo, crossed by an orbit that rises to the right. */
function haloWithOrbit(small: boolean, color: ArtColor, orbitColor: ArtColor, cy: number, radius: number) {
  // Slightly wider than the halo: a radius of 20.24 gives half-axes of about 21.2 and 7.5. The
  // orbit is left out of the small drawing.
  const orbit = ellipse(24, cy, radius * 1.047, radius * 0.3696, -24);
  return [halo(small, 'epic', color, cy, radius), !small && stroke(orbitColor, 1.8, orbit, { opacity: 0.85 })];
}

export const trophiesEpicArt = trophyPack({
  // A striped violet planet in a ring, a flame rising behind it.
  'trophy-ringed-planet': (small) => {
    // The same disc is the face, the limit for the stripes and the shading. Dark violet fills it,
    // then a lighter copy shifted by (-2, -2) leaves a dark crescent at the lower right.
    const planet = disc(23.4, 23.4, 12);
    // Each half is tilted 14 degrees about the planet's centre. The upper one is drawn before the
    // planet and the lower one after it, so the ring passes behind and then in front.
    const ringHalf = (d: string) => strokedFace('ringSilver', 3.2, turn(d, 14, 23.4, 23.4), { depth: 2.24 });
    // At 30 long, a stripe outruns the planet's diameter of 24, and the limit trims its ends. The
    // tilt matches the ring's.
    const stripe = (cy: number, width: number) => boxAt(23.4, cy, 30, width, 0, 14);
    return [
      haloWithOrbit(small, 'violet', 'paleViolet', 24, 20.24),
      ringHalf('M5.8 23.4A17.6 5.2 0 0 1 23.4 18.2A17.6 5.2 0 0 1 41 23.4'),
      flame(38.24, 18.1, 16, { tilt: 10 }),
      face('violet', planet),
      inside(
        'planet',
        planet,
        detail('deepViolet', planet),
        detail('violet', move(planet, -2, -2)),
        detail('pink', stripe(22.8, 4.4)),
        !small && detail('sky', stripe(28.4, 1.6)),
      ),
      ringHalf('M41 23.4A17.6 5.2 0 0 1 23.4 28.6A17.6 5.2 0 0 1 5.8 23.4'),
      cornerSparkles(small, 'gold', [9.4, 8.6, 8.4], [40.4, 39.4, 6], [8, 38.4, 4.8]),
    ];
  },
  // A gold shield, half night and half violet, with a flame and a pink ribbon.
  'trophy-half-year-shield': (small) => {
    // Kept left of x = 24, on the night half.
    const stars = [sparkle(14.6, 12.6, 1.6), disc(16.4, 21.4, 0.9), disc(13, 17.6, 0.8)];
    const ribbonEnds = mirrored(polygon(1.2, 4, 29.6, 8.9, 29.6, 8.9, 36.6, 4, 36.6, 6.3, 33.1), 24);
    return [
      haloWithOrbit(small, 'violet', 'yellow', 22, 19.32),
      face('trophyGold', SHIELD),
      inside(
        'halves',
        scale(SHIELD, 0.83, 24, 21),
        detail('indigo', box(0, 0, 24, 48)),
        detail('violet', box(24, 0, 48, 48)),
        detail('deepGold', box(22.8, 0, 25.2, 48)),
      ),
      !small && detail('starlight', stars),
      flame(24, 18.8, 17.6),
      face('deepPink', ribbonEnds, { gloss: false }),
      face('pink', SHIELD_RIBBON),
      cornerSparkles(small, 'gold', [39.6, 8.6, 8.4], [7.4, 13.4, 6], [40.4, 39.6, 4.8]),
    ];
  },
  // An arch of night sky with northern lights, over a flame in the snow.
  'trophy-aurora': (small) => {
    // The top radii are half the width, 37.2 / 2 = 18.6, which makes the upper edge a full half
    // circle.
    const sky = box(5.4, 6, 42.6, 36, [18.6, 18.6, 0, 0]);
    const ribbon = (color: ArtColor, lower: number) => detail(color, move(AURORA_RIBBON, 0, lower), { opacity: 0.92 });
    const stars = [disc(12.6, 26, 0.9), disc(35.6, 25.4, 1.1), disc(9.6, 31, 0.8), disc(38.6, 29.6, 0.9)];
    return [
      haloWithOrbit(small, 'jade', 'sky', 23, 20.24),
      face('indigo', sky),
      inside(
        'sky',
        sky,
        ribbon('jade', 0),
        ribbon('sky', 5.4),
        !small && [ribbon('pink', 10.4), detail('starlight', stars)],
        glow('yellow', 24, 31.4, 9, 0.22),
        flame(24, 30.4, 20),
      ),
      face('frost', SNOW_GROUND),
      cornerSparkles(small, 'ice', [39.8, 7.8, 8], [7, 8.4, 6], [15.4, 5.8, 3.6]),
    ];
  },
});
