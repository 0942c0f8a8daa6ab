import { detail, face, onTop, silhouette, stroke, strokedFace } from '../draw/layers.ts';
import { arc, box, boxAt, disc, line, pill, polygon } from '../draw/outlines.ts';
import { glossyPack } from '../draw/pack.ts';
import { mirrored, move, scale, turn } from '../draw/path.ts';

/** A square of 14 about (0, 0), with a knob on its top and one on its right. */
const PUZZLE_PIECE =
  'M-4.5-7H-2.4A3.2 3.2 0 1 1 2.4-7H4.5A2.5 2.5 0 0 1 7-4.5V-2.4A3.2 3.2 0 1 1 7 2.4V4.5A2.5 2.5 0 0 1 4.5 7H-4.5A2.5 2.5 0 0 1-7 4.5V-4.5A2.5 2.5 0 0 1-4.5-7Z';

export const methodsArt = glossyPack({
  // Two tilted cards, the front one with a pale corner.
  flashcards: () => [
    face('cream', boxAt(20, 18.7, 30, 22, 4.5, -9)),
    face('vermilion', boxAt(27.5, 26.2, 31, 23, 4.5, 5)),
    detail('cream', turn('M34 14.7H38.5A4.5 4.5 0 0 1 43 19.2V23.7Z', 5, 27.5, 26.2)),
  ],
  // A speech bubble with a question mark.
  quiz: () => [
    face(
      'sky',
      'M18 4.7H30A13 13 0 0 1 43 17.7V21.7A13 13 0 0 1 30 34.7H21.5L13.2 41C12.2 41.75 10.95 40.9 11.2 39.7L12.6 33.5A13 13 0 0 1 5 21.7V17.7A13 13 0 0 1 18 4.7Z',
    ),
    onTop(
      stroke('white', 4.4, 'M18.9 16A5.3 5.3 0 1 1 27 20.5C25.2 21.6 24.1 22.5 24.1 24.5'),
      detail('white', disc(24.1, 30, 2.6)),
    ),
  ],
  // A puzzle piece and its slot.
  'fill-in-the-blank': () => [
    face('cream', box(4.6, 15, 34, 41.4, 6)),
    detail('creamShade', move(scale(PUZZLE_PIECE, 11.4 / 14, 0, 0), 16.1, 31.1)),
    face('gold', move(turn(PUZZLE_PIECE, 10, 0, 0), 31.2, 17.2)),
  ],
  // A pencil above the wavy line it wrote.
  'written-test': () => {
    // The pencil is drawn lying down with its point at (0, 0).
    const raised = (d: string) => move(turn(d, -48, 0, 0), 11.2, 35.93);
    const matt = { gloss: false };
    return [
      stroke('purple', 3, 'M15.4 40.6C17.4 38.8 19.4 41 21.8 41S24.4 39.9 26.4 39.9S30.4 41.6 33.4 40.2'),
      face('cream', raised(polygon(1.4, 9.1, -5.2, 9.1, 5.2, 0, 0)), matt),
      face('purple', raised(box(9.1, -5.2, 26.1, 5.2)), matt),
      face('gold', raised(box(26.1, -5.2, 29.7, 5.2)), matt),
      face('magenta', raised(box(29.7, -5.2, 36.1, 5.2, [0, 3.2, 3.2, 0])), matt),
      detail('lightPurple', raised(box(9.1, -5.2, 26.1, -1.8))),
      detail('ink', polygon(0.7, 11.7, 31.94, 15.12, 35.02, 10.6, 36.6)),
      silhouette(raised(polygon(1.4, 0, 0, 9.1, -5.2, 36.1, -5.2, 36.1, 5.2, 9.1, 5.2))),
    ];
  },
  // A written board on an easel.
  'tutor-lesson': (small) => [
    mirrored(line(14.6, 30, 10.6, 40.8), 24).map((leg) => strokedFace('brick', 3.6, leg)),
    face('mint', box(5, 5.4, 43, 32, 6.5)),
    stroke('white', 2.8, ['M11.4 13.4H24.6', 'M11.4 19.8H20', disc(31.6, 16.6, 4.4)], { opacity: 0.92, faint: true }),
    face('cream', pill(9.4, 29.4, 38.6, 33.6), { gloss: false }),
    !small && detail('white', pill(28.4, 27.2, 34.4, 29.4)),
  ],
  // A spiral notepad with a label.
  notes: (small) => {
    const rings = [11, 16.8, 22.6, 28.4, 34.2].map((x) => pill(x, 4.4, x + 3.2, 12.6));
    return [
      face('royalBlue', box(8, 8.4, 40, 41.4, 6)),
      detail('cream', box(13, 18, 35, 29, 3)),
      !small && detail('royalBlue', [pill(16.4, 21.2, 31.6, 23.2), pill(16.4, 24.6, 25.4, 26.6)]),
      face('cream', rings),
    ];
  },
  // A sketch on a screen, with a microphone.
  'live-tutor': (small) => [
    face('green', box(4.6, 5.4, 43.8, 36, 6.9)),
    detail('white', box(8.7, 9.5, 39.7, 31.9, 3.9), { faint: true }),
    small
      ? stroke('greenShade', 3.4, line(12.8, 21.8, 18, 15.4, 22.2, 18.6, 29.6, 13))
      : stroke('greenShade', 2.8, 'M12.6 22.4C14 18.6 15.4 15.7 17.4 15.7S20.8 19.5 23.2 19.5S28 15.6 30 13.2'),
    face('brick', disc(32, 29.6, 11.8)),
    detail('white', pill(28.41, 20.42, 35.59, 32.29)),
    stroke('white', 3.036, [arc(32, 27.32, 6.62, 90, 270), 'M32 33.94V37.26'], { faint: true }),
  ],
  // Headphones.
  podcast: () => [
    strokedFace('magenta', 4.6, 'M9.6 27V23.5A14.4 14.4 0 0 1 38.4 23.5V27'),
    stroke('cream', 4.6, arc(24, 23.5, 14.4, -18.6, 18.6), { faint: true }),
    face('cream', mirrored(pill(14, 24.6, 18.4, 39), 24), { gloss: false }),
    face('magenta', mirrored(pill(5.4, 22.4, 15.8, 41.2), 24)),
  ],
});
