import type { Comparison } from '../notation/expression.ts';
import { parse } from '../notation/parse.ts';
import type { ProblemOf, Result, Value } from '../problem.ts';
import { gapAt, isClose, valueAt } from './measure.ts';
import { parabolaOf } from './parabola.ts';

/** It must be claimed just where it is true: at each zero of the gap between its sides, and left and right of them. */
export function solvesInequality({ inequality, letter }: ProblemOf<'compare'>, result: Result) {
  const gap = (x: number) => gapAt(inequality, { [letter]: x });
  const zeros = parabolaOf(gap)?.roots;
  const isStrict = inequality.sign === '<' || inequality.sign === '>';
  if (!zeros) return false;
  if (zeros === 'all') return result.kind === (isStrict ? 'none' : 'everyNumber');
  if ('letter' in result && result.letter !== letter) return false;

  const numberOf = ({ tex }: Value) => valueAt(parse(tex), {});
  const isNear = (a: number) => (b: number) => isClose(a, b, 1e4);
  const ranges = (result.kind === 'ranges' ? result.ranges : []).map(({ from, to }) => [
    from ? numberOf(from) : -Infinity,
    to ? numberOf(to) : Infinity,
  ]);
  const ends = ranges.flat().filter(Number.isFinite);
  const single = result.kind === 'roots' ? result.values.map(numberOf) : [];
  function isClaimed(x: number) {
    if (result.kind === 'ranges' && ends.some(isNear(x))) return !result.isStrict;
    return (
      result.kind === 'everyNumber' ||
      single.some(isNear(x)) ||
      ranges.some(([from = NaN, to = NaN]) => from < x && x < to)
    );
  }

  const [first = 0, last = first] = zeros;
  const beside = [first - 1, (first + last) / 2, last + 1].filter((x) => !zeros.some(isNear(x)));
  const isBelow = inequality.sign === '<' || inequality.sign === '\\le';
  return (
    [...ends, ...single].every((x) => zeros.some(isNear(x))) &&
    zeros.every((zero) => isClaimed(zero) === !isStrict) &&
    beside.every((x) => isClaimed(x) === (isBelow ? gap(x) < 0 : gap(x) > 0))
  );
}

/** Tried below, at, between and above the claimed ends. */
export function solvesBetween({ parts, signs, letter }: ProblemOf<'between'>, result: Result) {
  if (result.kind !== 'interval' || result.letter !== letter) return false;
  const [from, to] = [result.from, result.to].map(({ tex }) => valueAt(parse(tex), {})) as [number, number];
  const isTrue = (sign: Comparison, left: number, right: number) => {
    if (isClose(left, right)) return sign === '\\le' || sign === '\\ge';
    return sign === '<' || sign === '\\le' ? left < right : left > right;
  };
  return [from - 1, from, (from + to) / 2, to, to + 1].every((x) => {
    const [low = NaN, middle = NaN, high = NaN] = parts.map((part) => valueAt(part, { [letter]: x }));
    const asked = isTrue(signs[0], low, middle) && isTrue(signs[1], middle, high);
    return asked === (isTrue(result.signs[0], from, x) && isTrue(result.signs[1], x, to));
  });
}
