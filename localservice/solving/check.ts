// The second opinion. It shares no algebra with the methods: it reads their answer back and tries it with numbers.
import { lettersOf, nodesOf, type Equation, type Expression } from './notation/expression.ts';
import { parse } from './notation/parse.ts';
import type { Problem, ProblemOf, Result } from './problem.ts';

const TOLERANCE = 1e-9;
const SAMPLES = [0.37, 1.29, -0.83, 2.41, -1.77, 0.71, 3.13, -2.59, 5.87, 11.3, 0.113];
const LEAST_SAMPLES = 3;

type Point = Record<string, number>;
/** A value, and how fast it changes with one of the letters. */
type Measure = [value: number, slope: number];

const FUNCTIONS = {
  sin: (x: number): Measure => [Math.sin(x), Math.cos(x)],
  cos: (x: number): Measure => [Math.cos(x), -Math.sin(x)],
  tan: (x: number): Measure => [Math.tan(x), 1 + Math.tan(x) ** 2],
  ln: (x: number): Measure => [Math.log(x), 1 / x],
};

function measure(node: Expression, point: Point, along?: string): Measure {
  if (node.kind === 'number') return [Number(node.digits), 0];
  if (node.kind === 'mixed') return [Number(node.whole) + Number(node.top) / Number(node.bottom), 0];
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

const valueAt = (node: Expression, point: Point) => measure(node, point)[0];
const gapAt = ({ left, right }: Equation, point: Point) => valueAt(left, point) - valueAt(right, point);

function isClose(a: number, b: number, scale = 1) {
  return Number.isFinite(a - b) && Math.abs(a - b) <= TOLERANCE * Math.max(scale, Math.abs(a), Math.abs(b));
}

/** Only a sum loses digits: what is left of 0.1 + 0.2 - 0.3 is small beside its terms, not beside zero. */
function noiseOf(expression: Expression, point: Point) {
  const terms = nodesOf(expression).flatMap((node) => (node.kind === 'plus' || node.kind === 'minus' ? node.left : []));
  return Math.max(0, ...terms.map((term) => Math.abs(valueAt(term, point)))) / 100;
}

function pointsFor(letters: string[]): Point[] {
  return SAMPLES.map((_, index) =>
    Object.fromEntries(
      letters.map((letter, at) => [letter, (SAMPLES[(index + at * 3) % SAMPLES.length] ?? 0) + at / 7]),
    ),
  );
}

export function holds(problem: Problem, result: Result): boolean {
  if (problem.task === 'solve') return solvesEquation(problem, result);
  if (problem.task === 'system') return solvesSystem(problem, result);
  if (result.kind !== 'expression') return false;

  const claimed = parse(result.value.tex);
  const along = problem.task === 'differentiate' ? problem.letter : undefined;
  const trials = pointsFor(lettersOf(problem.expression)).flatMap((point) => {
    const [value, slope] = measure(problem.expression, point, along);
    if (!Number.isFinite(value)) return [];
    return isClose(along ? slope : value, valueAt(claimed, point), along ? 1 : noiseOf(problem.expression, point));
  });
  return trials.length >= LEAST_SAMPLES && trials.every(Boolean);
}

/** Each root must fit, and none may be missing: the parabola through three samples tells how many there are. */
function solvesEquation({ equation, letter }: ProblemOf<'solve'>, result: Result) {
  return pointsFor(lettersOf(equation.left, equation.right)).every((point) => {
    const gap = (x: number) => gapAt(equation, { ...point, [letter]: x });
    const [a, b, c] = [(gap(1) + gap(-1)) / 2 - gap(0), (gap(1) - gap(-1)) / 2, gap(0)];
    const size = (x: number) => Math.max(1, Math.abs(a * x * x), Math.abs(b * x), Math.abs(c));
    if (!SAMPLES.every((x) => isClose(gap(x), a * x * x + b * x + c, size(x)))) return false;

    const count = countRoots(a, b, c);
    if (result.kind === 'everyNumber') return count === Infinity;
    if (result.kind !== 'roots') return (result.kind === 'none' || result.kind === 'noneReal') && count === 0;
    const roots = result.values.map(({ tex }) => valueAt(parse(tex), point));
    return result.letter === letter && new Set(roots).size === count && roots.every((x) => isClose(gap(x), 0, size(x)));
  });
}

function countRoots(a: number, b: number, c: number) {
  const isZero = (value: number) => Math.abs(value) <= 1e-13 * Math.max(100, Math.abs(a), Math.abs(b), Math.abs(c));
  if (!isZero(a)) return isClose(b * b, 4 * a * c, 1e-9) ? 1 : 1 + Math.sign(b * b - 4 * a * c);
  if (!isZero(b)) return 1;
  return isZero(c) ? Infinity : 0;
}

function solvesSystem({ equations, letters: [x, y] }: ProblemOf<'system'>, result: Result) {
  const lineOf = (equation: Equation) => {
    const gap = (atX: number, atY: number) => gapAt(equation, { [x]: atX, [y]: atY });
    const [a, b, c] = [gap(1, 0) - gap(0, 0), gap(0, 1) - gap(0, 0), gap(0, 0)];
    const isStraight = SAMPLES.every((at) => isClose(gap(at, at * at), a * at + b * at * at + c));
    return { a, b, c, isStraight };
  };
  const [first, second] = [lineOf(equations[0]), lineOf(equations[1])];
  if (!first.isStraight || !second.isStraight) return false;

  if (isClose(first.a * second.b, first.b * second.a)) {
    const isOneLine =
      isClose(first.a * second.c, first.c * second.a) && isClose(first.b * second.c, first.c * second.b);
    return result.kind === (isOneLine ? 'wholeLine' : 'none');
  }
  if (result.kind !== 'point') return false;
  const point = Object.fromEntries(
    Object.entries(result.values).map(([name, { tex }]) => [name, valueAt(parse(tex), {})]),
  );
  return equations.every(({ left, right }) => isClose(valueAt(left, point), valueAt(right, point)));
}
