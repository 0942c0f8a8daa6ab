/*
 * Reads each text in a folder and pairs its lines with the source rows they came from, so that a
 * leading `~` is still known after parsing. The marks are stripped before the text is split into
 * blocks, then recovered by comparing letters and digits alone.
 */
import { readdirSync, readFileSync } from 'node:fs';
import { join, parse } from 'node:path';
import { blocksWithLanguage } from '../../localservice/skills/writing/page/blocksToLearn.ts';
import { unseal, withoutBold } from '../../localservice/skills/writing/page/markup.ts';
import { linesOf } from '../../localservice/skills/writing/weighing/lines/linesOf.ts';
import type { Line } from '../../localservice/skills/writing/weighing/lines/measures.ts';
import { ROOT } from '../lib/folders.ts';

/** `row` is its place in the file. */
export type MarkedLine = Line & { isAside: boolean; row: number };

const FOLDER = join(ROOT, 'localservice/skills/writing/weighing/texts');
const ASIDE = /^~(?: |$)/;
const LINK_ADDRESS = /(?<=\])\([^()]*\)/g;
const lettersOf = (text: string) =>
  unseal(withoutBold(text))
    .replace(/[^\p{L}\p{N}]+/gu, '')
    .toLowerCase();

/** Reading joins, cuts and cleans the lines of a file, so each is found again by its letters. */
function markLines(source: string) {
  const rows = source.split('\n').map((row) => ({
    isAside: ASIDE.test(row),
    letters: lettersOf(row.replace(ASIDE, '').replace(LINK_ADDRESS, '')),
  }));
  // Only moves forward, so a repeated sentence can't match a row already passed. It stays on the
  // row found, since one row may yield several lines.
  let row = 0;
  const { blocks, language } = blocksWithLanguage(source.replace(/^~ ?/gm, ''));
  const lines = linesOf(blocks).flatMap((line): MarkedLine | [] => {
    const letters = lettersOf(line.text);
    if (!letters) return [];
    // A line is part of a row, or starts with one when rows were joined. Without the length check
    // a blank row would match any line.
    const holds = (other: string) => other.includes(letters) || (other.length > 8 && letters.startsWith(other));
    const found = rows.findIndex((other, at) => at >= row && holds(other.letters));
    // With no match, the line takes the row and mark last reached.
    if (found >= 0) row = found;
    return { ...line, isAside: rows[row]!.isAside, row };
  });
  return { lines, language };
}

export const markedTexts = () =>
  readdirSync(FOLDER).map((file) => ({
    name: parse(file).name,
    ...markLines(readFileSync(join(FOLDER, file), 'utf8')),
  }));
