// The second opinion. It shares no algebra with the methods: it reads their answer back and tries it with numbers.
import { lettersOf, nodesOf, replace, type Equation, type Expression } from './notation/expression.ts';
import { parse } from './notation/parse.ts';
import { texOf } from './notation/tex.ts';
import type { Problem, ProblemOf, Result, Value } from './problem.ts';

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
  if (problem.task === 'compare') return solvesInequality(problem, result);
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

/** Off the whole numbers, where a solution or a forbidden value is likely. */
const ORIGIN = 7 / 64;

const bottomsOf = ({ left, right }: Equation, letter: string) =>
  [left, right]
    .flatMap(nodesOf)
    .flatMap((node) => (node.kind === 'over' || node.kind === 'divided' ? node.right : []))
    .filter((bottom) => lettersOf(bottom).includes(letter));

const productOf = (nodes: Expression[], point: Point) =>
  nodes.reduce((product, node) => product * valueAt(node, point), 1);

/** All of them first. Of x - 1, x + 1 and their product, the last alone clears every fraction. */
const choicesOf = (nodes: Expression[]) => [nodes, ...nodes.map((node) => [node])];

/** The root, the bars, the logarithm or the power that hides the unknown. */
function hiderIn({ left, right }: Equation, letter: string) {
  return [left, right].flatMap(nodesOf).find((node) => {
    const hidden = node.kind === 'power' ? node.right : node;
    return ['root', 'absolute', 'log', 'power'].includes(node.kind) && lettersOf(hidden).includes(letter);
  });
}

/** How far the hidden part is from what would give its hider this value. Zero at least where it does. */
function hiddenGap(hider: Expression, value: number, point: Point) {
  switch (hider.kind) {
    case 'absolute':
      return valueAt(hider.inner, point) ** 2 - value ** 2;
    case 'root':
      return valueAt(hider.inner, point) - value ** hider.index;
    case 'log':
      return valueAt(hider.right, point) - valueAt(hider.left, point) ** value;
    case 'power':
      return value > 0 ? valueAt(hider.right, point) - Math.log(value) / Math.log(valueAt(hider.left, point)) : 1;
    default:
      return NaN;
  }
}

/** The gap between the sides, or else one without the hider that is zero at least where they are equal. */
function openGapOf(equation: Equation, hider?: Expression) {
  if (!hider) return (point: Point) => gapAt(equation, point);
  const withName = (side: Expression) =>
    replace(side, (node) => (texOf(node) === texOf(hider) ? { kind: 'letter', name: '?' } : undefined));
  const named = { left: withName(equation.left), right: withName(equation.right) };
  return (point: Point) => {
    const [at0, at1, at2] = [0, 1, 2].map((value) => gapAt(named, { ...point, '?': value })) as [
      number,
      number,
      number,
    ];
    return isClose(at2 - at1, at1 - at0) ? hiddenGap(hider, at0 / (at0 - at1), point) : NaN;
  };
}

/** Each root must fit, and none may be missing: divided by its roots, the equation leaves at most a parabola. */
function solvesEquation({ equation, letter }: ProblemOf<'solve'>, result: Result) {
  const bottoms = bottomsOf(equation, letter);
  const hider = hiderIn(equation, letter);
  const openGap = openGapOf(equation, hider);
  return pointsFor(lettersOf(equation.left, equation.right)).every((point) => {
    const at = (x: number) => ({ ...point, [letter]: x });
    const roots = result.kind === 'roots' ? result.values.map(({ tex }) => valueAt(parse(tex), point)) : [];
    const without = (clearing: Expression[]) => (x: number) =>
      roots.reduce((value, root) => value / (x - root), openGap(at(x)) * productOf(clearing, at(x)));
    const rest = choicesOf(bottoms)
      .map((clearing) => parabolaOf(without(clearing), roots))
      .find(Boolean);
    if (!rest) return false;
    if (result.kind === 'everyNumber') return rest.roots === 'all' && !hider;
    if (rest.roots === 'all' || (result.kind === 'roots' && result.letter !== letter)) return false;
    if (result.kind !== 'roots' && result.kind !== 'none' && result.kind !== 'noneReal') return false;

    const areDifferent = new Set(roots).size === roots.length;
    const below = (x: number) => productOf(bottoms, at(x));
    const isAllowed = (x: number) => Math.abs(below(x)) > TOLERANCE;
    const isTrue = (x: number) => isClose(gapAt(equation, at(x)), 0, 1e5);
    const isKnown = (x: number) =>
      roots.some((root) => isClose(x, root, 1e4)) || isClose(below(x), 0, 1e4) || (hider !== undefined && !isTrue(x));
    return (
      areDifferent &&
      roots.every((x) => isAllowed(x) && (hider === undefined || isTrue(x))) &&
      rest.roots.every(isKnown)
    );
  });
}

