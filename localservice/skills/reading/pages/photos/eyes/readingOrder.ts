// In which order the lines of a photographed page are read. It comes without the order in which it was printed.

type Box = { left: number; right: number; y: number; size: number };
type Level<Item> = Item[];
type Span = { left: number; right: number };

/** All in heights of a line. Between two columns lies more than between two words. */
const GUTTER = 0.7;
const NARROWEST_PROSE = 9;
/** Lines that stand farther apart than others of their cell belong to two rows of a table. */
const FARTHER = 1.25;
const WIDEST_LEADING = 1.5;
/** Of what stands in a column of prose, that much reaches from one of its edges to the other. */
const SHARE_FILLED = 0.5;
const REACHES = 0.8;
/** Of a table. In most of its rows, more than one cell begins at the top. */
const FEWEST_ROWS = 3;
const SHARE_BEGUN_TOGETHER = 0.6;

/** Above and beside each other: a column of prose is read to its end, and a table row by row. */
export function inReadingOrder<Item extends Box>(boxes: Item[]): Item[] {
  return orderOf(levelsOf(boxes));
}

function levelsOf<Item extends Box>(boxes: Item[]) {
  const levels: Level<Item>[] = [];
  for (const box of boxes.toSorted((a, b) => a.y - b.y)) {
    const last = levels.at(-1);
    const [first] = last ?? [];
    if (first && box.y - first.y < Math.min(box.size, first.size) / 2) last!.push(box);
    else levels.push([box]);
  }
  return levels;
}

function orderOf<Item extends Box>(levels: Level<Item>[]): Item[] {
  const found = largestBlock(levels);
  if (!found) return byLevel(levels);
  const { start, end } = found;
  return [...orderOf(levels.slice(0, start)), ...orderOfBlock(levels.slice(start, end)), ...orderOf(levels.slice(end))];
}

const byLevel = <Item extends Box>(levels: Level<Item>[]) =>
  levels.flatMap((level) => level.toSorted((a, b) => a.left - b.left));

/** In heights of a line: how far apart the lines of one paragraph stand, and begin. */
const STEP = 1.6;
const INDENT = 0.5;

const goesOnIn = (line: Box, { left, y, size }: Box) =>
  y > line.y && y - line.y < size * STEP && Math.abs(left - line.left) < size * INDENT;

/**
 * Of the levels, those that one gutter parts, and that have the most beside it. If there is a choice, they begin and end
 * within no paragraph, as they would in a diagram whose boxes stand beside and below each other.
 */
function largestBlock<Item extends Box>(levels: Level<Item>[]) {
  /** The levels above which a paragraph goes on. */
  const within = new Set<number>();
  for (const [from, level] of levels.entries())
    for (const line of level) {
      const to = levels.findIndex((below, at) => at > from && below.some((next) => goesOnIn(line, next)));
      for (let at = from + 1; at <= to; at++) within.add(at);
    }
  let largest: { start: number; end: number; size: number } | undefined;
  for (const place of guttersIn(levels)) {
    const crosses = ({ left, right, size }: Item) =>
      left < place + (size * GUTTER) / 2 && right > place - (size * GUTTER) / 2;
    let [start, weight, shared] = [0, 0, 0];
    for (const [index, level] of [...levels, []].entries()) {
      if (level.length > 0 && !level.some(crosses)) {
        if (!level.some(({ left }) => left < place) || !level.some(({ left }) => left > place)) continue;
        weight += level.length;
        shared++;
        continue;
      }
      const isWhole = !within.has(start) && !within.has(index);
      // All that is beside the gutter counts, and then what stands alone above and below that.
      const size = (isWhole ? levels.flat().length : 0) + weight + (index - start) / levels.length;
      if (shared > 1 && size > (largest?.size ?? 0)) largest = { start, end: index, size };
      [start, weight, shared] = [index + 1, 0, 0];
    }
  }
  return largest;
}

