import { holds } from './checking/check.ts';
import { Declined, tooLarge } from './declined.ts';
import { findAngles } from './methods/angles.ts';
import { calculate } from './methods/arithmetic.ts';
import { workWithClock } from './methods/clock.ts';
import { findCommonTerm } from './methods/commonTerm.ts';
import { differentiate } from './methods/derivative.ts';
import { workWithDivisors } from './methods/divisors.ts';
import { solveEquation } from './methods/equation.ts';
import { solveBetween, solveInequality } from './methods/inequality.ts';
import { integrate } from './methods/integral.ts';
import { compareLines, describeLine, findLine } from './methods/lines.ts';
import { workWithParabola } from './methods/parabola.ts';
import { workWithQuantities } from './methods/quantity.ts';
import { workWithRatio } from './methods/ratio.ts';
import { factor, simplify } from './methods/rewriting.ts';
import { round } from './methods/rounding.ts';
import { workWithSequence } from './methods/sequences.ts';
import { describeNumbers } from './methods/statistics.ts';
import { balance, findMolarMass } from './methods/substances.ts';
import { solveSystem } from './methods/system.ts';
import { workWithWholeNumbers } from './methods/wholeNumbers.ts';
import { answerOf, type Problem, type Working } from './problem.ts';

const MAX_ANSWER_LENGTH = 400;

function workOn(problem: Problem): Working {
  switch (problem.task) {
    case 'solve':
      return solveEquation(problem);
    case 'compare':
      return solveInequality(problem);
    case 'between':
      return solveBetween(problem);
    case 'integrate':
      return integrate(problem);
    case 'parabola':
      return workWithParabola(problem);
    case 'line':
      return findLine(problem);
    case 'lineOf':
      return describeLine(problem);
    case 'twoLines':
      return compareLines(problem);
    case 'system':
      return solveSystem(problem);
    case 'calculate':
      return calculate(problem);
    case 'simplify':
    case 'expand':
      return simplify(problem.expression);
    case 'factor':
      return factor(problem);
    case 'differentiate':
      return differentiate(problem);
    case 'statistic':
      return describeNumbers(problem);
    case 'divisors':
      return workWithDivisors(problem);
    case 'commonTerm':
      return findCommonTerm(problem);
    case 'round':
      return round(problem);
    case 'ratio':
      return workWithRatio(problem);
    case 'wholeNumbers':
      return workWithWholeNumbers(problem);
    case 'sequence':
      return workWithSequence(problem);
    case 'angles':
      return findAngles(problem);
    case 'clock':
      return workWithClock(problem);
    case 'balance':
      return balance(problem);
    case 'molarMass':
      return findMolarMass(problem);
    case 'quantity':
      return workWithQuantities(problem);
  }
}

/** The only way to a result: one that the check doesn't confirm is never given. */
export function solveProblem(problem: Problem): Working {
  const working = workOn(problem);
  if (answerOf(working.result).length > MAX_ANSWER_LENGTH) throw tooLarge();
  if (!holds(problem, working.result)) throw new Declined("I couldn't confirm my result, so I won't give it.");
  return working;
}
