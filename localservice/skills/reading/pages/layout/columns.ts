// Finds the columns that the lines of a page have in common.
import type { Line, Page, Piece } from '../lines.ts';

export type Column = { left: number; right: number };
/** All that stands side by side. */
export type Level = Pick<Piece, 'y' | 'size'> & { spans: Column[] };

/** In letters' sizes. Between two words lies less, and between two columns more. */
const GUTTER = 0.7;
const FARTHEST_ROW = 4;

/** "•", "-", "2." and "a)" belong to what stands behind them. */
export const MARK = /^(?:\(?(?:\d{1,2}|\p{L})[.)]|[^\p{L}\d(]{1,2})$/u;

function spansIn({ pieces = [] }: Line) {
  const inked = pieces.filter(({ text }) => text.trim());
  return inked.map(({ text, left, right, y, size }, index) => {
    const next = inked[index + 1];
    return { left, right: next && MARK.test(text.trim()) ? Math.max(right, next.left) : right, y, size };
  });
}

function joined(spans: Column[], size: number) {
  const columns: Column[] = [];
  for (const { left, right } of spans.toSorted((a, b) => a.left - b.left)) {
    const last = columns.at(-1);
    if (last && left - last.right < size * GUTTER) last.right = Math.max(last.right, right);
    else columns.push({ left, right });
  }
  return columns;
}

export function levelsOf(page: Page) {
  const levels: Level[] = [];
  for (const span of page.flatMap(spansIn).toSorted((a, b) => a.y - b.y)) {
    const last = levels.at(-1);
    if (last && span.y - last.y < last.size / 2) last.spans.push(span);
    else levels.push({ y: span.y, size: span.size, spans: [span] });
  }
  return levels;
}

/** The columns that the first level shares with those below it, and how many these are. */
export function columnsBelow(levels: Level[], fewest: number) {
  const [{ spans, size }] = levels as [Level];
  let columns = joined(spans, size);
  let count = 1;
  for (; columns.length >= fewest && count < levels.length; count++) {
    const [last, next] = [levels[count - 1]!, levels[count]!];
    const all = joined([...columns, ...next.spans], size);
    if (all.length < columns.length || next.y - last.y > size * FARTHEST_ROW) break;
    columns = all;
  }
  return { columns, count };
}
