// The sums in what a language model writes, worked out exactly.
import { exactValue } from '../algebra/exactValue.ts';
import { attempt, Declined } from '../declined.ts';
import { lettersOf } from '../notation/expression.ts';
import { parse } from '../notation/parse.ts';

/** Nobody writes a longer one into a step. */
const MAX_LENGTH = 120;
const NUMBER = /(?<![\d.])[-−]?\d+(?:\.\d+)?/g;

/** A time of day. */
const TIME = /(?<![\d:.,])([01]?\d|2[0-3]):([0-5]\d)(?![\d:])/g;

const DURATION =
  /(\d+) ?(?:h|hours?|Std\.?|Stunden?|heures?|horas?),? (?:(?:and|und|et|y) )?(\d+) ?(?:min\.?|minutes?|Minuten?|minutos?)(?!\p{L})/giu;

/**
 * With a point before their decimals, and nothing between their thousands. A text has one way to write its numbers. A
 * time or a duration is its minutes.
 */
function withPlainNumbers(written: string) {
  const inMinutes = (_: string, hours: string, minutes: string) => String(Number(hours) * 60 + Number(minutes));
  const text = written
    .replace(DURATION, inMinutes)
    .replace(TIME, inMinutes)
    .replace(/\{,\}/g, ',')
    .replace(/(?<=\d)(?:\\,|[\u00A0\u2009\u202F])(?=\d{3}(?!\d))/g, '');
  const hasDecimalCommas = /\d,(?:\d{1,2}|\d{4,})(?!\d)/.test(text);
  return hasDecimalCommas
    ? text.replace(/(?<=\d)\.(?=\d{3}(?!\d))/g, '').replace(/(?<=\d),(?=\d)/g, '.')
    : text.replace(/(?<=\d),(?=\d{3}(?!\d))/g, '');
}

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
  const text = withoutUnits(withPlainNumbers(written));
  if (!/\d/.test(text) || text.length > MAX_LENGTH) return undefined;
  const value = attempt(() => {
    const expression = parse(text);
    if (lettersOf(expression).length > 0) throw new Declined();
    return exactValue(expression).toNumber();
  });
  return value instanceof Declined ? undefined : value;
}

/** A rounded number is as good as its last digit, and a sum is exact. */
function isRounded(written: string, value: number) {
  const [number, decimals = ''] = /^[-−]?\d+(?:\.(\d+))?$/.exec(withoutUnits(written)) ?? [];
  const tolerance = number ? 0.51 * 10 ** -decimals.length : 1e-9 * Math.abs(value);
  return Math.abs((valueOfSum(written) ?? NaN) - value) <= tolerance;
}

/** The sides of each formula in a text: "3 + 4 = 7" has two. */
const formulasIn = (text: string) =>
  [
    ...withPlainNumbers(text).matchAll(
      /\$+([^$]+)\$+|(?<![\w$.]|[-+*/×÷·^(=]\s*)((?:[\d.(][\d\s.+\-*/×÷·()^%]*=\s*)+\d+(?:\.\d+)?)/g,
    ),
  ].map(([, inMarks, inText]) => (inMarks ?? inText ?? '').split(/=|\\approx|≈/));

/** Whether a formula says that two numbers are equal which are not. */
export function hasFalseSum(text: string) {
  return formulasIn(text).some((sides) => {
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

/** What the last formula of a text comes to. */
export const lastValueIn = (text: string) => valueOfSum(formulasIn(text).at(-1)?.at(-1) ?? '');

/** Whether one of the text's numbers is this value, rounded or not. */
export function names(written: string, value: number) {
  const text = withPlainNumbers(written);
  const sum = valueOfSum(text.replace(/^[^=]*=/, '').replaceAll('$', ''));
  const numbers = text.match(NUMBER) ?? [];
  return (sum !== undefined && Math.abs(sum - value) < 1e-9) || numbers.some((number) => isRounded(number, value));
}

/** The number that a text gives for this value: itself, rounded, or the next whole one, since of 2.5 buses one needs 3. */
export function numberFor(text: string, value: number) {
  const numbers = (withPlainNumbers(text).match(NUMBER) ?? []).map(Number);
  const next = numbers.find((number) => Number.isInteger(number) && Math.abs(number - value) < 1);
  return next ?? (names(text, value) ? value : undefined);
}
