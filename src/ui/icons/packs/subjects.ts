/*
 * Draws an emblem for each school subject, mostly symmetrical about x = 24. Parts that occur on
 * both sides are written once and doubled by reflection, so an edit to one side carries over to
 * the other. Entries list their layers from back to front, and some leave out fine lines when
 * asked for the small drawing.
 */
import { detail, face, inside, stroke, strokedFace } from '../draw/layers.ts';
import { box, disc, ellipse, line, pill, roundedPolygon } from '../draw/outlines.ts';
import { glossyPack } from '../draw/pack.ts';
import { mirror, moveDown } from '../draw/path.ts';

/**
 * Serves as both the glass and the limit for the liquid, whose outline runs from x = 4 to 44 and
 * so is wider than the flask. The stopper, from 4.4 to 9, is painted last and hides the top of the
 * neck at 6.4.
 */
const FLASK =
  'M22.6 6.4H25.4Q28.8 6.4 28.8 9.8V13.6Q28.8 17.4 30.4 20.2L39.7 38.4C40.6 40.2 39.8 41.4 37.8 41.4H10.2C8.2 41.4 7.4 40.2 8.3 38.4L17.6 20.2Q19.2 17.4 19.2 13.6V9.8Q19.2 6.4 22.6 6.4Z';

/** The outlines, then their mirror images. */
const bothHalves = (...outlines: string[]) => [...outlines, ...outlines.map((d) => mirror(d, 24))];

/**
 * Reflection about 24 turns a span of a to b into 48 - b to 48 - a. The magnet's pole tip from 6.6
 * to 17 thus gives 31 to 41.4 on the other side, exactly the width of the right arm.
 */
