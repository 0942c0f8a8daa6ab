import { detail, face, onTop, stroke } from '../draw/layers.ts';
import { flame } from '../draw/motifs.ts';
import { disc, ellipse, line, pill, polygon, rosette, star } from '../draw/outlines.ts';
import { glossyPack } from '../draw/pack.ts';
import type { FaceColor } from '../draw/palette.ts';
import { mirrored } from '../draw/path.ts';

const crossedDisc = (color: FaceColor) => [
  face(color, disc(24, 22.6, 17.6)),
  onTop(stroke('white', 4.6, 'M18.4 17L29.6 28.2M29.6 17L18.4 28.2')),
];

export const momentsArt = glossyPack({
  // A ticked disc under three ovals, like a paw print.
  correct: () => [
    face('mint', [ellipse(24, 6.3, 4.4, 4.6), ...mirrored(ellipse(10.6, 14.1, 4, 4.4, -25), 24)]),
    face('mint', disc(24, 28.7, 13.5)),
    onTop(stroke('white', 4.6, line(17.4, 29.3, 22, 33.8, 31, 24.3))),
  ],
  // A crossed red disc.
  incorrect: () => crossedDisc('dangerRed'),
  // A crossed grey disc.
  'incorrect-muted': () => crossedDisc('silver'),
  // A rosette with a star and two ribbon tails.
  mastered: () => [
    face('emerald', mirrored(polygon(1, 16.4, 27, 23.2, 30.4, 19.6, 41.2, 16.4, 37.6, 11.8, 39.4), 24), {
      gloss: false,
    }),
    face('mint', rosette(24, 19.4, 12.4)),
    detail('cream', disc(24, 19.4, 8.6), { faint: true }),
    face('gold', star(24, 19.8, 6.6, 3.1), { gloss: false }),
  ],
  // A flame.
  streak: () => flame(24, 22.8, 37.2),
  // A thought cloud with three dots.
  generating: (small) => [
    face('cream', [disc(12.6, 35.8, 3), disc(7.6, 39.8, 1.8)], { gloss: false }),
    face('cream', [disc(15.6, 21, 8.4), disc(25, 15.4, 10.4), disc(34.2, 21.6, 8.2), pill(8, 19, 42, 32.6)]),
    [16.8, 24.6, 32.4].map((x) => detail('orange', disc(x, 23.8, small ? 3.4 : 2.9))),
  ],
  // A warning triangle.
  error: () => [
    face('gold', polygon(6.4, 24, 5.6, 43.4, 39, 4.6, 39)),
    onTop(stroke('ink', 4.6, line(24, 17, 24, 26.4)), detail('ink', disc(24, 32.4, 2.7))),
  ],
});
