// The icon format has no transforms, so moves, turns and mirrors are worked into the path data.

export type Point = readonly [x: number, y: number];

/** One command with its control points and, last, its end point. Arcs also carry their radii and flags. */
interface Segment {
  command: string;
  points: Point[];
  arc?: { rx: number; ry: number; tilt: number; large: number; sweep: number };
}

const ARGUMENT_COUNTS: Record<string, number> = { M: 2, L: 2, H: 1, V: 1, Q: 4, S: 4, C: 6, A: 7 };

/** Two decimals, halves rounded up; the nudge keeps 0.165 from being read as 0.16499…. */
export const round = (value: number) => Math.round(value * 100 + 1e-6) / 100;

/** A template tag for path data that rounds the numbers put into it. */
export function path(texts: TemplateStringsArray, ...values: (number | Point)[]) {
  const written = values.map((value) => [value].flat().map(round).join(' '));
  return texts.map((text, index) => text + (written[index] ?? '')).join('');
}

/** Reads absolute path data. H and V come out as L, and S as C, since only those survive a turn or a reversal. */
function parse(d: string) {
  const segments: Segment[] = [];
  let start: Point = [0, 0];
  let here = start;

  function read(command: string, [a = 0, b = 0, c = 0, e = 0, f = 0, g = 0, h = 0]: number[]): Segment {
    const first: Point = [a, b];
    const second: Point = [c, e];
    if (command === 'H') return { command: 'L', points: [[a, here[1]]] };
    if (command === 'V') return { command: 'L', points: [[here[0], a]] };
    if (command === 'Q') return { command, points: [first, second] };
    if (command === 'C') return { command, points: [first, second, [f, g]] };
    if (command === 'A') return { command, points: [[g, h]], arc: { rx: a, ry: b, tilt: c, large: e, sweep: f } };
    if (command !== 'S') return { command, points: [first] };
    const previous = segments.at(-1);
    const [x, y] = (previous?.command === 'C' && previous.points[1]) || here;
    return { command: 'C', points: [[2 * here[0] - x, 2 * here[1] - y], first, second] };
  }

  for (const [, command = '', text = ''] of d.matchAll(/([A-Za-z])([^A-Za-z]*)/g)) {
    if (command === 'Z') {
      segments.push({ command, points: [] });
      here = start;
      continue;
    }
    const count = ARGUMENT_COUNTS[command];
    const numbers = text.match(/-?\d*\.?\d+/g)?.map(Number);
    if (!count || !numbers || numbers.length % count) throw new Error(`Unreadable path command "${command}${text}"`);
    for (let at = 0; at < numbers.length; at += count) {
      const segment = read(command === 'M' && at > 0 ? 'L' : command, numbers.slice(at, at + count));
      segments.push(segment);
      here = segment.points.at(-1) ?? here;
      if (segment.command === 'M') start = here;
    }
  }
  return segments;
}

function write(segments: Segment[]) {
  return segments
    .map(({ command, points, arc }) => {
      const radiiAndFlags = arc ? [arc.rx, arc.ry, arc.tilt, arc.large, arc.sweep] : [];
      return command + [...radiiAndFlags, ...points.flat()].map(round).join(' ');
    })
    .join('');
}

type Arc = NonNullable<Segment['arc']>;

/**
 * A half circle bulges visibly when rounding brings its ends a hair closer together. One whose radius is
 * too small grows to fit exactly, so that is the side to err on.
 */
function keepHalfCircle(arc: Arc, [fromX, fromY]: Point, [toX, toY]: Point): Arc {
  const fitting = Math.hypot(round(toX) - round(fromX), round(toY) - round(fromY)) / 2;
  const excess = round(arc.rx) - fitting;
  if (arc.rx !== arc.ry || excess < 1e-6 || excess > 0.02) return arc;
  return { ...arc, rx: fitting - 0.01, ry: fitting - 0.01 };
}

function rewrite(d: string, movePoint: (point: Point) => Point, changeArc?: (arc: Arc) => Partial<Arc>) {
  let here: Point = [0, 0];
  return write(
    parse(d).map(({ command, points, arc }) => {
      const from = here;
      const moved = points.map(movePoint);
      here = moved.at(-1) ?? here;
      return { command, points: moved, arc: arc && keepHalfCircle({ ...arc, ...changeArc?.(arc) }, from, here) };
    }),
  );
}

export const move = (d: string, dx: number, dy: number) => rewrite(d, ([x, y]) => [x + dx, y + dy]);

export const moveDown = (d: string, dy: number) => move(d, 0, dy);

/** Clockwise about (cx, cy). */
export function turn(d: string, degrees: number, cx: number, cy: number) {
  const sin = Math.sin((degrees * Math.PI) / 180);
  const cos = Math.cos((degrees * Math.PI) / 180);
  return rewrite(
    d,
    ([x, y]) => [cx + (x - cx) * cos - (y - cy) * sin, cy + (x - cx) * sin + (y - cy) * cos],
    ({ rx, ry, tilt }) => ({ tilt: rx === ry ? 0 : tilt + degrees }),
  );
}

/** Left for right, about the upright line through `aboutX`. */
export function mirror(d: string, aboutX: number) {
  return rewrite(
    d,
    ([x, y]) => [2 * aboutX - x, y],
    ({ tilt, sweep }) => ({ tilt: -tilt, sweep: 1 - sweep }),
  );
}

/** The outline and its mirror image. */
export const mirrored = (d: string, aboutX: number): [string, string] => [d, mirror(d, aboutX)];

/** `count` copies of the outline, evenly spread about (cx, cy). */
export function around(d: string, count: number, cx: number, cy: number) {
  return Array.from({ length: count }, (_, index) => turn(d, (index * 360) / count, cx, cy));
}

export function scale(d: string, factor: number, cx: number, cy: number) {
  return rewrite(
    d,
    ([x, y]) => [cx + (x - cx) * factor, cy + (y - cy) * factor],
    ({ rx, ry }) => ({ rx: rx * factor, ry: ry * factor }),
  );
}

/** One closed outline, run the other way round. */
function reverse(d: string) {
  const segments = parse(d).filter(({ command }) => command !== 'Z');
  const ends = segments.map(({ points }) => points.slice(-1));
  const backwards = segments.slice(1).map(({ command, points, arc }, index) => ({
    command,
    points: [...points.slice(0, -1).reverse(), ...(ends[index] ?? [])],
    arc: arc && { ...arc, sweep: 1 - arc.sweep },
  }));
  return `${write([{ command: 'M', points: ends.at(-1) ?? [] }, ...backwards.reverse()])}Z`;
}

/** Cuts holes into an outline. All must run the same way round; those of outlines.ts run clockwise. */
export const withHoles = (outline: string, ...holes: string[]) => outline + holes.map(reverse).join('');
