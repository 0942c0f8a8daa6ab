import { toMarkdown } from '../text/markup.ts';
import type { PlacedTable } from '../text/outline.ts';
import type { Table } from '../text/tables.ts';
import type { Part, Point } from './keyPoints.ts';

function written([titles = [], ...rows]: Table) {
  const line = (cells: string[]) => `| ${cells.map((cell) => toMarkdown(cell).replaceAll('|', '\\|')).join(' | ')} |`;
  const filled = titles.map((_, column) => column);
  return [
    line(titles),
    `|${' --- |'.repeat(titles.length)}`,
    ...rows.map((row) => line(filled.map((column) => row[column] ?? ''))),
  ].join('\n');
}

/** What a table shows is no point as well. */
export const besideTables = <Told extends Point>(points: Told[], { tables }: Pick<Part, 'tables'>) =>
  tables.length > 0 ? points.filter(({ sentence }) => !sentence.isCell) : points;

/** The points of a part as `write` has them, with its tables at their places. */
export function withTables<Told extends Point>(
  points: Told[],
  { tables }: Pick<Part, 'tables'>,
  write: (points: Told[]) => string[],
): string[] {
  const blocks: string[] = [];
  let rest = besideTables(points, { tables });
  const writeUpTo = ({ position }: Pick<PlacedTable, 'position'>) => {
    const before = rest.filter(({ sentence }) => sentence.position < position);
    rest = rest.slice(before.length);
    if (before.length > 0) blocks.push(...write(before));
  };
  for (const table of tables) {
    writeUpTo(table);
    blocks.push(written(table.rows));
  }
  writeUpTo({ position: Infinity });
  return blocks;
}
