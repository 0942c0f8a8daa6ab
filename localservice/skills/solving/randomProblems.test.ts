// Generated problems, judged without the solver's own parser or algebra: the generator knows what each problem means,
// and a computer algebra library reads the TeX of the answer.
import assert from 'node:assert/strict';
import { test } from 'node:test';
import { ComputeEngine } from '@cortex-js/compute-engine';
import { randomProblems, type Formula } from '../../testing/randomProblems.ts';
import { SCHOOL_PROBLEMS } from '../../testing/schoolProblems.ts';
import { answerQuestion, isSolved, solveQuestion, type Solved } from './answerQuestion.ts';
import type { Result, Value } from './problem.ts';

const COUNT = Number(process.env.SOLVER_PROBLEMS ?? 100);
const random = randomProblems(Number(process.env.SOLVER_SEED ?? 20_240_229));
const engine = new ComputeEngine();
const POINTS = [0.45, 1.15, -0.65, 2.35];

function read(tex: string, x = 0, y = 0) {
  const plain = tex
    .replace(/(\d+)\\%/g, '\\frac{$1}{100}')
    .replaceAll('\\text{ of }', '\\times')
    .replace(/(?<![a-w\\])[xy]/g, (letter) => `(${letter === 'x' ? x : y})`)
    // The library takes "0.5(3)" for a recurring decimal.
    .replace(/\.\d+(?=\(|\\left)/g, '$&\\times');
  const { re, im } = engine.parse(plain).N();
  return im ? NaN : re;
}

const isNear = (a: number, b: number, tolerance = 1e-7) =>
  Math.abs(a - b) <= tolerance * Math.max(1, Math.abs(a), Math.abs(b));

function numberOf({ tex, decimal }: Value) {
  const value = read(tex);
  assert.ok(
    !decimal || Math.abs(Number(decimal.split(' ')[1]) - value) <= 5.1e-5 + 1e-12 * Math.abs(value),
    `${tex} ${decimal}`,
  );
  return value;
}

function sameFunction(expected: (x: number, y: number) => number, tolerance?: number) {
  return (result: Result) =>
    result.kind === 'expression' &&
    POINTS.every(
      (x) => !Number.isFinite(expected(x, 1.7)) || isNear(read(result.value.tex, x, 1.7), expected(x, 1.7), tolerance),
    );
}

/** Where a function that is at most a parabola is zero. */
function zerosOf(gap: (x: number) => number) {
  const [a = 0, b = 0, c = 0] = [(gap(2) + gap(-2) - 2 * gap(0)) / 8, (gap(2) - gap(-2)) / 4, gap(0)].map((each) =>
    isNear(each, 0, 1e-9) ? 0 : each,
  );
  const spread = isNear(b * b, 4 * a * c, 1e-11) ? [0] : [-1, 1].map((sign) => sign * Math.sqrt(b * b - 4 * a * c));
  const zeros = (a ? spread.map((each) => (each - b) / (2 * a)) : [-c / b]).filter(Number.isFinite);
  return { zeros, isZero: !a && !b && !c };
}

function hasRoots(result: Result, expected: number[]) {
  if (result.kind !== 'roots') return expected.length === 0 && result.kind !== 'everyNumber';
  const [given, roots] = [result.values.map(numberOf), expected].map((all) => all.sort((p, q) => p - q));
  return (
    given?.length === roots?.length && given?.every((root, index) => isNear(root, roots?.[index] ?? NaN, 1e-6)) === true
  );
}

/** Whether a number lies inside the solution of an inequality. */
function claimOf(result: Result) {
  const numberOr = (value: Value | undefined, otherwise: number) => (value ? numberOf(value) : otherwise);
  const ranges = (result.kind === 'ranges' ? result.ranges : []).map(
    ({ from, to }) => [numberOr(from, -Infinity), numberOr(to, Infinity)] as const,
  );
  return (x: number) => result.kind === 'everyNumber' || ranges.some(([from, to]) => from < x && x < to);
}

function equation(left: Formula, right: Formula): Case {
  const { zeros, isZero } = zerosOf((x) => left.at(x) - right.at(x));
  const isRight = (result: Result) => (isZero ? result.kind === 'everyNumber' : hasRoots(result, zeros));
  return [`${random.oneOf('', 'Solve ', 'solve for x: ')}${left.text} = ${right.text}`, isRight];
}

type Case = [question: string, isRight: (result: Result) => boolean];

const KINDS: Record<string, () => Case> = {
  arithmetic() {
    const { text, at } = random.arithmetic(random.between(1, 3));
    return [`What is ${text}?`, (result) => result.kind === 'expression' && isNear(numberOf(result.value), at(0))];
  },
  linear: () => equation(random.linear(), random.oneOf(random.number(), random.linear())),
  quadratic: () =>
    equation(random.quadratic(), random.oneOf(random.number(), random.linear(), { text: '0', at: () => 0 })),
  'denominators with letters'() {
    const [a, b, c, d] = [random.linear(), random.linear(), random.number(), random.linear()];
    const bottom = random.oneOf({ text: '1', at: () => 1 }, d);
    const { zeros, isZero } = zerosOf((x) => a.at(x) * bottom.at(x) - c.at(x) * b.at(x));
    const roots = zeros.filter((x) => !isNear(b.at(x) * bottom.at(x), 0, 1e-9));
    const question = `(${a.text})/(${b.text}) = (${c.text})/(${bottom.text})`;
    return [question, (result) => !isZero && hasRoots(result, roots)];
  },
  'higher powers'() {
    const factors = Array.from({ length: random.between(2, 4) }, () => random.linear(undefined, 1));
    const roots = factors.map(({ at }) => zerosOf(at));
    const zeros = roots.flatMap((each) => each.zeros);
    const distinct = zeros.filter((x, index) => !zeros.slice(0, index).some((other) => isNear(x, other)));
    return [
      `${factors.map(({ text }) => `(${text})`).join('')} = ${random.oneOf('0', '0x')}`,
      (result) => (roots.some(({ isZero }) => isZero) ? result.kind === 'everyNumber' : hasRoots(result, distinct)),
    ];
  },
  'hidden unknowns'() {
    const inner = random.linear(undefined, 1);
    const side = random.oneOf(random.number(), random.linear(undefined, 0));
    const [base, exponent] = [random.between(2, 5), random.between(0, 4)];
    const zerosWith = (value: (x: number) => number) => zerosOf((x) => inner.at(x) - value(x));
    const [question, ...found] = random.oneOf<[string, ...ReturnType<typeof zerosOf>[]]>(
      [`|${inner.text}| = ${side.text}`, zerosWith(side.at), zerosWith((x) => -side.at(x))],
      [`sqrt(${inner.text}) = ${side.text}`, zerosWith((x) => side.at(x) ** 2)],
      [`${base}^(${inner.text}) = ${base ** exponent}`, zerosWith(() => exponent)],
    );
    const roots = found.flatMap(({ zeros }) => zeros).filter((x) => /^\d/.test(question) || side.at(x) > -1e-9);
    const distinct = roots.filter((x, index) => !roots.slice(0, index).some((other) => isNear(x, other)));
    return [question, (result) => !found.some(({ isZero }) => isZero) && hasRoots(result, distinct)];
  },
  'three unknowns'() {
    const solution = [0, 1, 2].map(() => random.between(-5, 5));
    const rows = [0, 1, 2].map(() => [0, 1, 2].map(() => random.between(-3, 4)));
    const [[a = 0, b = 0, c = 0], [d = 0, e = 0, f = 0], [g = 0, h = 0, i = 0]] = rows as [
      number[],
      number[],
      number[],
    ];
    const determinant = a * (e * i - f * h) - b * (d * i - f * g) + c * (d * h - e * g);
    const lines = rows.map((row) => {
      const sum = row.reduce((total, factor, at) => total + factor * (solution[at] ?? 0), 0);
      return `${row.map((factor, at) => `${factor}${'xyz'.charAt(at)}`).join(' + ')} = ${sum}`.replaceAll('+ -', '- ');
    });
    const isRight = (result: Result) =>
      result.kind === 'point' &&
      determinant !== 0 &&
      ['x', 'y', 'z'].every((letter, at) => result.values[letter]?.tex === String(solution[at]));
    return [lines.join(random.oneOf('\n', '; ')), isRight];
  },
  'lists of numbers'() {
    const numbers = Array.from({ length: random.between(2, 7) }, () => random.between(1, 40));
    const ascending = numbers.toSorted((p, q) => p - q);
    const largest = ascending.at(-1) ?? 0;
    const [first = 0] = ascending;
    const upTo = (end: number) => Array.from({ length: end }, (_, index) => index + 1);
    const [question, expected] = random.oneOf<[string, number]>(
      ['mean', numbers.reduce((sum, each) => sum + each) / numbers.length],
      [
        'median',
        ((ascending[Math.ceil(numbers.length / 2) - 1] ?? 0) + (ascending[Math.floor(numbers.length / 2)] ?? 0)) / 2,
      ],
      ['range', largest - first],
      ['greatest common divisor', upTo(first).findLast((each) => numbers.every((number) => number % each === 0)) ?? 0],
    );
    const comma = random.oneOf(', ', ' ');
    const list = numbers.slice(0, -1).join(comma) + random.oneOf(comma, ' and ') + String(numbers.at(-1));
    const isRight = (result: Result) =>
      isNear(
        numberOf(result.kind === 'list' ? (result.values[0] as Value) : (result as { value: Value }).value),
        expected,
      );
    return [`Find the ${question} of ${list}`, isRight];
  },
  inequalities() {
    const [left, right] = [
      random.oneOf(random.linear(), random.quadratic()),
      random.oneOf(random.number(), random.linear()),
    ];
    const [sign, isTrue] = random.oneOf<[string, (gap: number) => boolean]>(
      ['<', (gap) => gap < 0],
      ['>', (gap) => gap > 0],
      ['≤', (gap) => gap <= 0],
      ['>=', (gap) => gap >= 0],
    );
    const gap = (x: number) => left.at(x) - right.at(x);
    function isRight(result: Result) {
      const isClaimed = claimOf(result);
      const trials = [...zerosOf(gap).zeros, 0].flatMap((x) => [x - 1e-3, x + 1e-3, x - 50, x + 50]);
      return (
        (result.kind !== 'ranges' || result.isStrict === !isTrue(0)) &&
        trials.every((x) => isNear(gap(x), 0, 1e-9) || isClaimed(x) === isTrue(gap(x)))
      );
    }
    return [`${left.text} ${sign} ${right.text}`, isRight];
  },
  systems() {
    const sides = [0, 1].map(() => [random.plane(), random.number()] as const);
    const slopes = sides.map(([{ at }]) => [at(1, 0) - at(0, 0), at(0, 1) - at(0, 0)]);
    const [a = 0, b = 0, c = 0, d = 0] = slopes.flat();
    function isRight(result: Result) {
      if (result.kind !== 'point') return isNear(a * d, b * c);
      const [x = NaN, y] = Object.values(result.values).map(numberOf);
      return !isNear(a * d, b * c) && sides.every(([left, right]) => isNear(left.at(x, y), right.at(0), 1e-6));
    }
    return [
      sides.map(([left, right]) => `${left.text} = ${right.text}`).join(random.oneOf('\n', '; ', ' and ')),
      isRight,
    ];
  },
  'expanding and factoring'() {
    const { text, at } = random.polynomial();
    return [`${random.oneOf('Expand', 'Simplify', 'Factor')} ${text}`, sameFunction(at)];
  },
  'algebraic fractions'() {
    const { text, at } = random.fraction(random.between(1, 2));
    return [`Simplify ${text}`, sameFunction(at)];
  },
  'roots of letters'() {
    const { text, at } = random.root(random.between(0, 2));
    return [`Simplify ${text}`, sameFunction((x) => (x > 0 ? at(x) : NaN))];
  },
  derivatives() {
    const { text, at } = random.anyFunction(random.between(1, 2));
    const slope = (x: number, step: number) => (at(x + step) - at(x - step)) / (2 * step);
    // Where the function is too wild for a difference quotient, the point says nothing.
    const steadySlope = (x: number) =>
      isNear(slope(x, 1e-5), slope(x, 3e-6), 1e-6) && Math.abs(at(x)) < 1e5 ? slope(x, 1e-5) : NaN;
    return [`Differentiate ${text}`, sameFunction(steadySlope, 1e-4)];
  },
};

/** Each line of an inequality's solution is true for the same numbers. */
function saysTheSame(line: string, isClaimed: (x: number) => boolean) {
  const [, left = '', sign = '', right = ''] = /^([^=]*[a-z][^=]*) (<|>|\\le|\\ge) ([^=]+)$/.exec(line) ?? [];
  return (
    !sign ||
    [-97.3, -1.63, 0.45, 1.71, 88.9].every(
      (x) =>
        isClaimed(x) ===
        (sign === '<' || sign === '\\le' ? read(left, x) < read(right, x) : read(left, x) > read(right, x)),
    )
  );
}

/** Every equation that a step shows holds at a solution, or everywhere if nothing is being solved for. */
function hasTrueSteps({ steps, result, problem }: Solved) {
  // Each of two cases may lead nowhere, and a third letter is more than is put in here.
  const hasCases = steps.some(({ explanation }) => explanation.startsWith('From $'));
  if (hasCases || (problem.task === 'system' && problem.letters.length > 2)) return true;
  const shown = steps.flatMap(({ explanation }) => explanation.match(/(?<=\$\$\n).+(?=\n\$\$)/g) ?? []);
  if (result.kind === 'ranges') return shown.every((line) => saysTheSame(line, claimOf(result)));
  const values = result.kind === 'roots' || result.kind === 'point' ? Object.values(result.values).map(numberOf) : [];
  // What multiplying by a denominator brought in is shown too, before it is left out.
  const leftOut = steps.flatMap(({ title, explanation }) =>
    title.startsWith('Leave out') ? read(/= ([^$]*)/.exec(explanation)?.[1] ?? '') : [],
  );
  const points =
    result.kind === 'roots'
      ? [...values, ...leftOut].map((x) => [x])
      : [result.kind === 'point' ? values : [0.45, 1.7]];
  const chains = shown
    .flatMap((line) => line.split('\\;\\Rightarrow\\;'))
    .filter((line) => !/^=|\\pm|4ac|\{dx\}|<|>|\\[lgn]e /.test(line));
  if (values.length === 0 && result.kind !== 'expression') return true;
  return chains.every((chain) =>
    points.some(([x, y]) =>
      chain
        .split(' = ')
        .map((side) => read(side, x, y))
        .every((side, _, [first = NaN]) => isNear(side, first, 1e-5)),
    ),
  );
}

for (const [kind, make] of Object.entries(KINDS)) {
  test(`generated problems are never answered wrongly: ${kind}`, (t) => {
    const outcomes = Array.from({ length: COUNT }, make).map(([question, isRight]) => {
      const [outcome] = solveQuestion(question);
      return {
        question,
        verdict: outcome && isSolved(outcome) ? isRight(outcome.result) && hasTrueSteps(outcome) : 'declined',
      };
    });
    const solved = outcomes.filter(({ verdict }) => verdict !== 'declined');
    t.diagnostic(`${solved.length} of ${COUNT} solved`);

    assert.deepEqual(
      solved.filter(({ verdict }) => !verdict),
      [],
    );
    assert.ok(solved.length >= 0.8 * COUNT);
  });
}

test('a garbled problem is answered or declined, and never breaks the solver', () => {
  for (let count = 0; count < 20 * COUNT; count++) {
    const signs = [...random.oneOf(...SCHOOL_PROBLEMS)[0]];
    for (let slips = random.between(1, 3); slips > 0; slips--) {
      signs.splice(
        random.between(0, signs.length),
        random.between(0, 1),
        random.oneOf('', ...'0199xye.,^^/()-=%{}\\ \n√²'),
      );
    }
    assert.doesNotThrow(() => answerQuestion(signs.join('')), signs.join(''));
  }
});
