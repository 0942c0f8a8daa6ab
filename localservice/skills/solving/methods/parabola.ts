import { polynomialOf } from '../algebra/multiplyOut.ts';
import { whole, ZERO } from '../algebra/rational.ts';
import { Surd } from '../algebra/surd.ts';
import { Declined } from '../declined.ts';
import { inline } from '../notation/tex.ts';
import { step, type ProblemOf, type Working } from '../problem.ts';
import { styleOf, valueOf } from './sides.ts';

/** Completes the square, which shows the turning point. */
export function workWithParabola({ ask, expression, letter }: ProblemOf<'parabola'>): Working {
  const sum = polynomialOf(expression);
  const [a = ZERO, b = ZERO, c = ZERO] = [2, 1, 0].map((power) => sum.coefficient(letter, power).constant ?? ZERO);
  if (sum.degree() !== 2 || sum.letters.length !== 1 || a.isZero) throw new Declined();
  const style = styleOf(expression);
  const half = b.over(a).over(whole(2));
  const rest = c.minus(a.times(half).times(half));
  const signed = (value: typeof a) =>
    value.isZero ? '' : ` ${value.isNegative ? '-' : '+'} ${value.abs().tex(style)}`;
  const front = a.isOne ? '' : a.negated().isOne ? '-' : a.tex(style);
  const bracket = half.isZero ? `${letter}^{2}` : `(${letter}${signed(half)})^{2}`;
  const square = `${front}${bracket}${signed(rest)}`;

  const steps = [];
  if (!a.isOne) {
    const inner = `${letter}^{2}${b.isZero ? '' : signed(b.over(a)) + letter}`;
    steps.push(step('Take out the number before the square', '', `${front}(${inner})${signed(c)}`));
  }
  const words = half.isZero
    ? 'There is no term with the letter alone, so it is a completed square already.'
    : `Half of ${inline(b.over(a).tex(style))} is ${inline(half.tex(style))}. Its square ${inline(half.times(half).tex(style))} is added inside, and taken away again outside.`;
  steps.push(step('Complete the square', words, square));
  if (ask === 'completed square')
    return { topic: 'parabola', steps, result: { kind: 'expression', value: { tex: square } } };
  const [x, y] = [half.negated(), rest].map((value) => valueOf(Surd.of(value), style));
  if (!x || !y) throw new Declined();
  const reason = `A square is never negative, so the bracket is best at zero. The point is the ${a.isNegative ? 'highest' : 'lowest'} of the curve.`;
  steps.push(step('Read off the turning point', reason, `(${x.tex} \\mid ${y.tex})`));
  return { topic: 'parabola', steps, result: { kind: 'point', values: { [letter]: x, y } } };
}