export const subjectsArt = glossyPack({
  // A horseshoe magnet, its poles up.
  physics: () => [
    face(
      'red',
      'M9 6H14.6A2.4 2.4 0 0 1 17 8.4V24A7 7 0 0 0 31 24V8.4A2.4 2.4 0 0 1 33.4 6H39A2.4 2.4 0 0 1 41.4 8.4V24A17.4 17.4 0 0 1 6.6 24V8.4A2.4 2.4 0 0 1 9 6Z',
    ),
    detail('cream', bothHalves(box(6.6, 6, 17, 13.6, [2.4, 2.4, 0, 0]))),
    detail('creamShade', bothHalves(box(6.6, 13.6, 17, 15.4))),
  ],
  // A calculator.
  math: (small) => {
    // Nine keys, listed row by row, so the last is the bottom right one at (28.6, 33.8). The two
    // slices below depend on that: the first eight are white and the last is gold. The right
    // column ends at 34.6, in line with the display.
    const keys = [20.6, 27.2, 33.8].flatMap((y) => [13.4, 21, 28.6].map((x) => box(x, y, x + 6, y + 4.8, 1.8)));
    return [
      face('teal', box(9.4, 4.6, 38.6, 41.4, 6.4)),
      detail('cream', box(13.4, 9, 34.6, 17, 2.6)),
      !small && detail('sand', pill(24.4, 11.8, 31.6, 14.2)),
      detail('white', keys.slice(0, -1)),
      detail('gold', keys.slice(-1)),
    ];
  },
  // A leaf, its tip to the upper right.
  biology: (small) => [
    strokedFace('leaf', 3.4, line(13.4, 34.6, 8, 39.4)),
    face('leaf', 'M10.4 37.6C7.4 18.6 18.4 7.4 40.8 6.8C40.8 28.4 29.4 40.6 10.4 37.6Z'),
    stroke('paleLeaf', 2.6, 'M12.6 35.4Q22.4 24.4 34.4 13.4', { faint: true }),
    !small && stroke('paleLeaf', 2.2, 'M20.4 27.2L19.6 19.4M26.2 21.6L33.4 22.8', { faint: true }),
  ],
  // A flask with a bubbling liquid.
  chemistry: () => [
    face('cream', FLASK),
    inside(
      'potion',
      FLASK,
      detail(
        'potion',
        'M4 29.6Q6 28.5 8.3 28.5C11.4 28.5 13.2 30 16.2 30S21.6 28.5 24.6 28.5S29.4 30 32.4 30S37.8 28.5 40.8 28.5Q42.6 28.5 44 29V46H4Z',
      ),
    ),
    detail('white', [disc(20, 35.4, 2.2), disc(27.4, 33.2, 1.6)]),
    face('brick', pill(16.4, 4.4, 31.6, 9)),
  ],
  // A brain from above.
  psychology: () => {
    // The middle lobes reach only to x = 19 and, mirrored, from 29, so the box added to the face
    // fills the gap between the halves.
    const lobes = bothHalves(disc(15.6, 14.6, 7.6), disc(11.6, 24.4, 7.4), disc(16.6, 32.4, 7.4));
    // Just the left fold is written out; its reflection follows it in the array.
    const folds = bothHalves(
      'M18.6 12.6C15.6 13.6 15.4 17.2 17.4 19.2S15.8 22.6 15.8 26C15.8 29.4 19.8 30.6 17.4 34.4',
    );
    // The centre line and both folds are joined into one path string, which works because each
    // part begins with its own move command.
    return [
      face('rose', [...lobes, box(13, 9, 35, 37, 9)]),
      stroke('roseShade', 2.4, line(24, 9.6, 24, 38.4) + folds.join('')),
    ];
  },
  // Two speech bubbles.
  languages: () => [
    face(
      'brick',
      'M13.3 5.9H21.1A8.3 8.3 0 0 1 29.4 14.2V16.8A8.3 8.3 0 0 1 21.1 25.1H15.6L10.4 29C9.5 29.7 8.6 29.1 8.9 28.1L9.9 24.37A8.3 8.3 0 0 1 5 16.8V14.2A8.3 8.3 0 0 1 13.3 5.9Z',
    ),
    detail('cream', pill(10.4, 11.8, 22.4, 14.6)),
    face(
      'orange',
      'M25.8 15.9H34.2A9.1 9.1 0 0 1 43.3 25V27.8A9.1 9.1 0 0 1 38 36.07L39.1 40.3C39.4 41.3 38.4 41.9 37.5 41.2L31.8 36.9H25.8A9.1 9.1 0 0 1 16.7 27.8V25A9.1 9.1 0 0 1 25.8 15.9Z',
    ),
    detail('cream', [pill(23.2, 23.4, 37.6, 26.4), pill(23.2, 29.2, 32.6, 32.2)]),
  ],
  // A large coin before a stack of three.
  economics: () => [
    [35, 28.6, 22.2].map((y) => face('gold', pill(5.2, y, 26.8, y + 6.4))),
    face('gold', disc(31.4, 21.4, 11.8)),
    stroke('goldShade', 2.4, disc(31.4, 21.4, 7.4)),
    detail('goldShade', disc(31.4, 21.4, 2.8)),
  ],
  // An open book.
  literature: (small) => {
    // A single rule on the left page. Shifted down by 5.8 and then reflected, it becomes two rules
    // on each page, four in all.
    const ruledLine = 'M11 18.8Q15.6 18.4 19.6 20.4';
    return [
      face('brick', box(4.6, 15, 43.4, 39.4, 5.4)),
      face(
        'cream',
        bothHalves(
          'M7.4 12.8Q9.4 12.3 11.6 12.3C16 12.3 20.2 13.8 23.2 16.6V39C20.2 36.4 16 35.1 11.6 35.1Q9.4 35.1 7.4 35.6Z',
        ),
      ),
      !small && stroke('sand', 2.2, bothHalves(ruledLine, moveDown(ruledLine, 5.8)), { faint: true }),
    ];
  },
  // A fluted column.
  history: () => [
    face('tan', [box(12.4, 11, 35.6, 37, 2), pill(6.6, 6.4, 41.4, 13), pill(6.6, 34.6, 41.4, 41.4)]),
    detail('tanShade', box(12.4, 13, 35.6, 15.4)),
    stroke('tanShade', 2.4, [18.2, 24, 29.8].map((x) => line(x, 16.6, x, 31.4)).join('')),
    detail('ivory', bothHalves(disc(10.4, 9.7, 1.6))),
  ],
  // A graduation cap with its tassel.
  general: () => {
    // The corners are the left, top, right and bottom tips of a tilted board, listed after the
    // rounding radius.
    const board = roundedPolygon(1.6, 4.6, 24.2, 20, 8.9, 46.8, 10.4, 29.6, 23);
    // It hangs a little below the board, so that the board's shade parts the two.
    const crown = 'M18.6 25.4L30.2 24.9L36.6 20.3L37.6 25.4Q37.8 26.6 36.8 27.4Q30 32.2 20.2 31.3Q18.6 31.1 18.6 29.6Z';
    // Begins at y = 23, slightly above the board's lower edge, which is near 23.8 there, so the
    // tassel joins the board without a gap.
    const tassel =
      'M11.2 23H13.6C13.4 26 12.4 28.4 11 30Q11.8 33.4 8.6 35.8Q7.4 36.6 6.4 35.8L4.5 34.2Q3.6 33.4 4.3 32.4Q6 29 9.2 28.4C10.4 27 11 25.2 11.2 23Z';
    // Board, crown and tassel are concatenated into one outline, so they are painted as a single
    // face instead of three faces stacked on one another.
    return [face('vermilion', board + crown + tassel), detail('cream', ellipse(24.5, 16.8, 2.6, 1.1, -8))];
  },
});
