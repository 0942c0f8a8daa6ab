// Straight lines: through points, beside other lines, and where they meet the axes.
import { polynomialOf } from '../algebra/multiplyOut.ts';
import { Polynomial } from '../algebra/polynomial.ts';
import { ONE, ZERO, type Rational } from '../algebra/rational.ts';
import { Surd } from '../algebra/surd.ts';
import { Declined, NoValue } from '../declined.ts';
import type { Equation } from '../notation/expression.ts';
import { equationTex, inBrackets, inline } from '../notation/tex.ts';
import { pointTex, step, type PointOfPlane, type ProblemOf, type Step, type Working } from '../problem.ts';
import { valueOf } from './sides.ts';

/** y = slope · x + height, or where it stands upright, x = at. */
type Line = { slope: Rational; height: Rational } | { at: Rational };

const texFor = (line: Line) =>
  'at' in line
    ? `x = ${line.at.tex()}`
    : `y = ${Polynomial.of(line.slope, { x: 1 }).plus(Polynomial.of(line.height)).tex()}`;

function lineFrom({ left, right }: Equation): Line {
  const sum = polynomialOf(left).minus(polynomialOf(right));
  const [x, y, rest] = [
    sum.coefficient('x', 1).constant ?? ZERO,
    sum.coefficient('y', 1).constant ?? ZERO,
    sum.coefficient('x', 0).coefficient('y', 0).constant ?? ZERO,
  ];
  if (sum.degree() !== 1 || sum.letters.some((letter) => letter !== 'x' && letter !== 'y')) throw new Declined();
  if (y.isZero) return { at: rest.negated().over(x) };
  return { slope: x.negated().over(y), height: rest.negated().over(y) };
}

const NO_SLOPE = 'An upright line has no slope.';

/** Its equation, solved for y. */
function readLine(equation: Equation): { line: Line; steps: Step[] } {
  const line = lineFrom(equation);
  const [written, tex] = [equationTex(equation), texFor(line)];
  const words = 'at' in line ? NO_SLOPE : `The number in front of ${inline('x')} is the slope.`;
  return { line, steps: [step('Solve for y', words, written === tex ? tex : `${written} \\;\\Rightarrow\\; ${tex}`)] };
}

/** The slope beside another line. Nothing for an upright one. */
function slopeBeside({ equation, isParallel }: { equation: Equation; isParallel: boolean }) {
  const { line, steps } = readLine(equation);
  const isUpright = 'at' in line;
  if (isParallel) {
    const words = 'Parallel lines have the same slope.';
    return { slope: isUpright ? undefined : line.slope, steps: [...steps, step('Find the slope', words)] };
  }
  const slope = isUpright ? ZERO : line.slope.isZero ? undefined : ONE.over(line.slope).negated();
  const words = 'Perpendicular lines have slopes whose product is $-1$. One that is upright stands on a level one.';
  return { slope, steps: [...steps, step('Find the slope', words, ...(slope ? [`m = ${slope.tex()}`] : []))] };
}

function slopeBetween([x, y]: PointOfPlane, to: PointOfPlane) {
  if (to[0].equals(x)) return { slope: undefined, steps: [step('Find the slope', NO_SLOPE)] };
  const taken = (value: Rational) => (value.isNegative ? inBrackets(value.tex()) : value.tex());
  const slope = to[1].minus(y).over(to[0].minus(x));
  const quotient = `m = \\frac{${to[1].tex()} - ${taken(y)}}{${to[0].tex()} - ${taken(x)}} = ${slope.tex()}`;
  const words = 'Divide how far the line rises by how far it goes to the right.';
  return { slope, steps: [step('Find the slope', words, quotient)] };
}

/** In the form y = mx + c. */
export function findLine({ through, to }: ProblemOf<'line'>): Working {
  const [x, y] = through;
  const { slope, steps } =
    'slope' in to ? { slope: to.slope, steps: [] } : 'equation' in to ? slopeBeside(to) : slopeBetween(through, to);
  if (!slope) {
    const words = 'All its points have the same $x$.';
    const upright = step('Write the equation', words, `x = ${x.tex()}`);
    return {
      topic: 'lines',
      steps: [...steps, upright],
      result: { kind: 'roots', letter: 'x', values: [{ tex: x.tex() }] },
    };
  }
  const start = y.minus(slope.times(x));
  const taken = x.isNegative ? inBrackets(x.tex()) : x.tex();
  const put = `${y.tex()} = ${slope.tex()} \\times ${taken} + c \\;\\Rightarrow\\; c = ${start.tex()}`;
  const tex = Polynomial.of(slope, { x: 1 }).plus(Polynomial.of(start)).tex();
  return {
    topic: 'lines',
    steps: [
      ...steps,
      step('Put in a point', `${inline(pointTex(through))} lies on the line ${inline('y = mx + c')}.`, put),
      step('Write the equation', '', `y = ${tex}`),
    ],
    result: { kind: 'roots', letter: 'y', values: [{ tex }] },
  };
}

export function describeLine({ ask, equation }: ProblemOf<'lineOf'>): Working {
  const topic = 'lines';
  if (ask !== 'slope' && ask !== 'slope and intercept') {
    const line = lineFrom(equation);
    const isLevel = 'slope' in line && line.slope.isZero;
    const at = 'at' in line ? line.at : isLevel ? undefined : line.height.negated().over(line.slope);
    const points = [
      ask !== 'y-intercept' && at && ([at, ZERO] as PointOfPlane),
      ask !== 'x-intercept' && 'height' in line && ([ZERO, line.height] as PointOfPlane),
    ];
    const found = [...new Set(points.flatMap((each) => (each ? pointTex(each) : [])))];
    if (found.length === 0) throw new NoValue('The line runs beside this axis and never meets it.');
    const words = 'On the $x$-axis $y$ is zero, and on the $y$-axis $x$ is zero. Put that in and solve.';
    return {
      topic,
      steps: [step('Put in zero', words, ...found)],
      result: { kind: 'list', values: found.map((tex) => ({ tex })) },
    };
  }
  const { line, steps } = readLine(equation);
  if ('at' in line) throw new NoValue(NO_SLOPE);
  const [m, b] = [line.slope, line.height].map((value) => valueOf(Surd.of(value), 'fraction'));
  if (!m || !b) throw new Declined();
  return {
    topic,
    steps,
    result: ask === 'slope' ? { kind: 'expression', value: m } : { kind: 'point', values: { m, b } },
  };
}

export function compareLines({ ask, equations }: ProblemOf<'twoLines'>): Working {
  const [first, second] = equations.map(readLine);
  if (!first || !second) throw new Declined();
  const [a, b] = [first.line, second.line];
  const isUpright = [a, b].map((line) => 'at' in line);
  const isSame = texFor(a) === texFor(b);
  const slopes = [a, b].map((line) => ('slope' in line ? line.slope : undefined));
  const [m, n] = slopes;
  const isTrue =
    ask === 'parallel'
      ? !isSame && (m && n ? m.equals(n) : isUpright[0] === isUpright[1])
      : m && n
        ? m.times(n).negated().isOne
        : (m ?? n)?.isZero === true;
  const reason = isSame
    ? 'Both equations describe the same line.'
    : m && n
      ? `Their slopes are ${inline(m.tex())} and ${inline(n.tex())}.`
      : isUpright.every(Boolean)
        ? 'Both lines are upright.'
        : 'Only one of them is upright.';
  return { topic: 'lines', steps: [...first.steps, ...second.steps], result: { kind: 'verdict', isTrue, reason } };
}
