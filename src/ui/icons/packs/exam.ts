/*
 * Builds a glossy pack of study-planning drawings, keyed by name, where each entry is a function
 * that returns its layers from back to front. Outline helpers produce path strings, and the layer
 * helpers turn those into coloured faces, flat details and strokes. Entries that take `small`
 * thicken or enlarge key marks, drop fine lines, or both, so a dropped layer leaves `false` in the
 * list. Symmetrical parts are drawn once and reflected about x = 24.
 */
import { detail, face, group, stroke, strokedFace } from '../draw/layers.ts';
import { bookmark } from '../draw/motifs.ts';
import { arc, box, boxAt, disc, line, pill, polar, sparkle, star } from '../draw/outlines.ts';
import { glossyPack } from '../draw/pack.ts';
import { mirror, mirrored, moveDown, turn } from '../draw/path.ts';

/**
 * One options object shared by the faces that go without gloss, mostly secondary parts such as the
 * trophy's stem and the hourglass's lower bar. Changing it here changes all of them at once.
 */
const matt = { gloss: false };

/**
 * Order within a list matters, since later layers cover earlier ones. In the gauge, the orange arc
 * and the needle both stop at 42 around the centre (24, 27.4), so those two angles must change
 * together. On a track from -100 to 100, that fills 142 of 200, or 71%. The needle is 10.4 long
 * against an arc radius of 11.2, so its tip lands within the coloured band.
 */
