import { detail, face, flat, inside, stroke } from '../draw/layers.ts';
import { box, boxAt, disc, line, pill, polygon, sparkle } from '../draw/outlines.ts';
import { glossyPack } from '../draw/pack.ts';
import type { FaceColor } from '../draw/palette.ts';
import { mirrored, turn } from '../draw/path.ts';

const backArrow = (color: FaceColor) =>
  flat(color, polygon(3, 10.8, 24, 29.4, 5.4, 36.4, 12.4, 24.8, 24, 36.4, 35.6, 29.4, 42.6));

const moreDots = (color: FaceColor) => [9.6, 24, 38.4].map((x) => flat(color, disc(x, 24, 5.4)));

export const navigationArt = glossyPack({
  // A left chevron, for light grounds.
  'back-arrow-graphite': () => backArrow('graphite'),
  // The same for dark grounds.
  'back-arrow-silver': () => backArrow('silver'),
  // Three dots, for light grounds.
  'more-dots-graphite': () => moreDots('graphite'),
  // The same for dark grounds.
  'more-dots-silver': () => moreDots('silver'),
  // Three books, the right one leaning right.
  'study-sets': () => {
    const leaning = (d: string) => turn(d, 13, 34.7, 26.4);
    return [
      face('cream', leaning(box(29.7, 12.9, 39.7, 39.9, 3))),
      [17.4, 32.9].map((y) => detail('brick', leaning(box(29.7, y, 39.7, y + 2.6)))),
      face('brick', box(16.5, 12.7, 26, 40.7, 3.5)),
      detail('cream', box(16.5, 17.2, 26, 19.8)),
      face('orange', box(5, 7.7, 15, 40.7, 3.5)),
      detail('cream', box(5, 12.2, 15, 15.2)),
    ];
  },
  // A glowing light bulb.
  solve: (small) => [
    stroke('gold', 3, [...mirrored(line(8, 7.8, 5.4, 5.6), 24), ...mirrored(line(6.6, 20, 4.6, 20), 24)], {
      faint: true,
    }),
    face('gold', 'M11.6 18A12.4 12.4 0 0 1 36.4 18C36.4 24.8 29.6 26.2 29.6 31.4H18.4C18.4 26.2 11.6 24.8 11.6 18Z'),
    !small && detail('glint', sparkle(24, 19.4, 5.4)),
    face('brick', pill(20.6, 36.4, 27.4, 41), { gloss: false }),
    face('brick', box(17.6, 30.2, 30.4, 37.8, 2.8)),
    detail('cream', box(17.6, 33, 30.4, 35)),
  ],
  // A round flask, half full and bubbling.
  lab: (small) => {
    const body = disc(21, 29, 12.4);
    const liquid = 'M2 27C6 27 8.6 28.2 12 28.2S15 26.9 17.4 26.9S22 28.2 25 28.2S30 26.9 33 26.9H46V46H2Z';
    return [
      face('cream', [body, box(17, 8, 25, 20.6, 1)]),
      inside('liquid', body, detail('orange', liquid)),
      detail('white', disc(16.4, 34.6, 2.3)),
      !small && detail('white', disc(23.6, 32.6, 1.6)),
      face('brick', pill(15.4, 5.8, 26.6, 9)),
      face('gold', disc(33.4, 12.4, 3.4), { depth: 1.4, gloss: false }),
      face('gold', disc(39.4, 6, 2.3), { depth: 1.4, gloss: false }),
    ];
  },
  // A ticked sheet with a pencil across it.
  'paper-grader': () => {
    const onSheet = (d: string) => turn(d, -5, 20, 22.4);
    // The pencil is drawn lying down, point to the left, and raised about its body's flat end.
    const raised = (d: string) => turn(d, -42, 28.5, 32.5);
    return [
      face('cream', boxAt(20, 22.4, 26, 33.6, 5, -5)),
      detail(
        'sand',
        [pill(11.8, 13.6, 21.4, 16.4), pill(11.8, 19.6, 28.8, 22.4), pill(11.8, 25.6, 21.8, 28.4)].map(onSheet),
      ),
      stroke('vermilion', 3, line(22.7, 14.3, 25.1, 16.3, 28.9, 11.4)),
      face('cream', raised(polygon(1, 29.3, 28.5, 29.3, 36.5, 21.5, 32.5)), { gloss: false }),
      face('vermilion', raised(box(28.5, 28.5, 48.5, 36.5, [0, 4, 4, 0]))),
      detail('cream', raised(box(43.5, 28.5, 46.1, 36.5))),
      detail('vermilionShade', raised(polygon(0.7, 24.3, 30.7, 24.3, 34.3, 20.9, 32.5))),
    ];
  },
  // A calendar page with a target.
  'exam-prep': () => [
    face('cream', box(6, 7.7, 42, 40.7, 7)),
    detail('brick', box(6, 7.7, 42, 17.7, [7, 7, 0, 0])),
    detail('brickShade', mirrored(pill(14, 3.7, 18.5, 12.7), 24)),
    [22.7, 30.7].map((y) => [11.5, 19.5].map((x) => detail('sand', box(x, y, x + 5, y + 5, 1.6)))),
    stroke('orange', 3.6, disc(32, 29.2, 5.6)),
    detail('orange', disc(32, 29.2, 2.1)),
  ],
  // A clipboard with a rising bar chart.
  'exam-overview': (small) => [
    face('brick', box(8, 7.4, 40, 41.4, 6)),
    detail('cream', box(12, 12, 36, 37.6, 3), { faint: true }),
    !small && detail('sand', pill(15.4, 16, 26.4, 18.6)),
    detail('orange', [box(15.4, 27.4, 20, 34, 1.6), box(21.7, 23.4, 26.3, 34, 1.6), box(28, 19, 32.6, 34, 1.6)]),
    face('gold', box(17.4, 4.4, 30.6, 12, 3.2)),
    detail('goldShade', pill(21.6, 6.6, 26.4, 9)),
  ],
  // A folded map with a dotted route to a pin.
  'study-plan': () => [
    face('cream', polygon(2.4, 5, 11.2, 17.6, 7.6, 30.4, 11.2, 43, 7.6, 43, 37.8, 30.4, 41.4, 17.6, 37.8, 5, 41.4)),
    detail('paleSand', polygon(0, 17.6, 7.6, 30.4, 11.2, 30.4, 41.4, 17.6, 37.8), { faint: true }),
    stroke('orange', 2.8, 'M9.6 35.6C11.6 30.6 15 27.4 19 27.4C22.6 27.4 25.4 31.4 29.4 29.2', { dash: '0.1 5' }),
    face('orange', 'M28.6 19A6.8 6.8 0 0 1 42.2 19C42.2 23.6 37.8 27.4 35.4 30.6C33 27.4 28.6 23.6 28.6 19Z'),
    detail('cream', disc(35.4, 19, 2.6)),
  ],
  // A label tag pointing left.
  topics: () => [
    face('gold', polygon(4, 17.4, 9.6, 42.4, 9.6, 42.4, 38.4, 17.4, 38.4, 5, 24)),
    detail('goldShade', disc(16.4, 24, 3.6)),
  ],
  // A phone with a download arrow.
  'get-app': () => [
    face('sky', box(12, 4.4, 36, 41.4, 6.6)),
    detail('cream', box(15.2, 9.4, 32.8, 34.6, 3), { faint: true }),
    detail('skyShade', pill(20.6, 37, 27.4, 38.8)),
    face('orange', polygon(1.6, 21.2, 12.6, 26.8, 12.6, 26.8, 20.2, 31.2, 20.2, 24, 29, 16.8, 20.2, 21.2, 20.2), {
      gloss: false,
    }),
  ],
  // A plus on a square, with a hanging tag.
  'new-study-set': () => [
    face('orange', box(5, 4.6, 41.8, 41.4, 12)),
    face('cream', [pill(12.2, 19.8, 34.6, 26.4), pill(20.1, 11.9, 26.7, 34.3)], { gloss: false }),
    stroke('gold', 2.4, line(33, 10.2, 41.1, 13), { faint: true }),
    detail('gold', disc(33, 10.2, 2.4)),
    face('gold', pill(38.6, 14.8, 43.6, 25.2), { gloss: false }),
  ],
});
