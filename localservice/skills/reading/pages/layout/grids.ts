// Finds the tables whose cells are drawn, by lines or by their colour.
import type { Bar, Box } from '../signs/drawn/drawing.ts';
import type { Column } from './columns.ts';

/** `rules` are the heights of the lines between its rows. */
export type Grid = Box & { columns: Column[]; rules: number[] };
/** A straight line, or the edge of a box: where it stands, and how far it reaches. */
type Edge = { at: number; from: number; to: number };

/** In points. What is smaller belongs to a sign, and what is closer together is one line. */
const SMALLEST = 8;
/** Two rows are taller. */
const LOWEST_GRID = 18;
const SAME = 3;
/** Of the height or width of a table. Some of its cells may be joined. */
const SHARE_CROSSED = 0.7;
/** In points. A wider line goes across the page. */
const WIDEST_BAR = 320;
/** A drawing has more. */
const MOST_EDGES = 3000;

/** Edges that go on from each other are one. */
function joined(edges: Edge[]) {
  const lines: Edge[][] = [];
  for (const edge of edges.toSorted((one, other) => one.at - other.at)) {
    const last = lines.at(-1);
    if (last && edge.at - last[0]!.at < SAME) last.push(edge);
    else lines.push([edge]);
  }
  return lines.flatMap((line) => {
    const whole: Edge[] = [];
    for (const edge of line.toSorted((one, other) => one.from - other.from)) {
      const last = whole.at(-1);
      if (last && edge.from - last.to < SAME) last.to = Math.max(last.to, edge.to);
      else whole.push({ ...edge });
    }
    return whole;
  });
}

const lengthOf = ({ from, to }: Edge) => to - from;
const crosses = (edge: Edge, at: number) => edge.from < at + SAME && edge.to > at - SAME;

export function gridsIn(boxes: Box[]): Grid[] {
  const tall = boxes.filter(({ top, bottom }) => bottom - top > SMALLEST);
  const wide = boxes.filter(({ left, right }) => right - left > SMALLEST);
  if (tall.length + wide.length > MOST_EDGES) return [];
  const levels = joined(
    wide.flatMap(({ left, right, top, bottom }) => [top, bottom].map((at) => ({ at, from: left, to: right }))),
  );
  const allUprights = joined(
    tall.flatMap(({ left, right, top, bottom }) => [left, right].map((at) => ({ at, from: top, to: bottom }))),
  ).toSorted((one, other) => lengthOf(other) - lengthOf(one));

  const grids: Grid[] = [];
  let uprights = allUprights;
  for (let tallest = uprights[0]; tallest; tallest = uprights[0]) {
    const { from, to } = tallest;
    const across = levels.filter((level) => crosses(level, tallest.at) && crosses(tallest, level.at));
    const isOwn = (upright: Edge) =>
      across.some((level) => crosses(level, upright.at)) &&
      Math.min(upright.to, to) - Math.max(upright.from, from) > lengthOf(tallest) * SHARE_CROSSED;
    const own = uprights.filter((upright) => upright === tallest || isOwn(upright));
    uprights = uprights.filter((upright) => !own.includes(upright));
    const placesOf = (edges: Edge[]) => edges.map(({ at }) => at).toSorted((one, other) => one - other);
    const [first, last] = [placesOf(own)[0]!, placesOf(own).at(-1)!];
    // Its outer columns may be open. The lines of ruled paper reach farther than its own.
    const whole = across.filter((level) => crosses(level, first) && crosses(level, last));
    const left = Math.min(first, Math.max(...whole.map((level) => level.from)));
    const right = Math.max(last, Math.min(...whole.map((level) => level.to)));
    // A part of a table has the lines of the whole as well.
    const lent = allUprights.filter(
      (upright) =>
        !own.includes(upright) && upright.at > left + SMALLEST && upright.at < right - SMALLEST && isOwn(upright),
    );
    const places = placesOf([...own, ...lent]);
    const sides = [...(first - left > SMALLEST ? [left] : []), ...places, ...(right - last > SMALLEST ? [right] : [])];
    const columns = sides.slice(1).map((side, index) => ({ left: sides[index]!, right: side }));
    const rules = across.filter((level) => lengthOf(level) > (right - left) * SHARE_CROSSED).map(({ at }) => at);
    if (rules.length > 0 && columns.length > 1 && to - from > LOWEST_GRID)
      grids.push({ left, right, top: from, bottom: to, columns, rules });
  }
  return grids;
}

/** Results stand in a frame, whose sides meet at its corners. */
function isOfFrame({ left, right, y }: Bar, boxes: Box[]) {
  const sides = boxes.filter(
    (box) =>
      box.right - box.left < SAME &&
      box.bottom - box.top > SMALLEST &&
      Math.min(Math.abs(box.top - y), Math.abs(box.bottom - y)) < 1,
  );
  return [left, right].every((end) => sides.some((side) => side.left < end + 1 && side.right > end - 1));
}

/** The lines between the rows of a table, those around a result and those that part a page are no bars of fractions. */
export const withoutRules = (bars: Bar[], grids: Grid[], boxes: Box[]) =>
  bars.filter(
    (bar) =>
      bar.right - bar.left < WIDEST_BAR &&
      !isOfFrame(bar, boxes) &&
      !grids.some(
        ({ left, right, rules }) =>
          bar.left > left - SAME && bar.right < right + SAME && rules.some((rule) => Math.abs(rule - bar.y) < SAME),
      ),
  );
