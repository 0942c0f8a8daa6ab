import { Declined } from '../declined.ts';
import type { ProblemOf, Working } from '../problem.ts';
import { clearDenominators } from './denominators.ts';
import { solveLinear } from './linear.ts';
import { givenFactors, solveByFactoring, solveFactored, solveQuadratic } from './quadratic.ts';
import { denominatorsOf } from './roots.ts';
import { styleOf, tidySides } from './sides.ts';

const METHODS = [solveLinear, solveLinear, solveQuadratic];

export function solveEquation(problem: ProblemOf<'solve'>): Working {
  const { equation, letter } = problem;
  const style = styleOf(equation.left, equation.right);
  const hasLetterBelow = denominatorsOf(equation.left, equation.right).length > 0;
  const factors = !hasLetterBelow && givenFactors(equation);
  if (factors) return solveFactored(problem, factors, style);

  const { steps, sides } = hasLetterBelow ? clearDenominators(equation) : tidySides(equation, style);
  const solve = METHODS[sides.left.minus(sides.right).degree(letter)] ?? solveByFactoring;
  const working = solve(problem, sides, style);
  // Every number but those that make a denominator zero.
  if (hasLetterBelow && working.result.kind === 'everyNumber') throw new Declined();
  return { ...working, steps: [...steps, ...working.steps] };
}
