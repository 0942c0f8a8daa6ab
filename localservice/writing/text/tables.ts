import { CELL_END, FIELD } from './markup.ts';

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

/** Puts glossary lines in the place of markdown's tables, with or without bars at their edges. */
export function withReadTables(lines: string[]): string[] {
  const read: string[] = [];
  let titles: string[] | undefined;
  for (const [index, line] of lines.entries()) {
    if (!line.includes('|')) titles = undefined;
    if (RULE.test(line)) titles = cellsOf(lines[index - 1] ?? '');
    else if (titles) read.push(...entriesOf(titles, cellsOf(line)));
    else if (RULE.test(lines[index + 1] ?? '') && line.includes('|')) read.push('');
    else if (line.startsWith('|') && cellsOf(line).length === 2) read.push(...entriesOf([], cellsOf(line)));
    else read.push(line.startsWith('|') || isStrayRow(line) ? '' : line);
  }
  return read;
}
