import { Rational } from '../algebra/rational.ts';
import type { Sum } from './leadIns.ts';

/** `size` is in the first unit of its kind. */
type Unit = { kind: string; name: string; names: string; tex: string; size: Rational };

const DEGREES = /^(?:degrees? )?°? ?(?:(c|celsius)|(f|fahrenheit))$/i;

/** These two scales don't begin at the same point, so no factor turns one into the other. */
function temperatureFor(number: string, from: string, to: string): Sum | undefined {
  const [given, wanted] = [DEGREES.exec(from), DEGREES.exec(to)];
  if (given?.[1] && wanted?.[2]) {
    const rule = 'Water freezes at $32$ degrees Fahrenheit, and $5$ degrees Celsius are as much as $9$ of those.';
    return { sum: `${number} * 9 ÷ 5 + 32`, rule, unit: '\\,\\text{°F}' };
  }
  if (given?.[2] && wanted?.[1]) {
    const rule = 'Water freezes at $32$ degrees Fahrenheit, and $9$ of them are as much as $5$ degrees Celsius.';
    return { sum: `(${number} - 32) * 5 ÷ 9`, rule, unit: '\\,\\text{°C}' };
  }
  return undefined;
}

export const unitTex = (name: string, power = 1) => `\\text{${name}}${power > 1 ? `^{${power}}` : ''}`;

const unitsOf = (kind: string, ...rows: [names: string, tex: string, size: string][]): Unit[] =>
  rows.map(([names, written, size]) => {
    const [name = '', power] = written.split('^');
    return { kind, name, names, tex: unitTex(name, Number(power ?? 1)), size: Rational.fromDecimal(size) };
  });

const UNITS: Unit[] = [
  ...unitsOf(
    'length',
    ['mm|millimet(?:er|re)s?', 'mm', '1'],
    ['cm|centimet(?:er|re)s?', 'cm', '10'],
    ['m|met(?:er|re)s?', 'm', '1000'],
    ['km|kilomet(?:er|re)s?', 'km', '1000000'],
    ['in|inch(?:es)?', 'in', '25.4'],
    ['ft|foot|feet', 'ft', '304.8'],
    ['yd|yards?', 'yd', '914.4'],
    ['mi|miles?', 'mi', '1609344'],
  ),
  ...unitsOf(
    'mass',
    ['mg|milligrams?', 'mg', '1'],
    ['g|grams?', 'g', '1000'],
    ['kg|kilos?|kilograms?', 'kg', '1000000'],
    ['t|tonnes?', 't', '1000000000'],
    ['oz|ounces?', 'oz', '28349.523125'],
    ['lbs?|pounds?', 'lb', '453592.37'],
  ),
  ...unitsOf(
    'time',
    ['s|secs?|seconds?', 's', '1'],
    ['mins?|minutes?', 'min', '60'],
    ['h|hrs?|hours?', 'h', '3600'],
    ['days?', 'days', '86400'],
    ['weeks?', 'weeks', '604800'],
  ),
  ...unitsOf(
    'volume',
    ['ml|millilit(?:er|re)s?|cm\\^\\{3\\}|cm3', 'ml', '1'],
    ['cl|centilit(?:er|re)s?', 'cl', '10'],
    ['dl|decilit(?:er|re)s?', 'dl', '100'],
    ['l|lit(?:er|re)s?', 'l', '1000'],
    ['m\\^\\{3\\}|m3|cubic met(?:er|re)s?', 'm^3', '1000000'],
  ),
  ...unitsOf('speed', ['km/h|kmh|kph', 'km/h', '1'], ['m/s', 'm/s', '3.6'], ['mph|miles per hour', 'mph', '1.609344']),
];

const N = String.raw`((?:\d+ )?\d+(?:[./]\d+)?)`;
const QUESTIONS: [pattern: RegExp, order: (found: string[]) => string[]][] = [
  [new RegExp(String.raw`^(?:convert )?${N} ?(\S.*?) (?:to|in|into) (\S.*)$`, 'i'), (found) => found],
  [
    new RegExp(String.raw`^how many (\S.*?) (?:are |is )?(?:there )?(?:in|make) ${N} ?(\S.*)$`, 'i'),
    ([to = '', number = '', from = '']) => [number, from, to],
  ],
];

/** Capitals don't matter, except in "Mm" and "Mg", which are a million times as much as they would seem. */
export function unitNamed(name: string) {
  return /^M[mgl]$/.test(name) ? undefined : UNITS.find(({ names }) => new RegExp(`^(?:${names})$`, 'i').test(name));
}

/** "Convert 5 km to m" or "How many minutes are in 2 hours?" */
export function conversionFor(text: string): Sum | undefined {
  for (const [pattern, order] of QUESTIONS) {
    const [number = '', from = '', to = ''] = order(pattern.exec(text)?.slice(1) ?? []);
    const temperature = temperatureFor(number, from, to);
    if (temperature) return temperature;
    const [given, wanted] = [unitNamed(from), unitNamed(to)];
    if (!given || !wanted || given === wanted || given.kind !== wanted.kind) continue;

    const isSmaller = given.size.over(wanted.size).toNumber() < 1;
    const [large, small] = isSmaller ? [wanted, given] : [given, wanted];
    const factor = large.size.over(small.size).decimal();
    if (!factor) return undefined;
    return {
      sum: `${/^[\d.]+$/.test(number) ? number : `(${number})`} ${isSmaller ? '÷' : '*'} ${factor}`,
      unit: `\\,${wanted.tex}`,
      rule: `$1\\,${large.tex} = ${factor}\\,${small.tex}$, so ${isSmaller ? 'divide' : 'multiply'} by $${factor}$.`,
    };
  }
  return undefined;
}
