import { Declined } from '../declined.ts';
import { lettersOf } from '../notation/expression.ts';
import type { ProblemOf, Working } from '../problem.ts';
import { solveLinear } from './linear.ts';
import { givenFactors, solveFactored, solveQuadratic } from './quadratic.ts';
import { styleOf, tidySides } from './sides.ts';

export function solveEquation(problem: ProblemOf<'solve'>): Working {
  const { equation, letter } = problem;
  const style = styleOf(equation.left, equation.right);
  const factors = lettersOf(equation.left).length === 1 && givenFactors(equation);
  if (factors) return solveFactored(problem, factors, style);

  const { steps, sides } = tidySides(equation, style);
  const degree = sides.left.minus(sides.right).degree(letter);
  if (degree > 2) throw new Declined('It has a higher power of the unknown than the square.');
  const working = (degree === 2 ? solveQuadratic : solveLinear)(problem, sides, style);
  return { ...working, steps: [...steps, ...working.steps] };
}