/** Of a function that is at most a parabola: where it is zero. */
function parabolaOf(valueOf: (x: number) => number, holes: number[] = []) {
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

/** It must be claimed just where it is true: at each zero of the gap between its sides, and left and right of them. */
function solvesInequality({ inequality, letter }: ProblemOf<'compare'>, result: Result) {
  const gap = (x: number) => gapAt(inequality, { [letter]: x });
  const zeros = parabolaOf(gap)?.roots;
  const isStrict = inequality.sign === '<' || inequality.sign === '>';
  if (!zeros) return false;
  if (zeros === 'all') return result.kind === (isStrict ? 'none' : 'everyNumber');
  if ('letter' in result && result.letter !== letter) return false;

  const numberOf = ({ tex }: Value) => valueAt(parse(tex), {});
  const isNear = (a: number) => (b: number) => isClose(a, b, 1e4);
  const ranges = (result.kind === 'ranges' ? result.ranges : []).map(({ from, to }) => [
    from ? numberOf(from) : -Infinity,
    to ? numberOf(to) : Infinity,
  ]);
  const ends = ranges.flat().filter(Number.isFinite);
  const single = result.kind === 'roots' ? result.values.map(numberOf) : [];
  function isClaimed(x: number) {
    if (result.kind === 'ranges' && ends.some(isNear(x))) return !result.isStrict;
    return (
      result.kind === 'everyNumber' ||
      single.some(isNear(x)) ||
      ranges.some(([from = NaN, to = NaN]) => from < x && x < to)
    );
  }

  const [first = 0, last = first] = zeros;
  const beside = [first - 1, (first + last) / 2, last + 1].filter((x) => !zeros.some(isNear(x)));
  const isBelow = inequality.sign === '<' || inequality.sign === '\\le';
  return (
    [...ends, ...single].every((x) => zeros.some(isNear(x))) &&
    zeros.every((zero) => isClaimed(zero) === !isStrict) &&
    beside.every((x) => isClaimed(x) === (isBelow ? gap(x) < 0 : gap(x) > 0))
  );
}

function solvesSystem({ equations, letters }: ProblemOf<'system'>, result: Result) {
  const pointOf = (values: number[]) => Object.fromEntries(letters.map((letter, at) => [letter, values[at] ?? 0]));
  const rows = equations.map((equation) => {
    const gap = (values: number[]) => gapAt(equation, pointOf(values));
    const start = gap([]);
    const slopes = letters.map((_, at) => gap(letters.map((_, other) => Number(other === at))) - start);
    const isStraight = SAMPLES.every((at) => {
      const values = letters.map((_, power) => at ** (power + 1));
      const terms = slopes.map((slope, index) => slope * (values[index] ?? 0));
      return isClose(
        gap(values),
        terms.reduce((sum, term) => sum + term, start),
        Math.max(...terms.map(Math.abs)),
      );
    });
    return { numbers: [...slopes, start], isStraight };
  });
  if (!rows.every(({ isStraight }) => isStraight)) return false;

  const rank = rankOf(rows.map(({ numbers }) => numbers.slice(0, -1)));
  if (rankOf(rows.map(({ numbers }) => numbers)) > rank) return result.kind === 'none';
  if (rank < letters.length) return result.kind === 'wholeLine' && letters.length === 2;
  if (result.kind !== 'point' || letters.some((letter) => !result.values[letter])) return false;
  const point = Object.fromEntries(
    Object.entries(result.values).map(([name, { tex }]) => [name, valueAt(parse(tex), {})]),
  );
  return equations.every(({ left, right }) => isClose(valueAt(left, point), valueAt(right, point)));
}

/** How many of the rows are not made up of the others. */
function rankOf(rows: number[][]): number {
  const scaled = rows.map((row) => row.map((value) => value / (Math.max(...row.map(Math.abs)) || 1)));
  const [pivot, ...others] = scaled.filter((row) => row.some(Boolean));
  if (!pivot) return 0;
  const column = pivot.findIndex((value) => Math.abs(value) === 1);
  const reduced = others.map((row) => {
    const share = (row[column] ?? 0) / (pivot[column] ?? 1);
    const rests = row.map((value, at) => value - share * (pivot[at] ?? 0));
    return rests.map((rest) => (Math.abs(rest) < TOLERANCE ? 0 : rest));
  });
  return 1 + rankOf(reduced);
}
