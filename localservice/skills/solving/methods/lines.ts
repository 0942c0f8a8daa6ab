import { Polynomial } from '../algebra/polynomial.ts';
import { Declined } from '../declined.ts';
import { inBrackets, inline } from '../notation/tex.ts';
import { pointTex, step, type ProblemOf, type Working } from '../problem.ts';

/** In the form y = mx + c. */
export function findLine({ through, to }: ProblemOf<'line'>): Working {
  const [x, y] = through;
  const steps = [];
  const taken = (value: typeof x) => (value.isNegative ? inBrackets(value.tex()) : value.tex());
  if (!('slope' in to) && to[0].equals(x))
    throw new Declined('Both points lie above one another, so no such line gives y from x.');
  const slope = 'slope' in to ? to.slope : to[1].minus(y).over(to[0].minus(x));
  if (!('slope' in to)) {
    const quotient = `m = \\frac{${to[1].tex()} - ${taken(y)}}{${to[0].tex()} - ${taken(x)}} = ${slope.tex()}`;
    steps.push(step('Find the slope', 'Divide how far the line rises by how far it goes to the right.', quotient));
  }
  const start = y.minus(slope.times(x));
  const put = `${y.tex()} = ${slope.tex()} \\times ${taken(x)} + c \\;\\Rightarrow\\; c = ${start.tex()}`;
  steps.push(step('Put in a point', `${inline(pointTex(through))} lies on the line ${inline('y = mx + c')}.`, put));
  const tex = Polynomial.of(slope, { x: 1 }).plus(Polynomial.of(start)).tex();
  steps.push(step('Write the equation', '', `y = ${tex}`));
  return { topic: 'lines', steps, result: { kind: 'roots', letter: 'y', values: [{ tex }] } };
}
