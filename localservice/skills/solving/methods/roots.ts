// What every method for equations ends with: the solutions that it found, tried in the original equation.
import { exactValue } from '../algebra/exactValue.ts';
import { polynomialOf } from '../algebra/multiplyOut.ts';
import type { Polynomial } from '../algebra/polynomial.ts';
import { ONE, type NumberStyle } from '../algebra/rational.ts';
import type { Surd } from '../algebra/surd.ts';
import {
  childrenOf,
  lettersOf,
  nodesOf,
  substitute,
  type Equation,
  type Expression,
  type Operation,
} from '../notation/expression.ts';
import { parse } from '../notation/parse.ts';
import { inline, texOf } from '../notation/tex.ts';
import { step, type ProblemOf, type Step, type Value, type Working } from '../problem.ts';
import type { Topic } from '../topics.ts';
import { checkStep, fits, valueOf } from './sides.ts';

export type Found = { steps: Step[]; roots: Surd[] };

/** What stands below a fraction bar and has letters. */
export function denominatorsOf(...nodes: Expression[]) {
  return nodes
    .flatMap(nodesOf)
    .flatMap((node) => (node.kind === 'over' || node.kind === 'divided' ? node.right : []))
    .filter((bottom) => lettersOf(bottom).length > 0);
}

/** What keeps an unknown from being multiplied out. */
export type Wrapper =
  Extract<Expression, { kind: 'root' } | { kind: 'absolute' }> | (Operation & { kind: 'power' | 'log' });

/** The outermost ones, each once. */
export function wrappersOf({ left, right }: Equation, letter: string): Wrapper[] {
  const varies = (node: Expression) => lettersOf(node).includes(letter);
  const isWrapper = (node: Expression): node is Wrapper =>
    node.kind === 'power' ? varies(node.right) : ['root', 'absolute', 'log'].includes(node.kind) && varies(node);
  const outermost = (node: Expression): Wrapper[] => (isWrapper(node) ? [node] : childrenOf(node).flatMap(outermost));
  return [...new Map([left, right].flatMap(outermost).map((node) => [texOf(node), node])).values()];
}

/** 6x - 9 is zero just where 2x - 3 is. */
export const withoutNumber = (sum: Polynomial) => sum.scaled(ONE.over(sum.commonFactor().leading));

/** Where something that divides is not zero: "x \\ne 2" for x - 2. */
export function conditionFor(divisor: Polynomial) {
  const sum = divisor.withoutPi();
  const [letter, another] = sum.letters;
  if (!letter || another || sum.degree() > 1) return `${withoutNumber(sum).tex()} \\ne 0`;
  return `${letter} \\ne ${sum.coefficient(letter, 0).leading.negated().over(sum.leading).tex()}`;
}

export function conditionsOf({ left, right }: Equation) {
  return denominatorsOf(left, right).map((bottom) => conditionFor(polynomialOf(bottom)));
}

export function conclude(
  { equation, letter }: ProblemOf<'solve'>,
  topic: Topic,
  { steps, roots }: Found,
  style: NumberStyle,
): Working {
  const distinct = new Map(roots.map((root) => [root.tex(), root]));
  const ascending = [...distinct.values()].sort((a, b) => a.toNumber() - b.toNumber());
  const bottoms = denominatorsOf(equation.left, equation.right);
  const isForbidden = ({ tex }: Value) =>
    bottoms.some((bottom) => exactValue(substitute(bottom, { [letter]: parse(tex) })).rational?.isZero);

  const isWrapped = wrappersOf(equation, letter).length > 0;
  const isFalse = (value: Value) => isWrapped && !isForbidden(value) && !fits(equation, { [letter]: value });

  const candidates = ascending.map((root) => valueOf(root, style));
  const values = candidates.filter((value) => !isForbidden(value) && !isFalse(value));
  const closing = candidates.filter(isForbidden).map(({ tex }) => {
    const words = `With ${inline(`${letter} = ${tex}`)} a denominator in the original equation is zero, so that is no solution.`;
    return step('Leave out what makes a denominator zero', words);
  });
  for (const { tex } of candidates.filter(isFalse)) {
    const words = `With ${inline(`${letter} = ${tex}`)} the original equation is not true, so that is no solution.`;
    closing.push(step('Leave out what does not fit', words));
  }
  if (values.length === 0)
    return { topic, steps: [...steps, ...closing], result: { kind: closing.length > 0 ? 'none' : 'noneReal' } };

  const solutions = values.map((value) => ({ [letter]: value }));
  closing.push(checkStep([equation], solutions, style));
  return { topic, steps: [...steps, ...closing], result: { kind: 'roots', letter, values } };
}
