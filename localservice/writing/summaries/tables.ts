import { toMarkdown } from '../page/markup.ts';
import type { Table } from '../page/page.ts';
import type { Part, Point } from './keyPoints.ts';

function written([titles = [], ...rows]: Table['rows']) {
  const line = (cells: string[]) => `| ${cells.map((cell) => toMarkdown(cell).replaceAll('|', '\\|')).join(' | ')} |`;
  return [
    line(titles),
    `|${' --- |'.repeat(titles.length)}`,
    ...rows.map((row) => line(titles.map((_, column) => row[column] ?? ''))),
  ].join('\n');
}

/** The points of a part as `write` has them, with its tables at their places. */
export function withTables({ points, tables }: Part, write: (points: Point[]) => string[]): string[] {
  const blocks: string[] = [];
  let rest = points;
  const writeUpTo = (position: number) => {
    const before = rest.filter(({ sentence }) => sentence.position < position);
    rest = rest.slice(before.length);
    if (before.length > 0) blocks.push(...write(before));
  };
  for (const { rows, position } of tables) {
    writeUpTo(position);
    blocks.push(written(rows));
  }
  writeUpTo(Infinity);
  return blocks;
}
