import { parse } from '../notation/parse.ts';
import type { ProblemOf, Result } from '../problem.ts';
import { valueAt } from './measure.ts';

const isNear = (a: number, b: number) => Math.abs(a - b) <= 1e-9 * Math.max(1, Math.abs(a), Math.abs(b));

/** What each term is made of: so many times the terms before it. */
function recurrenceOf(terms: number[]) {
  const [first = NaN, second = NaN] = terms;
  const next = (known: number[], factors: number[]) =>
    factors.reduce((sum, factor, back) => sum + factor * (known[known.length - factors.length + back] ?? NaN), 0);
  const fitting = [[-1, 2], [second / first], [1, -3, 3], [1, 1]].find((factors) =>
    terms.slice(factors.length).every((term, at) => isNear(term, next(terms.slice(0, at + factors.length), factors))),
  );
  return fitting && ((known: number[]) => next(known, fitting));
}

/** Goes on term by term, and looks whether what is claimed comes up at its place. */
export function fitsSequence(problem: ProblemOf<'sequence'>, result: Result): boolean {
  if (result.kind !== 'expression') return false;
  const terms = problem.terms.map(Number);
  const formula = parse(result.value.tex);
  if (problem.ask === 'formula') return terms.every((term, at) => isNear(term, valueAt(formula, { n: at + 1 })));
  const next = recurrenceOf(terms);
  if (!next) return false;
  const place = problem.ask === 'next' ? terms.length + 1 : problem.at;
  const all = terms.slice(0, place);
  while (all.length < place) all.push(next(all));
  const found = problem.ask === 'sum' ? all.reduce((sum, term) => sum + term, 0) : (all.at(-1) ?? NaN);
  return isNear(found, valueAt(formula, {}));
}
