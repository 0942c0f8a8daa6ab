import { languageOf } from '../../language/languageOf.ts';
import { fold, wordsOf } from '../../language/words.ts';
import { entriesOf, entriesOfTable, isFactBox } from './rows.ts';

/** Its rows of cells. Where there are titles, they are the first. */
export type Table = string[][];

// A table runs through the lines of its text as a single one, followed by what its rows say.
const TABLE = '\ue005';
const ROW_END = '\ue006';
const CELL_GAP = '\ue007';

const asLine = (table: Table) => TABLE + table.map((cells) => cells.join(CELL_GAP)).join(ROW_END);

export const tableIn = (line: string): Table | undefined =>
  line.startsWith(TABLE)
    ? line
        .slice(1)
        .split(ROW_END)
        .map((row) => row.split(CELL_GAP))
    : undefined;

const RULE = /^\|? *:?-+:? *(?:\| *:?-+:? *)+\|?$|^\| *:?-+:? *\|$/;

/** Before a word, it only decorates the cell. */
const PICTURE = /^(\*\*)?(?:(?![©®™])[\p{Extended_Pictographic}\p{Regional_Indicator}\ufe0f\u200d]+ )+/u;

const IMAGE = /^!\[[^[\]]{0,300}\]\([^()]{0,300}\)$/;

const cellsOf = (line: string) =>
  line
    .replace(/^\||\|$/g, '')
    .split('|')
    .map((cell) => cell.trim().replace(PICTURE, '$1').replace(IMAGE, ''));

/** Without its titles, a row says nothing. "P(A | B) = P(B | A)" is none. */
const isStrayRow = (line: string) => line.split(' | ').length > 2 && !/\([^()|]*\|/.test(line);

const FEWEST_WORDS_FRAMED = 8;
/** "| An atoll is a ring of reefs … |", with a line drawn at both of its sides */
const isFramed = (line: string) => /^\|[^|]+\|$/.test(line) && wordsOf(line).length >= FEWEST_WORDS_FRAMED;

const HEADING = /^#{1,6} +/;

/** Reads markdown's tables, with or without bars at their edges, and puts glossary lines behind each. */
export function withReadTables(lines: string[]): string[] {
  const read: string[] = [];
  const prose = lines.filter((line) => !line.includes('|')).join(' ');
  const text = fold(prose);
  const beside = { text, wordCount: wordsOf(text).length, language: languageOf(prose) };
  let heading = '';
  for (let index = 0; index < lines.length; index++) {
    const line = lines[index] ?? '';
    if (HEADING.test(line)) heading = line.replace(HEADING, '');
    if (line.includes('|') && RULE.test(lines[index + 1] ?? '')) {
      const titles = cellsOf(line);
      const end = lines.findIndex((each, place) => place > index + 1 && !each.includes('|'));
      const rows = lines.slice(index + 2, end < 0 ? undefined : end).map(cellsOf);
      const above = lines.slice(0, index).findLast((each) => each.trim()) ?? '';
      index += rows.length + 1;
      if (isFactBox(titles, rows)) continue;
      const [[text = ''] = [], ...others] = rows;
      // A title above a single cell frames what it means.
      if (titles.length === 1 && titles[0] && text && others.length === 0) {
        read.push(`**${titles[0].replaceAll('**', '').replace(/ ?:$/, '')}**: ${text}`, '');
        continue;
      }
      read.push(asLine([titles, ...rows]), ...entriesOfTable(titles, rows, [heading, above], beside), '');
    } else if (line.startsWith('|') && cellsOf(line).length === 2) read.push(...entriesOf([], [1], cellsOf(line)));
    else if (isFramed(line)) read.push(cellsOf(line).join(''));
    else read.push(line.startsWith('|') || isStrayRow(line) ? '' : line);
  }
  return read;
}
