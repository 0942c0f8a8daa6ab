import { multiplyOut, polynomialOf } from '../algebra/multiplyOut.ts';
import { Polynomial } from '../algebra/polynomial.ts';
import { ONE, whole } from '../algebra/rational.ts';
import { Declined, divisionByZero } from '../declined.ts';
import { bare, lettersOf, type Expression, type Operation } from '../notation/expression.ts';
import { inline, texOf } from '../notation/tex.ts';
import { step, type Step, type Working } from '../problem.ts';
import { factorise, productTex } from './factoring.ts';
import { conditionFor } from './roots.ts';
import { hasBracketsToOpen, openingStep, styleOf, termsTex } from './sides.ts';

function collected(expression: Expression) {
  const style = styleOf(expression);
  const terms = multiplyOut(expression);
  const sum = new Polynomial(terms);
  const opened = termsTex(terms, style);
  const steps = opened === texOf(expression) ? [] : [openingStep([expression], opened)];
  if (terms.length > Math.max(1, sum.terms.length)) {
    const words = 'Terms with the same letters and powers go together: add their coefficients.';
    steps.push(step('Collect like terms', words, sum.tex(style)));
  }
  return { steps, sum, tex: sum.tex(style) };
}

/** Expanding is the same work. */
export function simplify(written: Expression): Working {
  const expression = bare(written);
  if ((expression.kind === 'over' || expression.kind === 'divided') && lettersOf(expression.right).length > 0) {
    return cancel(expression);
  }
  const { steps, tex } = collected(expression);
  if (steps.length === 0) throw nothingToSimplify();
  const topic = hasBracketsToOpen(expression) ? 'expanding' : 'simplifying';
  return { topic, steps, result: { kind: 'expression', value: { tex } } };
}

function nothingToSimplify() {
  return new Declined('I see nothing in it to simplify. Say what to do with it, such as "Factor" or "Differentiate".');
}

export function factor(expression: Expression): Working {
  const { steps: tidying, sum } = collected(expression);
  const { steps, ...product } = factorise(sum);
  const tex = productTex(product);
  if (steps.length === 0) {
    const words = 'Its terms have no common factor, and no product of brackets with whole numbers gives it.';
    const verdict = step('Look for factors', sum.terms.length > 1 ? words : 'A single term is a product already.', tex);
    const result = {
      kind: 'expression',
      value: { tex },
      remark: "can't be factored further with whole numbers",
    } as const;
    return { topic: 'factoring', steps: [...tidying, verdict], result };
  }
  const check = step(
    'Check by multiplying out',
    'Opening the brackets leads back to where we began.',
    `${tex} = ${sum.tex()}`,
  );
  return { topic: 'factoring', steps: [...tidying, ...steps, check], result: { kind: 'expression', value: { tex } } };
}

function cancel({ left, right }: Operation): Working {
  const [top, bottom] = [polynomialOf(left), polynomialOf(right)];
  if (bottom.isZero) throw divisionByZero();
  const [above, below] = [factorise(top), factorise(bottom)];
  const steps: Step[] = [];
  const factored = `\\frac{${productTex(above)}}{${productTex(below)}}`;
  if (factored !== texOf({ kind: 'over', left, right })) {
    steps.push(
      step(
        'Factor the top and the denominator',
        'Only factors can be cancelled, never single terms of a sum.',
        factored,
      ),
    );
  }

  const letters = below.front.letters.map((letter) => Polynomial.of(ONE, { [letter]: 1 }));
  const primes = [
    ...letters.flatMap((letter) => Array.from({ length: below.front.degree(letter.tex()) }, () => letter)),
    ...below.factors,
  ];
  const common = primes.reduce(
    (found, prime) => (top.over(found.times(prime)) ? found.times(prime) : found),
    Polynomial.of(ONE),
  );
  const ratio = above.front.leading.over(below.front.leading);
  const divisor = common.scaled(below.front.leading.over(whole(ratio.bottom)));
  const [newTop, newBottom] = [top.over(divisor), bottom.over(divisor)];
  if (!newTop || !newBottom || divisor.constant?.isOne) throw nothingToSimplify();

  const tex = newBottom.constant?.isOne ? newTop.tex() : `\\frac{${newTop.tex()}}{${newBottom.tex()}}`;
  steps.push(step('Cancel the common factor', `Divide top and bottom by ${inline(divisor.tex())}.`, tex));
  const conditions = [...new Set(primes.map(conditionFor))];
  if (conditions.length > 0) {
    const words = 'The original fraction has no value where its bottom is zero, and cancelling does not change that.';
    steps.push(step('Note where the denominator is zero', words, ...conditions));
  }
  return { topic: 'cancelling', steps, result: { kind: 'expression', value: { tex }, conditions } };
}
