// Answers about lists of numbers are tried, not worked out again.
import { polynomialOf } from '../algebra/multiplyOut.ts';
import type { Polynomial } from '../algebra/polynomial.ts';
import { parse } from '../notation/parse.ts';
import type { ProblemOf, Result } from '../problem.ts';
import { isClose, valueAt } from './measure.ts';

/** None, if the answer is of another kind. */
function claimedIn(result: Result): number[] {
  if (result.kind === 'list') return result.values.map(({ tex }) => valueAt(parse(tex), {}));
  if (result.kind !== 'expression') return [];
  return result.value.tex.split(' : ').map((tex) => valueAt(parse(tex), {}));
}

export function fitsStatistic({ ask, numbers: written }: ProblemOf<'statistic'>, result: Result): boolean {
  const numbers = written.map(Number);
  const claimed = claimedIn(result);
  const [value = NaN, another] = claimed;
  const countOf = (isCounted: (number: number) => boolean) => numbers.filter(isCounted).length;
  const timesOf = (wanted: number) => countOf((number) => isClose(number, wanted));

  if (ask === 'mode') {
    const most = Math.max(...numbers.map(timesOf));
    const isMode = (number: number) => claimed.some((each) => isClose(each, number));
    if (numbers.every((number) => timesOf(number) === most) && timesOf(numbers[0] ?? NaN) < numbers.length)
      return result.kind === 'noMode';
    return (
      claimed.every((each) => timesOf(each) === most) &&
      numbers.every((number) => isMode(number) === (timesOf(number) === most))
    );
  }
  if (another !== undefined) return false;
  switch (ask) {
    case 'mean':
      return isClose(
        numbers.reduce((sum, number) => sum + number - value, 0),
        0,
        Math.max(...numbers.map(Math.abs)),
      );
    case 'median': {
      // The middle of the gap that has half of the numbers on each side.
      const [below, above] = [numbers.filter((number) => number < value), numbers.filter((number) => number > value)];
      const isAmong = timesOf(value) > 0;
      const isHalf = Math.max(below.length, above.length) <= numbers.length / 2;
      return isHalf && (isAmong || isClose(Math.max(...below) + Math.min(...above), 2 * value));
    }
    case 'range':
      return isClose(Math.min(...numbers) + value, Math.max(...numbers));
  }
}

const isPrime = (value: number) => {
  for (let divisor = 2; divisor * divisor <= value; divisor++) if (value % divisor === 0) return false;
  return value > 1;
};

export function fitsDivisors({ ask, numbers }: ProblemOf<'divisors'>, result: Result): boolean {
  const [value, another] = claimedIn(result);
  if (result.kind !== 'expression' || !value || another !== undefined || !Number.isSafeInteger(value)) return false;
  const claimed = BigInt(value);
  if (ask === 'prime factors') {
    const primes = result.value.tex.split(' \\times ').map((power) => Number(power.split('^')[0]));
    return claimed === numbers[0] && (claimed === 1n || primes.every(isPrime));
  }
  const isMultiple = ask === 'least common multiple';
  // What is left when the answer is taken out must have nothing in common any more.
  const rests = numbers.map((number) =>
    isMultiple ? { whole: claimed, part: number } : { whole: number, part: claimed },
  );
  if (rests.some(({ whole, part }) => whole % part !== 0n)) return false;
  const common = rests.map(({ whole, part }) => whole / part).reduce(commonDivisor);
  return common === 1n;
}

const commonDivisor = (a: bigint, b: bigint): bigint => (b === 0n ? a : commonDivisor(b, a % b));

export function fitsRatio({ parts, total }: ProblemOf<'ratio'>, result: Result): boolean {
  const claimed = claimedIn(result);
  const [first = NaN] = claimed;
  const isProportional =
    claimed.length === parts.length &&
    claimed.every((value, index) => isClose(value * Number(parts[0]), first * Number(parts[index]), first));
  if (!isProportional) return false;
  if (total !== undefined)
    return isClose(
      claimed.reduce((sum, value) => sum + value, 0),
      Number(total),
    );
  return claimed.every(Number.isSafeInteger) && claimed.map(BigInt).reduce(commonDivisor) === 1n;
}

/** It has the decimals that were asked for, and no other such number is nearer. */
export function fitsRounding({ number, decimals }: ProblemOf<'round'>, result: Result): boolean {
  if (result.kind !== 'expression') return false;
  const { tex } = result.value;
  const unit = 10 ** -decimals;
  const hasDecimals = decimals > 0 ? tex.split('.')[1]?.length === decimals : Number.isInteger(Number(tex) / unit);
  const distance = Math.abs(Number(tex)) - Math.abs(Number(number));
  return hasDecimals && distance > -unit / 2 && distance <= (unit / 2) * (1 + 1e-9);
}

/** Its quotients are whole terms, and nothing divides all of them any more. */
export function fitsCommonTerm({ ask, terms }: ProblemOf<'commonTerm'>, result: Result): boolean {
  if (result.kind !== 'expression') return false;
  const claimed = polynomialOf(parse(result.value.tex));
  const quotients = terms.map((term) =>
    ask === 'greatest common divisor' ? polynomialOf(term).over(claimed) : claimed.over(polynomialOf(term)),
  );
  if (!quotients.every((each) => each?.terms.length === 1 && each.leading.isWhole)) return false;
  const rests = quotients as Polynomial[];
  const common = rests.map(({ leading }) => (leading.isNegative ? -leading.top : leading.top)).reduce(commonDivisor);
  return common === 1n && claimed.letters.every((letter) => rests.some((rest) => rest.degree(letter) === 0));
}