export const examArt = glossyPack({
  // Two calendar pages, one with a sparkle.
  'exam-date': (small) => [
    face('cream', boxAt(27, 22, 31, 31, 5, 9)),
    face('cream', box(5, 10.4, 36, 41.4, 5)),
    detail('brick', box(5, 10.4, 36, 19.4, [5, 5, 0, 0])),
    detail('brickShade', [pill(10, 6.4, 13.8, 15), pill(27.2, 6.4, 31, 15)]),
    face('orange', boxAt(20.5, 29, 13.6, 12.4, 3.4), matt),
    detail('cream', sparkle(20.5, 29, small ? 4.4 : 3.8)),
  ],
  // A gauge, its needle well to the right.
  goal: () => [
    face('brick', box(4.6, 7.6, 43.4, 38.4, [19.4, 19.4, 5, 5])),
    detail('cream', box(8.2, 11.2, 39.8, 34.8, [15.8, 15.8, 2.2, 2.2]), { faint: true }),
    stroke('sand', 3.8, arc(24, 27.4, 11.2, -100, 100), { cap: 'butt', faint: true }),
    stroke('orange', 3.8, arc(24, 27.4, 11.2, -100, 42), { cap: 'butt' }),
    stroke('brick', 3.2, line(24, 27.4, ...polar(24, 27.4, 10.4, 42))),
    face('gold', disc(24, 27.8, 3.4), matt),
  ],
  // A trophy cup with a star.
  milestone: () => [
    strokedFace('gold', 3.4, mirrored('M14 9.6H8.6Q6.4 9.6 6.4 12C6.4 17.6 10 21.4 16 22', 24)),
    group(face('gold', box(21, 25, 27, 35), matt), face('gold', box(12.4, 4.6, 35.6, 27.6, [2.6, 2.6, 11.6, 11.6]))),
    detail('orange', star(24, 15.6, 7.2, 3.5)),
    face('brick', box(12.6, 33.4, 35.4, 41.4, [3.4, 3.4, 2, 2])),
    detail('cream', pill(18.6, 36, 29.4, 39)),
  ],
  // An hourglass, running out.
  'short-on-time': () => [
    face(
      'cream',
      'M11.6 8H36.4V12C36.4 19.4 28.4 20.4 28.4 23S36.4 26.6 36.4 34V38H11.6V34C11.6 26.6 19.6 25.6 19.6 23S11.6 19.4 11.6 12Z',
    ),
    detail('orange', 'M16 14.8H32C30.8 18.6 26 19.4 24 22.4C22 19.4 17.2 18.6 16 14.8Z'),
    stroke('orange', 1.8, line(24, 21, 24, 31)),
    detail('orange', 'M14.6 37C15 33 20.4 31.6 24 29C27.6 31.6 33 33 33.4 37Z'),
    group(face('brick', box(8.6, 36.4, 39.4, 41.4, 2), matt), face('brick', box(8.6, 4.4, 39.4, 9.4, 2))),
  ],
  // A padlock.
  locked: () => [
    strokedFace('cream', 5, 'M15.6 21V15A8.4 8.4 0 0 1 32.4 15V21'),
    face('brick', box(8, 19.4, 40, 41.4, 6)),
    detail('cream', [disc(24, 28, 3.6), pill(22.3, 28, 25.7, 36.6)]),
  ],
  // A sneaker.
  'warm-up': (small) => [
    face(
      'orange',
      'M5.6 32V14.4Q5.6 10.6 8.6 12C11.4 15.4 15.2 15 17.2 10.6Q18.6 8 20.8 10.2C24.4 15.4 28.6 19.6 34.6 21.2C40 22.6 42.6 26 42.6 32Z',
    ),
    detail('cream', 'M34.6 21.2C40 22.6 42.6 26 42.6 32H31.4C31.2 27.4 32.2 23.8 34.6 21.2Z'),
    stroke('brick', 2.6, [line(23, 15, 19.2, 18.6), line(27.4, 19, 23.8, 22.8)]),
    face('cream', box(4.4, 30, 43.6, 37.4, [2, 2, 5, 3.4])),
    !small && detail('sand', pill(8, 32.8, 39.6, 34.6)),
  ],
  // A sticky note on a push pin.
  tip: () => {
    // The pivot (24, 24.6) is the middle of the note, which spans 8 to 40 across and 8.6 to 40.6
    // down, so it tilts in place. The sheet, its fold and its text all need this same turn to stay
    // aligned, while the pin is drawn untilted.
    const tilted = (d: string) => turn(d, -6, 24, 24.6);
    // Laid out upright, with tops 6.4 apart, and tilted later one by one. The last bar ends at
    // 23.6, well short of the folded corner that starts at x = 30.4.
    const textLines = [pill(13.4, 17.6, 34.6, 20.6), pill(13.4, 24, 30, 27), pill(13.4, 30.4, 23.6, 33.4)];
    return [
      face('gold', tilted('M12 8.6H36A4 4 0 0 1 40 12.6V31L30.4 40.6H12A4 4 0 0 1 8 36.6V12.6A4 4 0 0 1 12 8.6Z')),
      detail('goldShade', tilted('M40 31L30.4 40.6V34A3 3 0 0 1 33.4 31Z')),
      detail('cream', textLines.map(tilted)),
      face('orange', disc(23, 8, 4.4)),
      detail('cream', disc(21.6, 6.6, 1.3)),
    ];
  },
  // An open book with a bookmark.
  'lesson-day': (small) => {
    // A line on the left page, running from x = 11.4 to 19.6. Its copy sits 5.4 lower, and the
    // short third line starts another 5.4 below that, at 26.2. Reflection about 24 puts the first
    // two on the right page, from 36.6 to 28.4. The third is not reflected, as it would run into
    // the top of the bookmark, which begins at y = 27 between x = 30.4 and 36.4.
    const textLine = 'M11.4 15.4Q16 14.8 19.6 17';
    const pair = [textLine, moveDown(textLine, 5.4)];
    const textLines = [...pair, 'M11.4 26.2Q13.6 25.9 15.6 26.4', ...pair.map((d) => mirror(d, 24))];
    return [
      face('brick', box(4.4, 12, 43.6, 38, 4), matt),
      face(
        'cream',
        mirrored(
          'M23.4 12.4V34.6C19 31.8 14.4 31.2 9.2 31.8Q7.6 32 7.6 30.2V10.6Q7.6 9 9.2 8.8C14.4 8.2 19.6 9 23.4 12.4Z',
          24,
        ),
      ),
      !small && stroke('sand', 2, textLines, { faint: true }),
      detail('orange', bookmark(30.4, 27, 36.4, 43.4)),
    ];
  },
  // A yo-yo on its string.
  'review-round': (small) => [
    strokedFace('brick', small ? 3.4 : 2.8, ['M14 16.6C21 12.4 31 16.4 36.8 9.6', disc(38.8, 7.4, 2.8)], {
      depth: 1.4,
    }),
    face('orange', disc(19.6, 27.8, 13.6)),
    detail('cream', disc(19.6, 27.8, 8.4), { faint: true }),
    detail('orange', disc(19.6, 27.8, small ? 4.6 : 3.8)),
  ],
  // A crescent moon and a star over a pillow.
  'wind-down': (small) => [
    face('gold', 'M17.6 3.4Q19.6 3 18.8 4.9A8 8 0 0 0 28.8 15.3Q30.8 14.6 30 16.6A10 10 0 1 1 17.6 3.4Z'),
    !small && detail('gold', sparkle(33, 8, 5.2)),
    face(
      'cream',
      'M8.4 27.4Q24 24.8 39.6 27.4Q42.4 27.9 42.9 30.6Q43.6 34.2 42.9 37.8Q42.4 40.4 39.6 40.8Q24 42.8 8.4 40.8Q5.6 40.4 5.1 37.8Q4.4 34.2 5.1 30.6Q5.6 27.9 8.4 27.4Z',
    ),
    detail('brick', disc(24, 34, small ? 3 : 2.5)),
    !small && stroke('sand', 2.2, mirrored(line(13, 34, 18, 34), 24).join(''), { faint: true }),
  ],
});
