// Columns of prose on a photographed page. They lean and bend, so that no straight line parts them: only neighbours tell.
import { inReadingOrder } from './readingOrder.ts';
import type { Spot } from './spots.ts';

type Span = { left: number; right: number };
/** `left`, `right` and `y` are where it would stand if the photo lay straight. */
type Seen = Span & { y: number; size: number; spot: Pick<Spot, 'left' | 'right' | 'high' | 'middleAt'> };
type Column<Item> = Item[];

/** Of the narrower of two: so much of it stands above or below the other. */
const SHARE_SHARED = 0.5;
/** In heights of a line: beside each other, two lines differ by less. */
const LEVEL = 0.5;
/** A paragraph's last line may be short, so that those before it tell how wide a column is. */
const LINES_THAT_TELL = 4;

/** In heights of a line. */
const NARROWEST = 9;
/** Of the widest lines of a column, each has that much of their width, and most of its lines are wide. */
const WIDE = 0.8;
const FEWEST_WIDE = 4;

/** Above a new row of a table, as a multiple of the column's usual step. */
const FARTHER = 1.25;
const FEWEST_ROWS = 3;
const SHARE_BEGUN_TOGETHER = 0.6;

const widthOf = ({ left, right }: Span) => right - left;
const ranked = (values: number[], share: number) =>
  values.toSorted((a, b) => a - b)[Math.floor(values.length * share)] ?? 0;

const isWithin = (one: Span, other: Span) =>
  Math.min(one.right, other.right) - Math.max(one.left, other.left) >
  Math.min(widthOf(one), widthOf(other)) * SHARE_SHARED;

/** How far the one stands below the other, where they meet. */
function stepTo({ spot: upper }: Seen, { spot: lower }: Seen) {
  const x = (Math.max(upper.left, lower.left) + Math.min(upper.right, lower.right)) / 2;
  return lower.middleAt(x) - upper.middleAt(x);
}

const isLevel = (one: Seen, other: Seen) =>
  Math.abs(stepTo(one, other)) < Math.max(one.spot.high, other.spot.high) * LEVEL;

const isBefore = (one: Seen, other: Seen) =>
  one.spot.left < other.spot.left && !isWithin(one.spot, other.spot) && isLevel(one, other);

function reachOf(column: Column<Seen>): Span {
  const spots = column.slice(-LINES_THAT_TELL).map(({ spot }) => spot);
  return { left: Math.min(...spots.map(({ left }) => left)), right: Math.max(...spots.map(({ right }) => right)) };
}

/** What reaches over two columns ends both, and what stands side by side below a title opens two. */
function columnsIn<Item extends Seen>(lines: Item[]) {
  const columns: Column<Item>[] = [];
  let open: Column<Item>[] = [];
  for (const line of lines.toSorted((a, b) => a.y - b.y)) {
    const above = open.filter((column) => isWithin(reachOf(column), line.spot));
    const [only = []] = above;
    const last = only.findLastIndex((each) => isWithin(each.spot, line.spot));
    const beside = above.length === 1 ? only.slice(last + 1) : [];
    if (above.length === 1 && !beside.some((each) => isLevel(each, line))) {
      // Where the page bends, the end of a line may stand higher than the one above it.
      only.push(line);
      only.sort((a, b) => stepTo(b, a));
      continue;
    }
    only.length -= beside.length;
    const begun = [[line], beside].filter(({ length }) => length > 0);
    open = [...open.filter((column) => !above.includes(column)), ...begun];
    columns.push(...begun);
  }
  return columns.filter(({ length }) => length > 0);
}

function isProse(column: Column<Seen>) {
  const width = ranked(
    column.map(({ spot }) => widthOf(spot)),
    0.75,
  );
  const wide = column.filter(({ spot }) => widthOf(spot) > width * WIDE);
  const high = ranked(
    column.map(({ spot }) => spot.high),
    0.5,
  );
  return wide.length >= FEWEST_WIDE && wide.length > column.length / 2 && width > high * NARROWEST;
}

/** The lines above which there is more room than usual. */
function opening<Item extends Seen>(column: Column<Item>) {
  const steps = column.slice(1).map((line, index) => stepTo(column[index]!, line) / line.spot.high);
  return column.filter((_, index) => index === 0 || steps[index - 1]! > ranked(steps, 0.25) * FARTHER);
}

/** Their rows begin together. */
function areCells(one: Column<Seen>, other: Column<Seen>) {
  const [rows, others] = [opening(one), opening(other)];
  const together = rows.filter((row) => others.some((each) => isBefore(row, each)));
  return (
    together.length >= FEWEST_ROWS && together.length > Math.max(rows.length, others.length) * SHARE_BEGUN_TOGETHER
  );
}

/** Each line as far below the last as it stands where they meet. */
function levelled<Item extends Seen>(column: Column<Item>) {
  let y = column[0]!.y;
  return column.map((line, index) => ({ ...line, y: index > 0 ? (y += stepTo(column[index - 1]!, line)) : y }));
}

/** Each column of prose to its end. Nothing, where other things stand beside it, as in a table. */
export function inColumns<Item extends Seen>(lines: Item[]): Item[] | undefined {
  const columns = columnsIn(lines);
  const prose = columns.filter(isProse);
  const isBeside = (one: Column<Item>, other: Column<Item>) =>
    one !== other && one.some((line) => other.some((each) => isBefore(line, each)));
  const pairs = prose.flatMap((one) =>
    columns.filter((other) => isBeside(one, other) || isBeside(other, one)).map((other) => [one, other] as const),
  );
  const besideProse = pairs.filter(([, other]) => prose.includes(other));
  if (prose.length === 0 || (pairs.length > 0 && besideProse.length === 0)) return undefined;
  if (besideProse.some(([one, other]) => areCells(one, other))) return undefined;

  const isAbove = (one: Column<Item>, other: Column<Item>) =>
    one[0]!.y < other[0]!.y && one.some((line) => isWithin(line, other[0]!));
  const order: Item[] = [];
  let between: Item[] = [];
  let rest = columns.toSorted(([a], [b]) => a!.y - b!.y);
  while (rest.length > 0) {
    const isNext = (column: Column<Item>) =>
      !rest.some((other) => other !== column && (isBeside(other, column) || isAbove(other, column)));
    const next = rest.find(isNext) ?? rest[0]!;
    rest = rest.filter((column) => column !== next);
    if (!prose.includes(next)) between.push(...next);
    if (!prose.includes(next) && rest.length > 0) continue;
    order.push(...inReadingOrder(between), ...(prose.includes(next) ? levelled(next) : []));
    between = [];
  }
  return order;
}
