// The lines of a photo as those of a printed page, with the headings and bold words that only their ink tells.
import { isUnspaced } from '../../language/words.ts';
import type { Page, Piece } from './lines.ts';
import { lineOf } from './printedLines.ts';

/** `text` ends with the blank behind it. `thickness` is that of its strokes, whatever the unit. */
export type PhotographedWord = { text: string; left: number; right: number; thickness: number };
/** `size` is the height of the line, and `letters` that of its small letters, where they were measured. */
export type PhotographedLine = { words: PhotographedWord[]; y: number; size: number; letters?: number };

/** From these factors of the page's usual measures on, a line is a heading and a word is bold. */
const TALLER = 1.2;
/** The height of a line depends on which letters it has. That of the small ones tells more. */
const HARDLY_TALLER = 1.03;
const THICKER = 1.25;
const LONGEST_HEADING = 75;
/** As a part of the size. */
const SAME_LEVEL = 0.4;
/** Less will do beside a bold word, or a term of two words would be cut in half. */
const THICKER_BESIDE_BOLD = 1.2;

/** Most of the line is in small letters, between the tall ones. */
const SMALL_LETTERS = /^(?:[^\p{Ll}]*\p{Ll}){4}/u;

export const median = (values: number[]) => values.toSorted((a, b) => a - b)[Math.floor(values.length / 2)] ?? 0;

export const textOf = ({ words }: PhotographedLine) => words.map(({ text }) => text).join('');

/** Of all words. */
const usual = (lines: PhotographedLine[], measure: (line: PhotographedLine) => number) =>
  median(lines.flatMap((line) => line.words.map(() => measure(line))));

export const usualSizeOf = (lines: PhotographedLine[]) => usual(lines, ({ size }) => size);

/** `size` is the one that the body text is to have, so that it fits other pages. */
export function pageOf(lines: PhotographedLine[], size: number): Page {
  const [usualSize, usualLetters] = [usualSizeOf(lines), usual(lines, ({ letters }) => letters ?? 0)];
  const isTall = ({ size: height, letters }: PhotographedLine, text: string) =>
    letters && SMALL_LETTERS.test(text)
      ? letters > usualLetters * TALLER && height > usualSize * HARDLY_TALLER
      : height > usualSize * TALLER;
  const scale = size / usualSize;

  const rows: Piece[][] = [];
  for (const [index, line] of lines.entries()) {
    // Light and focus change across a photo, so a word is held against its neighbourhood.
    const near = lines.slice(Math.max(0, index - 3), index + 4);
    const usualStroke = median(near.flatMap(({ words }) => words.map(({ thickness }) => thickness)));
    const isThick = (at: number, factor = THICKER) => (line.words[at]?.thickness ?? 0) > usualStroke * factor;
    const text = textOf(line);
    const isHeading = isTall(line, text) && text.length <= LONGEST_HEADING && /\p{L}{3}|\p{Lo}{2}/u.test(text);
    const pieces = line.words.map((word, at): Piece => ({
      text: word.text,
      bold:
        // Dense characters look bold among simple ones.
        !isUnspaced(word.text.charAt(0)) &&
        // A word of a letter or two says too little by itself.
        (isThick(at - 1) || isThick(at + 1)
          ? isThick(at, THICKER_BESIDE_BOLD)
          : isThick(at) && word.text.trim().length > 2),
      isTypewriter: false,
      // Without a blank between them, two words are one.
      left: (line.words[at - 1]?.text.endsWith(' ') === false ? line.words[at - 1]!.right : word.left) * scale,
      right: word.right * scale,
      y: line.y * scale,
      size: isHeading ? size * 1.5 : size,
    }));
    const [before] = [rows.at(-1)?.at(-1)];
    const [first] = pieces;
    const isLevel = before && first && Math.abs(first.y - before.y) < size * SAME_LEVEL;
    if (isLevel && first.left > before.right) rows.at(-1)!.push(...pieces);
    else rows.push(pieces);
  }
  return rows.map(lineOf);
}
