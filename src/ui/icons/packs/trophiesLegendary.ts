/*
 * Draws the two most elaborate trophies, a phoenix and a dragon, each over a halo with two sets of
 * rays. Creatures are assembled from overlapping gold parts, and thin rims drawn just before a
 * part keep it distinct from its neighbours. The small flag does more than remove details: it
 * swaps in bolder feathers, broader rays and a plain disc for the gem.
 */
import { octagonGem } from '../draw/gems.ts';
import { detail, face, group, stroke, strokedFace, type Outlines } from '../draw/layers.ts';
import { cornerSparkles, flame, flameOutline, halo } from '../draw/motifs.ts';
import { arc, disc, ellipse, polygon } from '../draw/outlines.ts';
import { trophyPack } from '../draw/pack.ts';
import type { ArtColor } from '../draw/palette.ts';
import { around, mirror, mirrored, turn } from '../draw/path.ts';

// The phoenix's right wing, from the top down.
const FEATHERS = [
  'M32.4 12.6C32.2 8.4 35.2 4.6 39.8 3.2C41 8 39.6 12.6 35.4 14.8Z',
  'M32.1 14.4C34.4 10.6 38.8 8.8 43.6 9.3C42.8 14.4 38.6 18.2 33.2 18.1Z',
  'M29 16.6C34 14.2 39.4 16.2 41.8 20.6C37.8 24.4 32 25 27.9 22.6Z',
] as const;
/**
 * Used in place of the other set when small. The order must stay top first, because the phoenix
 * takes the first entry as its top feather.
 */
const BOLD_FEATHERS = [
  'M33 12C32.8 7.4 36.2 3.8 41.3 3C42.2 8 40 12.4 35.6 14Z',
  'M31.3 14.6C34.2 11.4 38.6 10.8 43 12C41.6 16.6 37.2 19.2 32.2 18.6Z',
  'M28.6 17.8C33 16 37.8 17.8 39.8 22C36 25 31 25.2 27.3 23.2Z',
] as const;
/**
 * Red centres laid over the crimson feathers, in the full drawing only.
 */
const INNER_FEATHERS = [
  'M32.8 13.2C33.2 9.6 35.6 6.6 39.1 5.3C39.8 9.2 38.2 13 34.8 14.7Z',
  'M29.7 16.4C32 13.6 35.6 12.6 39 13.6C38 17.6 34.8 20.2 30.8 20.3Z',
];

const DRAGON_WING =
  'M17 21.5C13.6 21.2 13.2 19.4 11.6 17.2Q9.8 15 6.9 14.5Q5.6 13.7 7 13.2Q11.2 13.6 11.1 10.6Q11.3 9.4 12.3 10.1C16.2 11.4 19 14.6 19.2 19Z';

/** A rim for the face drawn next, where it would melt into a neighbour of its own colour. */
const contour = (color: ArtColor, outlines: Outlines) => stroke(color, 1.4, outlines);

/** The tier's halo under two sets of rays: many slim ones, or four broad ones each when small. */
function sunburst(small: boolean, tint: ArtColor, cy: number, radius: number) {
  // Four rays stand 90 degrees apart and ten stand 36 apart. The tinted set starts at half a step,
  // 45 or 18, so its rays fall between the gold ones.
  const count = small ? 4 : 10;
  const rays = (reach: number, width: number, firstAngle: number) => {
    // The outer end is a y coordinate, measured upwards from the centre. For the phoenix's full
    // gold rays, 22 - 1.28 * 16.38 is about 1.03, and the half width is about 1.8.
    const [end, half] = [cy - reach * radius, (width * radius) / 2];
    // A wedge with its narrow tip 3 above the centre, widening outwards; it is turned to the first
    // angle and then repeated round the circle.
    const ray = polygon(1.4, 24, cy - 3, 24 - half, end, 24 + half, end);
    return around(turn(ray, firstAngle, 24, cy), count, 24, cy).join('');
  };
  // Gold rays come last and reach further than the tinted ones, 1.28 against 1.03 in the full
  // drawing.
  return [
    halo(small, 'legendary', 'trophyGold', cy, radius),
    detail(tint, small ? rays(1, 0.38, 45) : rays(1.03, 0.18, 18), { opacity: 0.7 }),
    detail('trophyGold', small ? rays(1.24, 0.66, 0) : rays(1.28, 0.22, 0), { opacity: 0.7 }),
  ];
}

