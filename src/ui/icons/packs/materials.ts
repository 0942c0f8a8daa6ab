import { detail, face, inside, stroke, strokedFace } from '../draw/layers.ts';
import { box, disc, ellipse, pill, polygon } from '../draw/outlines.ts';
import { glossyPack } from '../draw/pack.ts';
import type { ArtColor, FaceColor } from '../draw/palette.ts';
import { mirrored, move, path, turn } from '../draw/path.ts';

/** A page with its upper right corner folded down. */
function dogEaredPage(color: FaceColor, foldColor: ArtColor, [left, top, right, bottom] = [9, 7.4, 39, 41.4]) {
  // Both are drawn back from the corner that is missing, at (0, 0).
  const [x, y] = [left - right, bottom - top];
  const page = path`M${x + 5} 0H-14Q-9 0-5.46 3.54L-3.54 5.46Q0 9 0 14V${y - 5}A5 5 0 0 1-5 ${y}H${x + 5}A5 5 0 0 1 ${x} ${y - 5}V5A5 5 0 0 1 ${x + 5} 0Z`;
  const fold = 'M-9 1Q-7.04 1.86-5.42 3.5L-3.5 5.42Q-1.86 7.04-1 9H-7Q-9 9-9 7Z';
  return [face(color, move(page, right, top)), detail(foldColor, move(fold, right, top))];
}

/** Lines of text from a common left edge, `pitch` apart, each ending at its own right edge. */
function textBars(color: ArtColor, left: number, top: number, pitch: number, rights: number[], height = 3) {
  return rights.map((right, row) => detail(color, pill(left, top + row * pitch, right, top + row * pitch + height)));
}

/** A sun and two mountains, seen through a window of sky. */
function landscape(view: string, sun: string, farMountain: string, nearMountain: string) {
  return [
    detail('paleSky', view, { faint: true }),
    inside('view', view, detail('gold', sun), detail('brick', farMountain), detail('orange', nearMountain)),
  ];
}

export const materialsArt = glossyPack({
  // A red page with a picture block.
  pdf: () => [
    dogEaredPage('red', 'paleRed'),
    textBars('white', 14, 15.6, 5.8, [26, 34]),
    detail('white', box(14, 27.2, 34, 36.2, 2.4)),
  ],
  // A blue page of text.
  word: () => [dogEaredPage('blue', 'paleBlue'), textBars('white', 14, 15.4, 5.8, [27, 34, 34, 27])],
  // A presentation board with a pie chart.
  powerpoint: () => [
    face('cream', box(8, 8.4, 40, 34.8, [0, 0, 5.4, 5.4])),
    detail('orange', disc(17.6, 21.4, 6)),
    detail('brick', 'M17.6 21.4V15.4A6 6 0 0 1 23.6 21.4Z'),
    textBars('sand', 27, 15.4, 4.6, [35.4, 35.4, 32.4]),
    face('gold', pill(21.6, 34.8, 26.4, 41.4), { gloss: false }),
    face('brick', pill(4.6, 5.4, 43.4, 11.4)),
  ],
  // A framed photo of mountains.
  image: () => [
    face('cream', box(4.8, 8, 43.2, 39.2, 6.4)),
    landscape(
      box(9, 12.2, 39, 35, 3.2),
      disc(31.4, 18.6, 3.6),
      polygon(2, 25.6, 19.6, 37.6, 36, 13.6, 36),
      polygon(2, 15.6, 22, 27.6, 36, 3.6, 36),
    ),
  ],
  // Two beamed notes.
  audio: () =>
    face('orange', [
      'M16.4 12.4Q16.4 10.8 18 10.4L36.5 5.4Q38 5 38 6.6V27C38 29.6 37.2 31.4 36.2 32.6L33.6 31V15Q33.6 13.4 32 13.8L22.4 16.4Q20.8 16.8 20.8 18.4V31C20.8 33.6 19.9 35.4 18.8 36.6L16.4 35Z',
      ellipse(12.8, 34.6, 7.2, 5.6, -20),
      ellipse(30.2, 30.6, 7.2, 5.6, -20),
    ]),
  // An open clapperboard with a play mark.
  video: () => {
    const raised = (d: string) => turn(d, -12, 23, 10.85);
    const stripe = (x: number) => raised(polygon(0.6, x + 2.6, 7.15, x + 6.4, 7.15, x + 3.8, 14.55, x, 14.55));
    return [
      face('brick', box(6, 18.4, 42, 41.4, 6)),
      face('cream', raised(box(5, 7.15, 41, 14.55, 2.6))),
      detail('brick', [7.1, 15.48, 23.86, 32.24].map(stripe)),
      detail('orange', polygon(2.2, 20.4, 23.4, 31.4, 29.8, 20.4, 36.2)),
    ];
  },
  // A red play tile.
  youtube: () => [
    face('red', box(4.6, 9.4, 43.4, 39, 9)),
    detail('white', polygon(2.4, 19.4, 16.8, 32, 24.2, 19.4, 31.6)),
  ],
  // A browser window showing a globe.
  website: () => [
    face('cream', box(4.6, 6.6, 43.4, 39.4, 6.4)),
    detail('brick', box(4.6, 6.6, 43.4, 14.4, [6.4, 6.4, 0, 0])),
    [10.6, 15.4, 20.2].map((x) => detail('cream', disc(x, 10.5, 1.6))),
    face('blue', disc(24, 27, 8.8)),
    stroke('white', 2.2, ['M24 18.2C27.6 22 27.6 32 24 35.8C20.4 32 20.4 22 24 18.2Z', 'M15.6 27H32.4'], {
      faint: true,
    }),
  ],
  // A page of text beside a text cursor.
  text: () => [
    face('cream', box(5.4, 7.4, 34, 41.4, 5)),
    textBars('brick', 10.4, 14, 6.2, [28.4, 28.4, 28.4, 20.4]),
    strokedFace('orange', 3.8, 'M33.6 9.8H41.4M37.5 9.8V37M33.6 37H41.4'),
  ],
  // An e-book showing an open book.
  epub: () => [
    face('gold', box(9, 4.4, 39, 41.4, 6.4)),
    detail('cream', box(12.8, 8.6, 35.2, 33.6, 3), { faint: true }),
    detail('brick', mirrored('M15.6 16.2Q19.8 14.8 23.4 17.6V29Q19.8 26.4 15.6 27.8Z', 24)),
    detail('goldShade', pill(20.4, 36, 27.6, 38.4)),
  ],
  // A plain document.
  file: () => [dogEaredPage('cream', 'orange'), textBars('sand', 14, 17.4, 6, [34, 34, 27])],
  // A document with a photo in front of it.
  'files-and-photos': () => [
    dogEaredPage('cream', 'orange', [5, 4.4, 29, 32.4]),
    textBars('sand', 9.4, 10.6, 4.8, [18.4, 22.4], 2.6),
    face('cream', box(17, 18, 43, 40, 5)),
    landscape(
      box(20.4, 21.4, 39.6, 36.6, 2.6),
      disc(34.6, 25.6, 2.6),
      polygon(1.4, 32.4, 26.4, 40.2, 36.6, 24.8, 36.6),
      polygon(1.4, 25.4, 28.2, 33.1, 36.6, 17.9, 36.6),
    ),
  ],
});
