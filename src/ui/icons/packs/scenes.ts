/*
 * Paints six wide scenes, with x = 80 as the usual axis for mirrored parts. Each entry returns its
 * layers from back to front, so moving a line in a list changes what hides what. No entry takes a
 * small flag, so a scene has one level of detail. Outlines used twice are held in constants or
 * local helpers, which keeps their copies aligned.
 */
import { detail, face, group, stroke, strokedFace } from '../draw/layers.ts';
import { groundShadow } from '../draw/motifs.ts';
import { box, boxAt, disc, line, pill, polygon, rosette, sparkle, star } from '../draw/outlines.ts';
import { scenePack } from '../draw/pack.ts';
import { mirrored, move, turn } from '../draw/path.ts';

const matt = { gloss: false };

/**
 * One wisp, drawn twice over the mug: at x = 110 and again 9 further right, both within the mug's
 * span of 104 to 126.
 */
const STEAM = 'M110 27C103.6 22.8 116.4 22.2 110 18';
/**
 * Left open because it is only stroked: first 14 wide as the road, then 3.4 wide and dashed as its
 * centre line. The milestones, the starting disc at (18, 100) and the flagpole are placed by hand
 * along it, so they must be moved when the curve changes.
 */
const ROAD = 'M18 100C27 100.6 33 99.4 40 96.6C52 91.8 58 82.4 72 82C94 81.4 107 76 114 64C116.6 59.4 114 44 132 38';

/**
 * Each triple is spread into one sparkle, and the faces are gathered into a single group.
 */
function sparkles(...spots: [cx: number, cy: number, radius: number][]) {
  return group(spots.map((spot) => face('gold', sparkle(...spot), matt)));
}

