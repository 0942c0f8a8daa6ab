import type { Equation, Expression } from '../notation/expression.ts';

export const TOLERANCE = 1e-9;
export const SAMPLES = [0.37, 1.29, -0.83, 2.41, -1.77, 0.71, 3.13, -2.59, 5.87, 11.3, 0.113];

export type Point = Record<string, number>;
/** A value, and how fast it changes with one of the letters. */
type Measure = [value: number, slope: number];

const FUNCTIONS = {
  sin: (x: number): Measure => [Math.sin(x), Math.cos(x)],
  cos: (x: number): Measure => [Math.cos(x), -Math.sin(x)],
  tan: (x: number): Measure => [Math.tan(x), 1 + Math.tan(x) ** 2],
  ln: (x: number): Measure => [Math.log(x), 1 / x],
};

export function measure(node: Expression, point: Point, along?: string): Measure {
  if (node.kind === 'number') return [Number(node.digits), 0];
  if (node.kind === 'mixed') return [Number(node.whole) + Number(node.top) / Number(node.bottom), 0];
  if (node.kind === 'pi') return [Math.PI, 0];
  if (node.kind === 'letter')
    return [node.name === 'e' ? Math.E : (point[node.name] ?? NaN), Number(node.name === along)];

  const [u, du] = measure('inner' in node ? node.inner : node.left, point, along);
  const [v, dv] = 'right' in node ? measure(node.right, point, along) : [NaN, NaN];
  switch (node.kind) {
    case 'brackets':
      return [u, du];
    case 'negative':
      return [-u, -du];
    case 'percent':
      return [u / 100, du / 100];
    case 'absolute':
      return [Math.abs(u), Math.sign(u) * du];
    case 'degrees':
      return [(u * Math.PI) / 180, (du * Math.PI) / 180];
    case 'log':
      return [Math.log(v) / Math.log(u), dv / (v * Math.log(u))];
    case 'root': {
      const root = node.index % 2 === 1 ? Math.sign(u) * Math.abs(u) ** (1 / node.index) : u ** (1 / node.index);
      return [root, du && (du * root) / (node.index * u)];
    }
    case 'call': {
      const [value, slope] = FUNCTIONS[node.name](u);
      return [value, slope * du];
    }
    case 'plus':
      return [u + v, du + dv];
    case 'minus':
      return [u - v, du - dv];
    case 'times':
    case 'beside':
    case 'of':
      return [u * v, du * v + u * dv];
    case 'divided':
    case 'over':
      return [u / v, (du * v - u * dv) / v ** 2];
    case 'power':
      return [u ** v, (du && v * u ** (v - 1) * du) + (dv && u ** v * Math.log(u) * dv)];
  }
}

export const valueAt = (node: Expression, point: Point) => measure(node, point)[0];
export const gapAt = ({ left, right }: Equation, point: Point) => valueAt(left, point) - valueAt(right, point);

export function isClose(a: number, b: number, scale = 1) {
  return Number.isFinite(a - b) && Math.abs(a - b) <= TOLERANCE * Math.max(scale, Math.abs(a), Math.abs(b));
}

export function pointsFor(letters: string[]): Point[] {
  return SAMPLES.map((_, index) =>
    Object.fromEntries(
      letters.map((letter, at) => [letter, (SAMPLES[(index + at * 3) % SAMPLES.length] ?? 0) + at / 7]),
    ),
  );
}
