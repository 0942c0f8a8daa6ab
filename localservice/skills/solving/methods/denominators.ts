// Equations with letters below a fraction bar: multiplied by the common denominator, they have none.
import { polynomialOf } from '../algebra/multiplyOut.ts';
import { Polynomial } from '../algebra/polynomial.ts';
import { lcm, ONE, whole } from '../algebra/rational.ts';
import { Declined } from '../declined.ts';
import type { Equation, Expression } from '../notation/expression.ts';
import { inline } from '../notation/tex.ts';
import { step } from '../problem.ts';
import { conditionsOf, denominatorsOf, withoutNumber } from './roots.ts';
import { onBothSides, sidesTex, type Sides } from './sides.ts';

export function clearDenominators(equation: Equation) {
  const common = denominatorsOf(equation.left, equation.right)
    .map((node) => withoutNumber(polynomialOf(node)))
    .reduce((product, bottom) => {
      if (product.over(bottom)) return product;
      return bottom.over(product) ? bottom : product.times(bottom);
    }, Polynomial.of(ONE));

  const cleared: Sides = { left: multiplied(equation.left, common), right: multiplied(equation.right, common) };
  const multiple = whole(lcm(cleared.left.commonDenominator(), cleared.right.commonDenominator()));
  const sides = onBothSides(cleared, (side) => side.scaled(multiple));
  const conditions = [...new Set(conditionsOf(equation))].map(inline).join(' and ');
  const words = `Multiply every term on both sides by ${inline(common.scaled(multiple).tex())}. Nothing may be divided by zero, so ${conditions}.`;
  return { steps: [step('Multiply by the common denominator', words, sidesTex(sides))], sides };
}

/** The expression times the common denominator, which cancels every denominator in it. */
function multiplied(node: Expression, common: Polynomial): Polynomial {
  if (denominatorsOf(node).length === 0) return polynomialOf(node).times(common);
  switch (node.kind) {
    case 'brackets':
      return multiplied(node.inner, common);
    case 'negative':
      return multiplied(node.inner, common).negated();
    case 'plus':
      return multiplied(node.left, common).plus(multiplied(node.right, common));
    case 'minus':
      return multiplied(node.left, common).minus(multiplied(node.right, common));
    case 'times':
    case 'beside':
      if (denominatorsOf(node.left).length === 0) return multiplied(node.right, common).times(polynomialOf(node.left));
      return multiplied(node.left, common).times(polynomialOf(node.right));
    case 'over':
    case 'divided': {
      const share = common.over(polynomialOf(node.right));
      if (share) return polynomialOf(node.left).times(share);
    }
  }
  throw new Declined('It has a letter in a denominator.');
}