/** Where they might run. */
function guttersIn(levels: Level<Box>[]) {
  const places = levels.flatMap((level) => {
    const columns = columnsIn(level);
    return columns.slice(1).map(({ left }, index) => Math.round((left + columns[index]!.right) / 2));
  });
  return new Set(places);
}

const inColumns = <Item extends Span>(boxes: Item[], columns: Span[]) =>
  columns.map(({ left, right }) => boxes.filter((box) => box.left >= left && box.right <= right));

const isShared = (level: Span[], columns: Span[]) =>
  inColumns(level, columns).filter(({ length }) => length > 0).length > 1;

function columnsIn(boxes: Box[]) {
  const columns: Span[] = [];
  for (const { left, right, size } of boxes.toSorted((a, b) => a.left - b.left)) {
    const last = columns.at(-1);
    if (last && left - last.right < size * GUTTER) last.right = Math.max(last.right, right);
    else columns.push({ left, right });
  }
  return columns;
}

function orderOfBlock<Item extends Box>(levels: Level<Item>[]): Item[] {
  const columns = columnsIn(levels.flat());
  if (columns.length < 2) return byLevel(levels);
  const cells = inColumns(levels.flat(), columns);
  const rows = rowsOf(levels, cells);
  const begunTogether = rows.filter(([first = []]) => isShared(first, columns));
  const isTable = rows.length >= FEWEST_ROWS && begunTogether.length > rows.length * SHARE_BEGUN_TOGETHER;
  if (!isTable && (cells.some(isProse) || cells.filter(hasParagraph).length > 1))
    return cells.flatMap((column) => orderOf(levelsOf(column)));
  return rows.flatMap((row) => inColumns(row.flat(), columns).flatMap((cell) => orderOf(levelsOf(cell))));
}

/** Of at least three lines, as the boxes of a diagram have it. */
const hasParagraph = (column: Box[]) =>
  column.some((line) => column.some((next) => goesOnIn(line, next) && column.some((last) => goesOnIn(next, last))));

function isProse(column: Box[]) {
  const width = Math.max(...column.map(({ right }) => right)) - Math.min(...column.map(({ left }) => left));
  const widthOf = (boxes: Box[]) => boxes.reduce((sum, { left, right }) => sum + right - left, 0);
  const full = column.filter(({ left, right }) => right - left > width * REACHES);
  return full.length > 2 && width > column[0]!.size * NARROWEST_PROSE && widthOf(full) > widthOf(column) * SHARE_FILLED;
}

/** Of a table. A cell may have several lines. */
function rowsOf<Item extends Box>(levels: Level<Item>[], [first = [], ...others]: Item[][]) {
  const steps = [first, ...others].flatMap((column) => {
    const sorted = column.toSorted((a, b) => a.y - b.y);
    return sorted.slice(1).map(({ y, size }, index) => (y - sorted[index]!.y) / size);
  });
  const close = steps.filter((step) => step > 0.5).toSorted((a, b) => a - b);
  const leading = Math.min(close[Math.floor(close.length / 10)] ?? 0, WIDEST_LEADING);
  const isFarther = (level: Level<Item>, above: Level<Item>) =>
    level[0]!.y - above.at(-1)!.y > leading * FARTHER * level[0]!.size;
  const byGaps = grouped(levels, isFarther);
  // Without a gap between them, each line that has a first cell opens a row.
  return byGaps.length > 1 || isProse(first)
    ? byGaps
    : grouped(levels, (level) => level.some((box) => first.includes(box)));
}

function grouped<Item>(levels: Level<Item>[], isApart: (level: Level<Item>, above: Level<Item>) => boolean) {
  const rows: Level<Item>[][] = [];
  for (const [index, level] of levels.entries()) {
    if (index === 0 || isApart(level, levels[index - 1]!)) rows.push([level]);
    else rows.at(-1)!.push(level);
  }
  return rows;
}
