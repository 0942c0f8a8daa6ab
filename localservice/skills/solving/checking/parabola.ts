import { isClose, SAMPLES } from './measure.ts';

/** Off the whole numbers, where a solution or a forbidden value is likely. */
const ORIGIN = 7 / 64;

/** Of a function that is at most a parabola: where it is zero. */
export function parabolaOf(valueOf: (x: number) => number, holes: number[] = []) {
  const [before, c, after] = [-1, 0, 1].map((step) => valueOf(ORIGIN + step)) as [number, number, number];
  const [a, b] = [(after + before) / 2 - c, (after - before) / 2];
  const samples = SAMPLES.filter((x) => holes.every((hole) => Math.abs(x - hole) > 1e-4));
  const isParabola = samples.every((x) => {
    const parts = [a * (x - ORIGIN) ** 2, b * (x - ORIGIN), c];
    const sum = parts.reduce((total, part) => total + part, 0);
    return isClose(valueOf(x), sum, Math.max(1, ...parts.map(Math.abs)));
  });
  return isParabola ? { roots: zerosOf(a, b, c) } : undefined;
}

function zerosOf(a: number, b: number, c: number): number[] | 'all' {
  const isZero = (value: number) => Math.abs(value) <= 1e-13 * Math.max(100, Math.abs(a), Math.abs(b), Math.abs(c));
  if (isZero(a)) return isZero(b) ? (isZero(c) ? 'all' : []) : [ORIGIN - c / b];
  const middle = ORIGIN - b / (2 * a);
  if (isClose(b * b, 4 * a * c, 1e-9)) return [middle];
  const spread = Math.sqrt(b * b - 4 * a * c) / (2 * Math.abs(a));
  return Number.isNaN(spread) ? [] : [middle - spread, middle + spread];
}
