import { unitNamed } from '../../solving/quantities/units.ts';
import { ENGLISH, type Language } from '../../writing/text/languages.ts';

/** `size` and `zero` are in the first unit of the kind. */
type Unit = { kind: string; size: number; zero?: number };

/**
 * A number with its unit, if that is a known one. `digits` are those that count, without the zeros of "3000". What has a
 * unit or a power of ten was measured.
 */
export type Quantity = { value: number; digits: number; unit?: Unit; isMeasured: boolean };

const isClose = (a: number, b: number) => Math.abs(a - b) <= 1e-9 * Math.max(Math.abs(a), Math.abs(b));

/** A measure may be rounded a little: "9.8 m/s²" for "9.81 m/s²", or "300,000 km/s" for the speed of light. */
const isRounded = (rough: number, digits: number, exact: number) =>
  Math.abs(rough - exact) <= Math.abs(exact) / 100 && isClose(Number(exact.toPrecision(digits)), rough);

function valueIn(unit: Unit | undefined, { value, unit: own }: Quantity) {
  const isSame = unit?.size === own?.size && unit?.zero === own?.zero;
  return unit && own && !isSame ? (value * own.size + (own.zero ?? 0) - (unit.zero ?? 0)) / unit.size : value;
}

/** "68 %" and "0.68" */
const isShare = (percentage: Quantity, other: Quantity) =>
  percentage.unit?.kind === 'percent' && !other.unit && isClose(percentage.value, other.value * 100);

/** A missing unit may be any. */
export function sameQuantity(a: Quantity, b: Quantity) {
  if (a.unit && b.unit && a.unit.kind !== b.unit.kind) return false;
  if (isShare(a, b) || isShare(b, a)) return true;
  const [rough, exact] = a.digits < b.digits ? [a, b] : [b, a];
  const value = valueIn(rough.unit, exact);
  // Years and amounts are exact, but 8.31 stands for 8.314.
  const mayBeRounded = a.isMeasured || b.isMeasured || (rough.digits > 2 && !Number.isInteger(rough.value));
  return isClose(rough.value, value) || (mayBeRounded && isRounded(rough.value, rough.digits, value));
}

/** Those that the solver doesn't convert. */
const OTHER_UNITS = new Map<string, Unit>([
  ...['percent', '%'].map((name) => [name, { kind: 'percent', size: 1 }] as const),
  ...['hertz', 'hz'].map((name) => [name, { kind: 'frequency', size: 1 }] as const),
  ...['kelvin', 'k'].map((name) => [name, { kind: 'temperature', size: 1 }] as const),
  ...['celsius', 'c'].map((name) => [name, { kind: 'temperature', size: 1, zero: 273.15 }] as const),
  ...['fahrenheit', 'f'].map((name) => [name, { kind: 'temperature', size: 5 / 9, zero: 459.67 * (5 / 9) }] as const),
]);
/** "In 1945 in Berlin" measures no inches. */
const NO_UNITS = /^(?:in|a)$/;
export const NUMBER_WORDS = 'two three four five six seven eight nine ten eleven twelve'.split(' ');
const OTHER_NUMBER_WORDS: Record<string, string[]> = {
  de: 'zwei drei vier fünf sechs sieben acht neun zehn elf zwölf'.split(' '),
  es: 'dos tres cuatro cinco seis siete ocho nueve diez once doce'.split(' '),
  fr: 'deux trois quatre cinq six sept huit neuf dix onze douze'.split(' '),
};
const MULTIPLES: [RegExp, number][] = [
  [/^(?:thousand|tausend|mil|mille)$/i, 1e3],
  [/^(?:millions?|mio|millionen|millón|millones)$/i, 1e6],
  [/^(?:billions?|bn|milliarden?|milliards?)$/i, 1e9],
];

// Figures inside a word, such as in "CO2", are part of that.
const NUMBER =
  /(?<![\p{L}\p{N}.,])([-−]?)(\d{1,3}(?:[., \u00A0\u202F]\d{3})+(?!\d)|\d+)(?:[.,](\d+))?(?!\p{N}|(?:st|nd|rd|th)\b)/u;
const POWER_OF_TEN = /(?:(?:\s*[×x·*]\s*10\^|e(?=[-−+\d]))([-−+]?\d+))?/u;
const MULTIPLE =
  /(?:\s*(thousand|tausend|mil|mille|millions?|mio|millionen|millón|millones|billions?|bn|milliarden?|milliards?)(?!\p{L}))?/u;
const UNIT = /\s*(?:degrees? |°\s*(?=[CFK]\b))?(%|[\p{L}Ω°]+\^?[²³23]?(?:(?:\/| per )\p{L}+\^?[²³23]?)?(?!\p{N}))?/u;
const QUANTITY = new RegExp(NUMBER.source + POWER_OF_TEN.source + MULTIPLE.source + UNIT.source, 'giu');

const SIGNS: [RegExp, string][] = [
  [/\\(?:text|mathrm|operatorname)\s*\{([^{}]*)\}/g, '$1'],
  [/\\(?:times|cdot)(?![a-z])/g, '×'],
  [/\\[dt]?frac\s*\{([^{}\d]+)\}\s*\{([^{}\d]+(?:\^\d)?)\}/g, '$1/$2'],
  [/\{,\}/g, ','],
  [/\^\{?\\circ\}?|\\degree(?![a-z])/g, '°'],
  [/\\[,;:! ]|~|\$/g, ' '],
  [/\^[({]([-−]?\d+)[)}]/g, '^$1'],
];
const SMALL_FIGURES = /(?<=10)[⁻⁰¹²³⁴-⁹]+/g;

