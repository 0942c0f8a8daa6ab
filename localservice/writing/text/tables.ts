import { CELL_END, FIELD } from './markup.ts';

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

const cellsOf = (line: string) =>
  line
    .replace(/^\||\|$/g, '')
    .split('|')
    .map((cell) => cell.trim());

/** Without its titles, a row says nothing. "P(A | B) = P(B | A)" is none. */
const isStrayRow = (line: string) => line.split(' | ').length > 2 && !/\([^()|]*\|/.test(line);

/** Words, a year or the symbol of an element. Other figures are for looking up, not for learning. */
const TELLS_SOMETHING = /\p{L}{3}|^(?:1\d{3}|20\d\d)$|^(?!X$)\p{Lu}\p{Ll}?$/u;

/** A row of two cells reads like a glossary line. In a wider one, each cell tells one thing of the first. */
function entriesOf(titles: string[], cells: string[]) {
  const [name = '', ...details] = cells;
  if (titles.length <= 2) return name && details[0] ? [`- ${name}${CELL_END}${details[0]}`] : [];
  return details.flatMap((detail, index) =>
    TELLS_SOMETHING.test(detail) && name && titles[index + 1]
      ? `- ${name}${FIELD}${titles[index + 1]}${CELL_END}${detail}`
      : [],
  );
}

/** Reads markdown's tables, with or without bars at their edges, and puts glossary lines behind each. */
export function withReadTables(lines: string[]): string[] {
  const read: string[] = [];
  for (let index = 0; index < lines.length; index++) {
    const line = lines[index] ?? '';
    if (line.includes('|') && RULE.test(lines[index + 1] ?? '')) {
      const titles = cellsOf(line);
      const end = lines.findIndex((each, place) => place > index + 1 && !each.includes('|'));
      const rows = lines.slice(index + 2, end < 0 ? undefined : end).map(cellsOf);
      read.push(asLine([titles, ...rows]), ...rows.flatMap((cells) => entriesOf(titles, cells)), '');
      index += rows.length + 1;
    } else if (line.startsWith('|') && cellsOf(line).length === 2) read.push(...entriesOf([], cellsOf(line)));
    else read.push(line.startsWith('|') || isStrayRow(line) ? '' : line);
  }
  return read;
}
