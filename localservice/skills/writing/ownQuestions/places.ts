// Tells which lines belong together: those of a paragraph, and those of a question.
import type { Line } from './lines.ts';

const MOST_PARAGRAPHS = 4;

const opensItem = ({ isNew, isHeading, isCode, number, isBullet }: Line) =>
  isNew || isHeading || isCode || isBullet || number !== undefined;

/** Where the paragraph or the point begins that ends before that line. */
export function startOfParagraph(lines: Line[], end: number, least: number) {
  let start = end - 1;
  while (start > least && !opensItem(lines[start]!) && !lines[start - 1]!.isHeading) start--;
  return Math.max(start, least);
}

export function endOfParagraph(lines: Line[], start: number) {
  let end = start + 1;
  while (end < lines.length && !opensItem(lines[end]!) && lines[end]!.answer === undefined) end++;
  return end;
}

/** Where the question begins whose options or answer stand at that line. What it asks about may stand before it. */
export function startOfQuestion(lines: Line[], end: number, least: number, expected = 1) {
  let start = startOfParagraph(lines, end, least);
  while (start > least && lines[start]!.isCode) start = startOfParagraph(lines, start, least);
  for (let [at, paragraphs] = [start, 1]; paragraphs < MOST_PARAGRAPHS; paragraphs++) {
    const { number, isHeading } = lines[at]!;
    if (number === expected) return at;
    if (number !== undefined || isHeading || at <= least) break;
    at = startOfParagraph(lines, at, least);
  }
  return start;
}

export const textOf = (lines: Line[]) =>
  lines
    .flatMap(({ text, isCode }) => (isCode ? [] : text))
    .join(' ')
    .trim();
