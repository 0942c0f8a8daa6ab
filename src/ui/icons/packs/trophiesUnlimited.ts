/*
 * Draws four gold trophies as back-to-front lists of layers, three of them set with gems. When
 * `small` is set, fine marks are left out and what stays is often made heavier: gems grow and the
 * comet's streaks thicken. The gem builders work at fixed positions that match the plinth and
 * crown they sit on, so those parts must move together.
 */
import { gem, octagonGem } from '../draw/gems.ts';
import { detail, face, group, inside, strokedFace } from '../draw/layers.ts';
import { cornerSparkles, flame, glow, halo } from '../draw/motifs.ts';
import { arc, box, disc, line, pill, polygon } from '../draw/outlines.ts';
import { trophyPack } from '../draw/pack.ts';
import { mirrored, scale, turn } from '../draw/path.ts';

/**
 * Spans y 23.7 to 31.1, so its middle is 27.4, the point `dropGem` scales about.
 */
const DROP =
  'M23.4 24.1Q24 23.3 24.6 24.1C25.6 25.4 26.8 26.5 26.8 27.9C26.8 29.8 25.6 31.1 24 31.1C22.4 31.1 21.2 29.8 21.2 27.9C21.2 26.5 22.4 25.4 23.4 24.1Z';
const LANTERN_ROOF = 'M24 5.6Q25.6 7.4 28.2 8.4C31.8 9.8 34 12.2 34 16H14C14 12.2 16.2 9.8 19.8 8.4Q22.4 7.4 24 5.6Z';

/**
 * Small art enlarges the stone by 9/8 and the second `gem` argument by the same ratio, 1.28 to
 * 1.44, so the proportions hold. The ruby facet skips `size` because it is drawn only at full
 * size, where the scale is 1.
 */
function dropGem(small: boolean) {
  const size = (d: string) => scale(d, small ? 9 / 8 : 1, 24, 27.4);
  return gem(
    size(DROP),
    small ? 1.44 : 1.28,
    detail('lightCrimson', size(polygon(0, 24, 23, 24, 28.2, 21.1, 28.8, 20.6, 25))),
    !small && detail('ruby', polygon(0, 24, 28.2, 26.9, 28.8, 27, 31.6, 24, 31.6)),
  );
}

function squareGem(small: boolean) {
  const size = (d: string) => scale(d, small ? 6.4 / 5.4 : 1, 24, 31.6);
  // A sloped strip along the top edge, 1.4 deep. Turning it about the stone's centre gives the
  // other sides: 90 is the right, 180 the bottom and -90 the left.
  const facet = (angle: number) =>
    size(turn(polygon(0, 21.3, 28.9, 26.7, 28.9, 25.3, 30.3, 22.7, 30.3), angle, 24, 31.6));
  // Light falls from the upper left: the top facet is brightest, the left one fainter, and the
  // right and bottom are dark. The side grows from 5.4 to 6.4 when small, and 0.86 times that
  // ratio is about 1.02.
  return gem(
    size(box(21.3, 28.9, 26.7, 34.3, 1.3)),
    small ? 1.02 : 0.86,
    detail('lightCrimson', facet(0)),
    detail('lightCrimson', facet(-90), { opacity: 0.55 }),
    !small && detail('ruby', [facet(90), facet(180)]),
  );
}

/**
 * The highlight is offset up and left but stays within the 2.2 radius.
 */
const roundGem = (cx: number, cy: number) => [
  detail('crimson', disc(cx, cy, 2.2)),
  detail('lightCrimson', disc(cx - 0.5, cy - 0.6, 0.8)),
];

