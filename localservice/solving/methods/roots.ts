// What every method for equations ends with: the solutions that it found, tried in the original equation.
import { exactValue } from '../algebra/exactValue.ts';
import { polynomialOf } from '../algebra/multiplyOut.ts';
import type { Polynomial } from '../algebra/polynomial.ts';
import { ONE, type NumberStyle } from '../algebra/rational.ts';
import type { Surd } from '../algebra/surd.ts';
import { lettersOf, nodesOf, substitute, type Equation, type Expression } from '../notation/expression.ts';
import { parse } from '../notation/parse.ts';
import { inline } from '../notation/tex.ts';
import { step, type ProblemOf, type Step, type Value, type Working } from '../problem.ts';
import type { Topic } from '../topics.ts';
import { checkStep, valueOf } from './sides.ts';

export type Found = { steps: Step[]; roots: Surd[] };

/** What stands below a fraction bar and has letters. */
export function denominatorsOf(...nodes: Expression[]) {
  return nodes
    .flatMap(nodesOf)
    .flatMap((node) => (node.kind === 'over' || node.kind === 'divided' ? node.right : []))
    .filter((bottom) => lettersOf(bottom).length > 0);
}

/** 6x - 9 is zero just where 2x - 3 is. */
export const withoutNumber = (sum: Polynomial) => sum.scaled(ONE.over(sum.commonFactor().leading));

/** Where something that divides is not zero: "x \\ne 2" for x - 2. */
export function conditionFor(sum: Polynomial) {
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

  const candidates = ascending.map((root) => valueOf(root, style));
  const values = candidates.filter((value) => !isForbidden(value));
  const closing = candidates.filter(isForbidden).map(({ tex }) => {
    const words = `With ${inline(`${letter} = ${tex}`)} a denominator in the original equation is zero, so that is no solution.`;
    return step('Leave out what makes a denominator zero', words);
  });
  if (values.length === 0)
    return { topic, steps: [...steps, ...closing], result: { kind: closing.length > 0 ? 'none' : 'noneReal' } };

  const solutions = values.map((value) => ({ [letter]: value }));
  closing.push(checkStep([equation], solutions, style));
  return { topic, steps: [...steps, ...closing], result: { kind: 'roots', letter, values } };
}
