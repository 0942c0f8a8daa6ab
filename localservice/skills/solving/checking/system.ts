import { parse } from '../notation/parse.ts';
import type { ProblemOf, Result } from '../problem.ts';
import { gapAt, isClose, SAMPLES, TOLERANCE, valueAt } from './measure.ts';

export function solvesSystem({ equations, letters }: ProblemOf<'system'>, result: Result) {
  const pointOf = (values: number[]) => Object.fromEntries(letters.map((letter, at) => [letter, values[at] ?? 0]));
  const rows = equations.map((equation) => {
    const gap = (values: number[]) => gapAt(equation, pointOf(values));
    const start = gap([]);
    const slopes = letters.map((_, at) => gap(letters.map((_, other) => Number(other === at))) - start);
    const isStraight = SAMPLES.every((at) => {
      const values = letters.map((_, power) => at ** (power + 1));
      const terms = slopes.map((slope, index) => slope * (values[index] ?? 0));
      return isClose(
        gap(values),
        terms.reduce((sum, term) => sum + term, start),
        Math.max(...terms.map(Math.abs)),
      );
    });
    return { numbers: [...slopes, start], isStraight };
  });
  if (!rows.every(({ isStraight }) => isStraight)) return false;

  const rank = rankOf(rows.map(({ numbers }) => numbers.slice(0, -1)));
  if (rankOf(rows.map(({ numbers }) => numbers)) > rank) return result.kind === 'none';
  if (rank < letters.length) return result.kind === 'wholeLine' && letters.length === 2;
  if (result.kind !== 'point' || letters.some((letter) => !result.values[letter])) return false;
  const point = Object.fromEntries(
    Object.entries(result.values).map(([name, { tex }]) => [name, valueAt(parse(tex), {})]),
  );
  return equations.every(({ left, right }) => isClose(valueAt(left, point), valueAt(right, point)));
}

/** How many of the rows are not made up of the others. */
function rankOf(rows: number[][]): number {
  const scaled = rows.map((row) => row.map((value) => value / (Math.max(...row.map(Math.abs)) || 1)));
  const [pivot, ...others] = scaled.filter((row) => row.some(Boolean));
  if (!pivot) return 0;
  const column = pivot.findIndex((value) => Math.abs(value) === 1);
  const reduced = others.map((row) => {
    const share = (row[column] ?? 0) / (pivot[column] ?? 1);
    const rests = row.map((value, at) => value - share * (pivot[at] ?? 0));
    return rests.map((rest) => (Math.abs(rest) < TOLERANCE ? 0 : rest));
  });
  return 1 + rankOf(reduced);
}