export const trophiesLegendaryArt = trophyPack({
  // A phoenix rising from a fire.
  'trophy-phoenix': (small) => {
    // The top feather is split off because its right-hand copy is the only wing feather that keeps
    // the default gloss.
    const [topFeather, ...lowerFeathers] = small ? BOLD_FEATHERS : FEATHERS;
    const bothSides = (outlines: string[]) => outlines.flatMap((d) => mirrored(d, 24));
    const wingArms = mirrored('M26.4 23.4Q28.4 13.4 35.4 9', 24);
    const body = ellipse(24, 27.4, 5.6, 8.4);
    const head = disc(24.8, 15.8, 5);
    // Starts at x = 28.6, inside the head's edge at 29.8, so the two overlap. Its rim is therefore
    // needed to mark the join.
    const beak = polygon(1, 28.6, 13.8, 33.9, 16.6, 28.6, 18.4);
    return [
      sunburst(small, 'lightCrimson', 22, 16.38),
      group(
        face('crimson', topFeather),
        face('crimson', [mirror(topFeather, 24), ...bothSides(lowerFeathers)], { gloss: false }),
      ),
      !small && face('flameRed', bothSides(INNER_FEATHERS), { gloss: false }),
      wingArms.map((arm) => strokedFace('trophyGold', small ? 6 : 5, arm)),
      !small && flame(23.8, 8, 7.2, { scheme: 'crimson', word: 'crest', gloss: false }),
      group(contour('trophyGoldShade', [body, head]), face('trophyGold', [body, head])),
      contour('flameRedShade', beak),
      face('flameRed', beak, { gloss: false }),
      detail('brickShade', disc(26.6, 15, 1.4)),
      flame(24, 35.2, 16.8, { gloss: false }),
      cornerSparkles(small, 'gold', [40.6, 37.4, 8.4], [7.4, 37.6, 6.4]),
    ];
  },
  // A dragon coiled round a ruby.
  'trophy-golden-dragon': (small) => {
    const spines = [
      polygon(0.9, 8.3, 18.1, 13.2, 20, 10.2, 22.7),
      polygon(0.9, 4.2, 28.2, 9.5, 26.4, 9.5, 30.2),
      polygon(0.9, 6.5, 38.2, 9.2, 34.1, 11.8, 37.4),
    ];
    // The arc sweeps 262 degrees, going past 360 to pass over the top. The appended curve
    // continues from the arc's last point up to the neck, ending close to the head's centre, where
    // the head covers it.
    const coil = `${arc(21.6, 29.4, 10.4, 120, 382)}Q28.6 18.4 29.1 13.8`;
    const tailTip = flameOutline(34.5, 37.2, 9.6, 112);
    const horns = [polygon(1, 20.3, 4.4, 26.8, 8, 23.8, 11.2), polygon(1, 31.2, 3.9, 32.8, 9.4, 28.4, 8.6)];
    const head = disc(28.6, 13.6, 6.2);
    const snout = ellipse(34, 15.8, 4.6, 3.6, 12);
    // The rim repeats the flame's position, size and tilt, so change both calls together or the
    // rim will no longer fit.
    const breath = [
      contour('orange', flameOutline(39.34, 10.4, 11.2, 30)),
      flame(39.34, 10.4, 11.2, { scheme: 'gold', tilt: 30, gloss: false }),
    ];
    const eye = [detail('brickShade', disc(27.6, 12.6, 2.1)), detail('white', disc(28.3, 11.9, 0.75))];
    // The coil is 7.6 wide on a radius of 10.4, leaving an opening of radius 6.6; the small ruby,
    // at 6.4, just fits. The head follows the coil and the breath so that it covers where they
    // meet it.
    return [
      sunburst(small, 'paleMint', 23, 17.16),
      group(face('jade', DRAGON_WING), !small && face('jade', spines, { gloss: false })),
      strokedFace('trophyGold', 7.6, coil),
      face('trophyGold', tailTip, { gloss: false }),
      !small && stroke('yellow', 2.4, coil, { dash: '0 4.2' }),
      small ? face('crimson', disc(21.6, 29.4, 6.4), { gloss: false }) : octagonGem(21.6, 29.4, 11.08, 1.92),
      face('jade', horns, { gloss: false }),
      breath,
      group(
        contour('trophyGoldShade', [head, snout]),
        face('trophyGold', head),
        face('trophyGold', snout, { gloss: false }),
      ),
      eye,
      !small && detail('trophyGoldShade', disc(36.2, 14, 0.8)),
      cornerSparkles(small, 'gold', [8.4, 37.4, 8.4], [40.6, 33.6, 6], [7.6, 5.4, 5.2]),
    ];
  },
});
