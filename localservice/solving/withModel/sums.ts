// The sums in what a language model writes, worked out exactly.
import { exactValue } from '../algebra/exactValue.ts';
import { attempt, Declined } from '../declined.ts';
import { lettersOf } from '../notation/expression.ts';
import { parse } from '../notation/parse.ts';

/** Nobody writes a longer one into a step. */
const MAX_LENGTH = 120;
const NUMBER = /(?<![\d.,])[-−]?\d+(?:[.,\u202F]\d+)*/g;

/** Units and words beside a number say nothing of its size. */
const withoutUnits = (text: string) =>
  text
    .replace(/\\(?:text|mathrm)\{[^{}]*\}(?:\^\{?\d\}?)?/g, '')
    .replace(/(?<=\d) ?(?:[^\W\d_]{2,}|[°€$£%])(?:\/[a-z]+)?(?:\^?\d|[²³])?/giu, (unit) =>
      unit.trim() === '%' ? unit : '',
    )
    .replace(/[€$£]/g, '')
    .trim();

/** Undefined for whatever is no plain sum. */
export function valueOfSum(written: string): number | undefined {
  const text = withoutUnits(written.replace(/(?<=\d),(?=\d{3}(?!\d))/g, ''));
  if (!/\d/.test(text) || text.length > MAX_LENGTH) return undefined;
  const value = attempt(() => {
    const expression = parse(text);
    if (lettersOf(expression).length > 0) throw new Declined();
    return exactValue(expression).toNumber();
  });
  return value instanceof Declined ? undefined : value;
}

/** A rounded number is as good as its last digit. */
function isRounded(written: string, value: number) {
  const decimals = /[.,](\d+)\D*$/.exec(written)?.[1]?.length ?? 0;
  return Math.abs((valueOfSum(written) ?? NaN) - value) <= 0.51 * 10 ** -decimals;
}

/** Whether a formula says that two numbers are equal which are not. */
export function hasFalseSum(text: string) {
  const formulas = [...text.matchAll(/\$+([^$]+)\$+|(?<![\w$])((?:[\d.(][\d\s.,+\-*/×÷·()^%]*=\s*)+[\d.]+)/g)];
  return formulas.some(([, inMarks, inText]) => {
    const sides = (inMarks ?? inText ?? '').split(/=|\\approx|≈/);
    const values = sides.map(valueOfSum);
    return sides.some((side, at) => {
      const [value, before] = [values[at], values[at - 1]];
      return (
        value !== undefined &&
        before !== undefined &&
        !isRounded(side, before) &&
        !isRounded(sides[at - 1] ?? '', value)
      );
    });
  });
}

/** Whether one of the text's numbers is this value, rounded or not. */
export function names(text: string, value: number) {
  const numbers = withoutTexSpaces(text).match(NUMBER) ?? [];
  const sum = valueOfSum(text.replace(/^[^=]*=/, '').replaceAll('$', ''));
  return (sum !== undefined && Math.abs(sum - value) < 1e-9) || numbers.some((number) => isRounded(number, value));
}

/** The number that a text gives for this value: itself, rounded, or the next whole one, since of 2.5 buses one needs 3. */
export function numberFor(text: string, value: number) {
  const numbers = (withoutTexSpaces(text).match(NUMBER) ?? []).map((number) => valueOfSum(number));
  const next = numbers.find((number) => Number.isInteger(number) && Math.abs((number ?? NaN) - value) < 1);
  return next ?? (names(text, value) ? value : undefined);
}

const withoutTexSpaces = (text: string) => text.replace(/(?<=\d)(?:\\,|\{,\}|,)(?=\d{3}(?!\d))/g, '');