/** "10⁻⁷" and "$10^{-7}$" become "10^-7", and "\text{kg}" becomes "kg". */
const withPlainSigns = (text: string) =>
  SIGNS.reduce((result, [pattern, sign]) => result.replace(pattern, sign), text).replace(
    SMALL_FIGURES,
    (power) => `^${power.normalize('NFKC').replace('−', '-')}`,
  );

function withFigures(text: string, { code = 'en' }: Language) {
  const words = OTHER_NUMBER_WORDS[code] ?? NUMBER_WORDS;
  return text.replace(/\p{L}+/gu, (word) => {
    const place = words.indexOf(word.toLowerCase());
    return place < 0 ? word : String(place + 2);
  });
}

const KM_PER_HOUR = { kind: 'length/time', size: 1e6 / 3600 };

const PREFIXES: Record<string, number> = { n: 1e-9, µ: 1e-6, μ: 1e-6, m: 1e-3, c: 1e-2, k: 1e3, M: 1e6, G: 1e9 };

/** Any unit of the solver with a prefix: "mV" and "MHz". */
function prefixedUnit(name: string): Unit | undefined {
  const factor = PREFIXES[name[0] ?? ''];
  const base = unitNamed(name.slice(1));
  if (factor && base?.name === name.slice(1)) return { kind: base.kind, size: base.size.toNumber() * factor };
  return factor && name.slice(1) === 'Hz' ? { kind: 'frequency', size: factor } : undefined;
}

function unitOf(name: string): Unit | undefined {
  if (NO_UNITS.test(name)) return undefined;
  const [unit = '', divisor] = name.split(/\/| per /);
  const [top, bottom] = divisor ? [unitOf(unit), unitOf(divisor)] : [];
  if (top && bottom) return { kind: `${top.kind}/${bottom.kind}`, size: top.size / bottom.size };
  const known = unitNamed(name);
  if (known?.kind === 'speed') return { ...KM_PER_HOUR, size: KM_PER_HOUR.size * known.size.toNumber() };
  if (known) return { kind: known.kind, size: known.size.toNumber() };
  return OTHER_UNITS.get(name.toLowerCase()) ?? prefixedUnit(name);
}

/** "newton" and "N" */
export function isSameUnit(a: string, b: string) {
  const [unit, other] = [unitOf(a.trim()), unitOf(b.trim())];
  return !!unit && unit.kind === other?.kind && unit.size === other.size && unit.zero === other.zero;
}

/** "8 minutes and 20 seconds" are one quantity. */
function isContinued(before: Quantity | undefined, { unit }: Quantity, between: string) {
  const isSmaller = before?.unit && unit && before.unit.kind === unit.kind && before.unit.size > unit.size;
  return isSmaller && /^\s*(?:and|und|et|y|e)?\s*$/.test(between);
}

const COMMA_COUNTRIES = new Set(['de', 'es', 'fr', 'it', 'pt']);
/** The sign between "3" and "141", which is all that tells a number in thousands from one with three decimals. */
const decimalSignOf = ({ code = 'en' }: Language) => (COMMA_COUNTRIES.has(code) ? ',' : '.');

function partsOfNumber(whole: string, decimals: string, decimalSign: string) {
  const [, first = '', sign, last = ''] = /^(\d+)([.,])(\d{3})$/.exec(whole) ?? [];
  const isSmall = !decimals && first !== '' && (sign === decimalSign || first === '0');
  return isSmall ? [first, last] : [whole.replace(/\D/g, ''), decimals];
}

/** The quantities of a text, and the rest of it. "300,000 km/s" and "300 000 kilometres per second" are the same. */
export function takeQuantities(text: string, language = ENGLISH): { quantities: Quantity[]; rest: string } {
  const quantities: Quantity[] = [];
  const plain = withFigures(withPlainSigns(text), language);
  let rest = '';
  let end = 0;
  for (const match of plain.matchAll(QUANTITY)) {
    const [all, sign, number = '', fraction = '', power = '', multiple = '', name = ''] = match;
    const [whole, decimals] = partsOfNumber(number, fraction, decimalSignOf(language));
    const between = plain.slice(end, match.index);
    const figures = `${whole}.${decimals}`;
    const counting = (decimals ? figures : figures.replace(/0*\.$/, '')).replace(/^[0.]+|\./g, '');
    const unit = unitOf(name);
    const quantity: Quantity = {
      value:
        Number(`${sign && '-'}${figures}e${power.replace('−', '-') || 0}`) *
        (MULTIPLES.find(([each]) => each.test(multiple))?.[1] ?? 1),
      digits: counting.length || 1,
      unit,
      isMeasured: !!unit || power !== '',
    };
    const before = quantities.at(-1);
    if (before && isContinued(before, quantity, between)) {
      before.value += valueIn(before.unit, quantity);
      before.digits += quantity.digits;
    } else quantities.push(quantity);
    rest += `${between}${unit ? ' ' : ` ${name}`}`;
    end = match.index + all.length;
  }
  return { quantities, rest: rest + plain.slice(end) };
}

/** The quantity that a text is, if it is nothing else. */
export function measureIn(text: string, language: Language): Quantity | undefined {
  const { quantities, rest } = takeQuantities(text, language);
  const [measure, another] = quantities;
  return measure?.isMeasured && !another && !/[^\s.]/.test(rest) ? measure : undefined;
}
