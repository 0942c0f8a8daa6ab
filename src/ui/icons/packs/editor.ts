import { lineArrow } from '../draw/arrows.ts';
import { dimLines, dot, lines } from '../draw/lineArt.ts';
import { box, line } from '../draw/outlines.ts';
import { linePack } from '../draw/pack.ts';
import { mirror, mirrored, turn } from '../draw/path.ts';

const RAGGED = [16, 9, 16, 12];
const LIST_LINES = 'M10.4 6H20M10.4 12H20M10.4 18H20';

/** Four lines of text. `slackBefore` is the share of a line's free space that lies at its left. */
function paragraph(slackBefore: number, lengths: number[]) {
  const rows = lengths.map((length, row) => {
    const [x, y] = [4 + (16 - length) * slackBefore, 5.4 + row * 4.4];
    return line(x, y, x + length, y);
  });
  return [lines(...rows)];
}

const turnBack = () => `${lineArrow(14.6, 8.8, 4.2, 8.8, 4.2)}M14.6 8.8A5.3 5.3 0 0 1 14.6 19.4H9.6`;

export const editorArt = linePack({
  // A capital B.
  bold: () => [lines('M7 4.6H12.8A3.5 3.5 0 0 1 12.8 11.6H7ZM7 11.6H13.9A3.9 3.9 0 0 1 13.9 19.4H7Z')],
  // A slanted I.
  italic: () => [lines('M14.4 4.6L9.6 19.4M10.6 4.6H18.2M5.8 19.4H13.4')],
  // An underlined U.
  underline: () => [lines('M7 4.2V10.8A5 5 0 0 0 17 10.8V4.2M4 20H20')],
  // An S, struck through.
  strikethrough: () => [
    lines(
      'M16.4 6.4C15 3.2 7.6 3.2 7.6 7.6Q7.6 8.3 7.9 8.8M16.4 15.2Q16.7 15.7 16.7 16.4C16.7 20.8 8.6 20.8 7.2 17.4M4 12H20',
    ),
  ],
  // A highlighter pen.
  highlighter: () => {
    const barrel = box(8.2, 3.6, 15.8, 14.4, 2);
    return [lines(turn(`${barrel}M9.6 14.4V21.4L14.4 18.6V14.4`, 45, 12, 12))];
  },
  // A painter's palette.
  palette: () => [
    lines(
      'M11.6 20.4A8.4 8.4 0 1 1 20.4 11.8C20.4 14.2 18.8 15.2 16.8 15.2H15C12.8 15.2 13.2 17 13.6 18C14 19.4 13.2 20.4 11.6 20.4Z',
    ),
    dot(7.6, 12, 1.2),
    dot(9.4, 8.4, 1.2),
    dot(13.4, 7.7, 1.2),
    dot(16.3, 10.7, 1.2),
  ],
  // Text set to the left.
  'align-left': () => paragraph(0, RAGGED),
  // Text set to the middle.
  'align-center': () => paragraph(0.5, RAGGED),
  // Text set to the right.
  'align-right': () => paragraph(1, RAGGED),
  // Text set to both edges.
  'align-justify': () => paragraph(0, [16, 16, 16, 16]),
  // A list with bullets.
  'list-bullet': () => [lines(LIST_LINES), ...[6, 12, 18].map((y) => dot(5.2, y, 1.3))],
  // A list with numbers.
  'list-ordered': () => [lines(LIST_LINES, 'M4 5.2L5.6 4.2V9.6M3.7 15.2C4.2 13.4 7.9 13.8 6.7 16.4L3.8 19.6H7.2')],
  // A list with a tick and a box.
  'list-todo': () => [lines('M3.8 7.2L5.8 9.2L9.4 5M13.2 7.2H20M13.2 16.6H20', box(4, 14, 9.2, 19.2, 1.4))],
  // Angle brackets.
  code: () => [lines(...mirrored('M8.8 6.8L3.6 12L8.8 17.2', 12))],
  // Three lines beside a bar.
  'quote-block': () => [lines('M4.6 5V19M9.6 7H20M9.6 12H20M9.6 17H15.6')],
  // A rule between two dim lines.
  'horizontal-rule': () => [lines('M4 12H20'), dimLines('M7 6.4H17M7 17.6H17')],
  // A capital sigma.
  sigma: () => [lines(line(17.6, 7, 17.6, 4.6, 6, 4.6, 12.6, 12, 6, 19.4, 17.6, 19.4, 17.6, 17))],
  // An arrow turning back to the left.
  undo: () => [lines(turnBack())],
  // An arrow turning back to the right.
  redo: () => [lines(mirror(turnBack(), 12))],
});