export const scenesArt = scenePack({
  // A desk with two books and a steaming mug.
  'empty-desk': () => [
    groundShadow(64),
    strokedFace('brick', 7, mirrored(line(30, 72, 25, 104), 80)),
    face('brick', pill(14, 60, 146, 73)),
    detail('brickShade', pill(58, 66, 102, 69)),
    face('orange', box(26, 46, 66, 55.6, 4.2)),
    face('cream', box(30, 36.4, 64, 46, 4.2)),
    detail('brick', box(52, 36.4, 56, 46)),
    stroke('cream', 4.4, 'M125 40H128A5 5 0 0 1 128 50H125.4'),
    face('cream', box(104, 34, 126, 60, [4, 4, 9, 9])),
    detail('orange', box(104, 41, 126, 47)),
    stroke('gold', 3.4, [STEAM, move(STEAM, 9, 0)]),
  ],
  // Three fanned flashcards.
  'flashcard-stack': () => {
    // The fanned cards share one size, so only centre and tilt differ between them.
    const card = (cx: number, cy: number, tilt: number) => boxAt(cx, cy, 76, 52, 9, tilt);
    // Repeats the front card's centre and tilt, which lets its decoration be written for an
    // upright card. That card runs from 48 to 124 and from 44 to 96, so the pale corner ends at x
    // = 124 and starts at y = 44, with the same radius of 9. Change these three numbers together
    // with the card's.
    const onFrontCard = (d: string) => turn(d, 5, 86, 70);
    return [
      groundShadow(56),
      face('cream', [card(74, 56, -12), card(80, 62, -4)]),
      face('vermilion', card(86, 70, 5)),
      detail('cream', onFrontCard('M110 44H115A9 9 0 0 1 124 53V58Z')),
      stroke('cream', 5, ['M62 78H96', 'M62 88H84'].map(onFrontCard), { opacity: 0.9 }),
      sparkles([28, 36, 9], [136, 22, 6.4], [140, 92, 4.6]),
    ];
  },
  // A calendar page with a circled day and a star.
  'exam-calendar': () => {
    // Three rows of four make twelve squares, less the one at (82, 66), which leaves eleven. The
    // gap is 12 by 10, so its middle is (88, 71), the centre of the ring and dot that mark the
    // day.
    const days = [50, 66, 82].flatMap((y) =>
      [46, 64, 82, 100].filter((x) => x !== 82 || y !== 66).map((x) => box(x, y, x + 12, y + 10, 3.4)),
    );
    // The squares come before the ring because it overlaps them: its outer edge reaches x = 74.5,
    // while the square on its left ends at 76.
    return [
      groundShadow(58),
      face('cream', box(34, 16, 126, 104, 16)),
      detail('brick', box(34, 16, 126, 40, [16, 16, 0, 0])),
      detail('brickShade', mirrored(pill(54, 8, 63, 28), 80)),
      detail('sand', days),
      stroke('orange', 5, disc(88, 71, 11)),
      detail('orange', disc(88, 71, 4.4)),
      face('gold', star(122, 92, 13, 6.4), matt),
    ];
  },
  // A studio microphone between sound waves.
  'podcast-mic': () => [
    groundShadow(48),
    ['M38 26A30 30 0 0 0 38 60', 'M26 18A44 44 0 0 0 26 68'].map((wave) => stroke('magenta', 5, mirrored(wave, 80))),
    strokedFace('brick', 8, line(80, 74, 80, 94)),
    face('brick', pill(52, 92, 108, 104)),
    strokedFace('brick', 6.4, 'M54 44V48A26 26 0 0 0 106 48V44'),
    face('magenta', pill(60, 8, 100, 64)),
    stroke('white', 3.4, ['M68 22H92', 'M66 30H94', 'M66 38H94'], { opacity: 0.55 }),
    detail('cream', box(60, 44, 100, 51)),
  ],
  // A shelf with a rosette, a cup and three books.
  'trophy-shelf': () => [
    strokedFace('brick', 6, mirrored(line(28, 92, 32, 106), 80)),
    face('brick', pill(10, 82, 150, 93)),

    face('emerald', mirrored(polygon(1.4, 27, 60, 33, 63, 29, 80, 25, 76, 20, 78), 34), matt),
    face('mint', rosette(34, 50, 17)),
    detail('cream', disc(34, 50, 11.4)),
    detail('gold', star(34, 50.6, 8.6, 4)),

    strokedFace('gold', 5.4, mirrored('M62 22H54A5 5 0 0 0 49 27C49 35 54 41 62 42', 80)),
    group(face('gold', box(75, 50, 85, 64, 2.4), matt), face('gold', box(61, 16, 99, 53, [3, 3, 19, 19]))),
    detail('orange', star(80, 32, 8.4, 4)),
    face('brick', box(62, 62, 98, 80, 5)),
    detail('cream', pill(72, 68, 88, 73)),

    face('orange', box(112, 38, 123, 80, 4)),
    face('cream', box(124.6, 44, 135.6, 80, 4)),
    face('brick', boxAt(146, 63.3, 10, 32, 3.6, 14)),
    detail('cream', box(112, 46, 123, 50)),

    sparkles([54, 8, 6.4], [110, 12, 4.6]),
  ],
  // A road past three milestones to a flag.
  'study-plan-path': () => {
    // Called with 6.4 for the discs and 2.4 for their pale centres, so both sets share the same
    // three positions.
    const milestones = (radius: number) => [disc(40, 96.6, radius), disc(80, 80.6, radius), disc(114.6, 60, radius)];
    return [
      groundShadow(70),
      strokedFace('cream', 14, ROAD),
      stroke('orange', 3.4, ROAD, { dash: '0.1 9' }),
      face('brick', disc(18, 100, 7), matt),
      milestones(6.4).map((milestone) => face('orange', milestone)),
      detail('cream', milestones(2.4)),
      face('brick', pill(133.4, 9, 138.4, 43)),
      face('gold', polygon(2.2, 138, 12, 158, 18, 138, 26)),
      sparkles([30, 30, 7], [150, 44, 4.6]),
    ];
  },
});