export const trophiesUnlimitedArt = trophyPack({
  // A gold flame with a drop gem, on a two-step plinth.
  'trophy-gold-flame': (small) => [
    halo(small, 'unlimited', 'trophyGold', 21, 20),
    flame(24, 19, 26.4, { scheme: 'gold' }),
    dropGem(small),
    face('brick', box(14.6, 31.2, 33.4, 35.8, 2)),
    face('brick', box(11, 34.8, 37, 41.4, 2.6)),
    detail('trophyGold', box(11, 36.4, 37, 38.2)),
    cornerSparkles(small, 'gold', [9.6, 10.4, 9.2], [39.8, 17.4, 6.4]),
  ],
  // A gold lantern with a flame behind its glass.
  'trophy-gold-lantern': (small) => {
    const handle = arc(24, 6.6, 3.8, -90, 90);
    const glass = box(14.2, 18.6, 33.8, 33, 2.6);
    // Cover the glass's side edges at x 14.2 and 33.8, so they are drawn after it.
    const posts = mirrored(box(13.6, 18.6, 16.6, 33, 1.2), 24);
    const rim = pill(11, 14.6, 37, 19);
    const base = polygon(2.6, 11, 32, 37, 32, 33.6, 41.4, 14.4, 41.4);
    const knob = disc(24, 11.4, 1.8);
    // The rim overlaps the top of the glass and the base overlaps its foot, so both follow the
    // glass and posts.
    return [
      halo(small, 'unlimited', 'trophyGold', 22, 21),
      strokedFace('trophyGold', 2.4, handle),
      face('paleGold', glass),
      inside(
        'glow',
        glass,
        glow('white', 24, 27.4, 8.6, 0.45),
        flame(24, 26.2, 12.8, { word: 'flame', enclosed: true }),
      ),
      detail('deepGold', posts),
      face('trophyGold', [LANTERN_ROOF, rim]),
      face('brick', base),
      detail('trophyGold', pill(12, 34.6, 36, 36.6)),
      !small && detail('brick', knob),
      cornerSparkles(small, 'gold', [8.4, 9.6, 8.8], [40.4, 25, 6]),
    ];
  },
  // A gold comet with a gem, flying to the lower left.
  'trophy-gold-comet': (small) => [
    halo(small, 'unlimited', 'trophyGold', 23, 21),
    strokedFace('trophyGold', small ? 4 : 3.2, line(21.4, 20.6, 37.4, 7.4)),
    strokedFace('trophyGold', small ? 3.4 : 2.6, line(26.4, 25.6, 41.6, 15.6)),
    !small && strokedFace('trophyGold', 2, line(16.4, 18.6, 27.8, 5.2)),
    flame(18.92, 27.2, 28, { scheme: 'gold', tilt: 32 }),
    octagonGem(17.4, 30.6, small ? 9.24 : 7.76, small ? 1.6 : 1.34, small),
    cornerSparkles(small, 'gold', [39.6, 33.4, 8.8], [8.6, 10.4, 6]),
  ],
  // A jewelled gold crown with a flame, on a cushion.
  'trophy-gold-crown': (small) => {
    // Drawn before the crown, so it shows only in the dips between the points, from y 18.6 to
    // 22.5.
    const cap = pill(12, 18.6, 36, 30.6);
    // Mirrored about x 24 by hand: a point moved on one side needs its partner moved too, such as
    // 16.3 and 31.7.
    const crown = polygon(1.8, 7.4, 15.2, 16.3, 22.5, 24, 13, 31.7, 22.5, 40.6, 15.2, 38.4, 32, 9.6, 32);
    const finials = mirrored(disc(7.6, 14.2, 2.6), 24);
    // Centred on y 31.6, the height fixed in `squareGem` and passed to `roundGem`. Moving the band
    // means changing those as well. It also hides the crown's lower edge at y 32.
    const band = pill(9, 28.4, 39, 34.8);
    const cushion = pill(5.6, 34.4, 42.4, 41.4);
    const studs = mirrored(disc(8.2, 40.2, 1.9), 24);
    return [
      halo(small, 'unlimited', 'trophyGold', 22, 21),
      detail('brick', cap),
      group(face('trophyGold', crown), face('trophyGold', finials, { gloss: false })),
      flame(24, 18.2, 14.4, { word: 'jewel' }),
      face('trophyGold', band),
      squareGem(small),
      !small && [roundGem(15.6, 31.6), roundGem(32.4, 31.6)],
      face('brick', cushion),
      !small && detail('trophyGold', studs),
      cornerSparkles(small, 'gold', [40.2, 6.4, 8], [7.8, 7.4, 5.6]),
    ];
  },
});
