import { polynomialOf } from '../algebra/multiplyOut.ts';
import { lcm, whole } from '../algebra/rational.ts';
import {
  bare,
  lettersOf,
  numeral,
  operation,
  type Comparison,
  type Equation,
  type Expression,
} from '../notation/expression.ts';
import { parse } from '../notation/parse.ts';
import { equationTex, inline } from '../notation/tex.ts';
import { step } from '../problem.ts';

type Term = { node: Expression; isNegative: boolean };

function termsOf(written: Expression, isNegative = false): Term[] {
  const node = bare(written);
  if (node.kind === 'negative') return termsOf(node.inner, !isNegative);
  if (node.kind !== 'plus' && node.kind !== 'minus') return [{ node, isNegative }];
  return [...termsOf(node.left, isNegative), ...termsOf(node.right, isNegative !== (node.kind === 'minus'))];
}

const isSum = (node: Expression) => ['plus', 'minus'].includes(bare(node).kind);

/** The number below a fraction bar. */
function bottomOf({ node }: Term) {
  const isFraction =
    node.kind === 'over' && /^\d+$/.test(bare(node.right).kind === 'number' ? digitsOf(node.right) : '');
  return isFraction ? BigInt(digitsOf(node.right)) : polynomialOf(node).commonDenominator();
}

const digitsOf = (node: Expression) => {
  const inner = bare(node);
  return inner.kind === 'number' ? inner.digits : '';
};

/** "(x + 1)/2 = (x - 1)/3" as "3(x + 1) = 2(x - 1)". Nothing, if no letter stands above a fraction bar. */
export function clearFractions<Sides extends Equation & { sign?: Comparison }>(equation: Sides) {
  const sides = [equation.left, equation.right].map((side) => termsOf(side));
  const hasLetterAbove = sides.flat().some(({ node }) => node.kind === 'over' && lettersOf(node.left).length > 0);
  if (!hasLetterAbove) return undefined;
  const multiple = sides.flat().map(bottomOf).reduce(lcm, 1n);
  if (multiple === 1n) return undefined;

  function multiplied(term: Term): Expression {
    const { node } = term;
    if (node.kind !== 'over' || !isSum(node.left)) return parse(polynomialOf(node).scaled(whole(multiple)).tex());
    const factor = multiple / bottomOf(term);
    const sum: Expression = { kind: 'brackets', inner: bare(node.left) };
    return factor === 1n ? sum : operation(numeral(factor), 'beside', sum);
  }
  const [left, right] = sides.map((terms) =>
    terms.reduce<Expression | undefined>((sum, term) => {
      const next = multiplied(term);
      if (sum) return operation(sum, term.isNegative ? 'minus' : 'plus', next);
      return term.isNegative ? { kind: 'negative', inner: next } : next;
    }, undefined),
  );
  if (!left || !right) return undefined;
  const cleared = { ...equation, left, right };
  const words = `Multiply every term on both sides by ${inline(String(multiple))}. That cancels the denominators.`;
  return { equation: cleared, step: step('Multiply by the common denominator', words, equationTex(cleared)) };
}
