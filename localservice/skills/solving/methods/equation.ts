import { exactValue } from '../algebra/exactValue.ts';
import { Declined } from '../declined.ts';
import { lettersOf } from '../notation/expression.ts';
import { parse } from '../notation/parse.ts';
import { equationTex, inline } from '../notation/tex.ts';
import type { ProblemOf, Value, Working } from '../problem.ts';
import { clearDenominators } from './denominators.ts';
import { solveLinear } from './linear.ts';
import { givenFactors, solveByFactoring, solveFactored, solveQuadratic } from './quadratic.ts';
import { denominatorsOf, wrappersOf } from './roots.ts';
import { CHECK_TITLE, checkStep, styleOf, tidySides } from './sides.ts';
import { undoWrapper, type Undone } from './undoing.ts';

const METHODS = [solveLinear, solveLinear, solveQuadratic];

/** Solves the problem's own equation, or one that the way to its solution has led to. */
export function solveEquation(problem: ProblemOf<'solve'>, equation = problem.equation): Working {
  const { letter } = problem;
  if (wrappersOf(equation, letter).length > 0) return solveCases(problem, undoWrapper(equation, letter));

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

/** Each case has solutions of its own, and all of them are checked together at the end. */
function solveCases(problem: ProblemOf<'solve'>, { topic, steps, cases, solution }: Undone): Working {
  const { equation, letter } = problem;
  if (solution) return { topic, steps, result: { kind: 'roots', letter, values: [solution] } };
  const ways = cases.map((each) => solveEquation(problem, each));
  // "|x| = x" is true for half of all numbers.
  if (ways.some(({ result }) => result.kind === 'everyNumber')) throw new Declined();

  const worked = cases.flatMap((each, index) => {
    const from = cases.length > 1 ? `From ${inline(equationTex(each))}: ` : '';
    // "x = 0.25" needs no steps, unless it has to be left out.
    const isSolved = each.left.kind === 'letter' && lettersOf(each.right).length === 0;
    const steps = ways[index]?.steps.filter(({ title }) => title !== CHECK_TITLE) ?? [];
    const [first, ...others] = steps.filter(({ title }) => !isSolved || title.startsWith('Leave out'));
    return first ? [{ ...first, explanation: from + first.explanation }, ...others] : [];
  });
  const sizeOf = ({ tex }: Value) => exactValue(parse(tex)).toNumber();
  const found = ways.flatMap(({ result }) => (result.kind === 'roots' ? result.values : []));
  const values = [...new Map(found.map((value) => [value.tex, value])).values()].sort((a, b) => sizeOf(a) - sizeOf(b));
  if (values.length === 0) return { topic, steps: [...steps, ...worked], result: { kind: 'none' } };

  const solutions = values.map((value) => ({ [letter]: value }));
  const check = checkStep([equation], solutions, styleOf(equation.left, equation.right));
  return { topic, steps: [...steps, ...worked, check], result: { kind: 'roots', letter, values } };
}
