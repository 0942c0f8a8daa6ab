// The second opinion. It shares no algebra with the methods: it reads their answer back and tries it with numbers.
import { lettersOf, nodesOf, type Expression } from '../notation/expression.ts';
import { parse } from '../notation/parse.ts';
import type { Problem, Result } from '../problem.ts';
import { fitsAngles } from './angles.ts';
import { fitsClock } from './clock.ts';
import { solvesEquation } from './equation.ts';
import { comparesLines, describesLine, fitsLine, fitsParabola, isIntegral, isSlope } from './functions.ts';
import { solvesBetween, solvesInequality } from './inequality.ts';
import { isClose, measure, pointsFor, valueAt, type Point } from './measure.ts';
import { fitsCommonTerm, fitsDivisors, fitsRatio, fitsRounding, fitsStatistic } from './numbers.ts';
import { fitsQuantities } from './quantity.ts';
import { fitsSequence } from './sequences.ts';
import { isBalanced, weighs } from './substances.ts';
import { solvesSystem } from './system.ts';
import { fitsWholeNumbers } from './wholeNumbers.ts';

const LEAST_SAMPLES = 3;

/** Only a sum loses digits: what is left of 0.1 + 0.2 - 0.3 is small beside its terms, not beside zero. */
function noiseOf(expression: Expression, point: Point) {
  const terms = nodesOf(expression).flatMap((node) => (node.kind === 'plus' || node.kind === 'minus' ? node.left : []));
  return Math.max(0, ...terms.map((term) => Math.abs(valueAt(term, point)))) / 100;
}

export function holds(problem: Problem, result: Result): boolean {
  switch (problem.task) {
    case 'solve':
      return solvesEquation(problem, result);
    case 'compare':
      return solvesInequality(problem, result);
    case 'between':
      return solvesBetween(problem, result);
    case 'integrate':
      return isIntegral(problem, result);
    case 'parabola':
      return fitsParabola(problem, result);
    case 'line':
      return fitsLine(problem, result);
    case 'lineOf':
      return describesLine(problem, result);
    case 'twoLines':
      return comparesLines(problem, result);
    case 'system':
      return solvesSystem(problem, result);
    case 'statistic':
      return fitsStatistic(problem, result);
    case 'divisors':
      return fitsDivisors(problem, result);
    case 'commonTerm':
      return fitsCommonTerm(problem, result);
    case 'round':
      return fitsRounding(problem, result);
    case 'ratio':
      return fitsRatio(problem, result);
    case 'wholeNumbers':
      return fitsWholeNumbers(problem, result);
    case 'sequence':
      return fitsSequence(problem, result);
    case 'angles':
      return fitsAngles(problem, result);
    case 'clock':
      return fitsClock(problem, result);
    case 'balance':
      return isBalanced(problem, result);
    case 'molarMass':
      return weighs(problem, result);
    case 'quantity':
      return fitsQuantities(problem, result);
    case 'differentiate':
      return problem.isSecond || problem.at
        ? isSlope(problem, result)
        : isSameFunction(problem.expression, result, problem.letter);
    default:
      return isSameFunction(problem.expression, result);
  }
}

/** With a letter, it is the slope along it that is claimed. */
export function isSameFunction(expression: Expression, result: Result, along?: string) {
  if (result.kind !== 'expression') return false;
  const claimed = parse(result.value.tex);
  // "Where x > 0"
  const positive = (result.conditions ?? []).flatMap((condition) => /^([a-z]) > 0$/i.exec(condition)?.[1] ?? []);
  const trials = pointsFor(lettersOf(expression)).flatMap((point) => {
    if (positive.some((letter) => !((point[letter] ?? 0) > 0))) return [];
    const [value, slope] = measure(expression, point, along);
    if (!Number.isFinite(value)) return [];
    return isClose(along ? slope : value, valueAt(claimed, point), along ? 1 : noiseOf(expression, point));
  });
  return trials.length >= LEAST_SAMPLES && trials.every(Boolean);
}
