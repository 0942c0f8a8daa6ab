import { unitNamed } from '../../solving/quantities/units.ts';

/** A number with its unit, if that is a known one. `size` is the unit's among those of its kind. */
export type Quantity = { value: number; decimals: number; unit?: { kind: string; size: number } };

const isClose = (a: number, b: number) => Math.abs(a - b) <= 1e-9 * Math.max(Math.abs(a), Math.abs(b));

/** A missing unit may be any. A measure may be rounded, down to two decimals or one: "9.8 m/s²" for "9.81 m/s²". */
export function sameQuantity(a: Quantity, b: Quantity) {
  if (!a.unit || !b.unit) return isClose(a.value, b.value);
  if (a.unit.kind !== b.unit.kind) return false;
  const [one, other] = [a.value * a.unit.size, b.value * b.unit.size];
  const rounded = [a, b].sort((first, second) => first.decimals - second.decimals);
  const [rough, exact] = rounded as [Quantity, Quantity];
  const isRounded = rough.decimals > 0 && Number(exact.value.toFixed(rough.decimals)) === rough.value;
  return isClose(one, other) || (a.unit.size === b.unit.size && isRounded);
}

/** Those that the solver doesn't convert. */
const OTHER_UNITS = new Map(
  ['percent %', 'celsius c', 'fahrenheit f', 'kelvin k', 'hertz hz'].flatMap((names) => {
    const [kind = '', sign = ''] = names.split(' ');
    return [kind, sign].map((name) => [name, { kind, size: 1 }] as const);
  }),
);
/** "In 1945 in Berlin" measures no inches. */
const NO_UNITS = /^(?:in|a)$/;
const NUMBER_WORDS = ['two', 'three', 'four', 'five', 'six', 'seven', 'eight', 'nine', 'ten', 'eleven', 'twelve'];
const MULTIPLES: [RegExp, number][] = [
  [/^(?:thousand|tausend|mil|mille)$/i, 1e3],
  [/^(?:millions?|mio|millionen|millón|millones)$/i, 1e6],
  [/^(?:billions?|bn|milliarden?|milliards?)$/i, 1e9],
];

// Figures inside a word, such as in "CO2", are part of that.
const NUMBER =
  /(?<![\p{L}\p{N}.,])([-−]?)(\d{1,3}(?:[., \u00A0\u202F]\d{3})+(?!\d)|\d+)(?:[.,](\d+))?(?!\p{N}|(?:st|nd|rd|th)\b)/u;
const MULTIPLE =
  /(?:\s*(thousand|tausend|mil|mille|millions?|mio|millionen|millón|millones|billions?|bn|milliarden?|milliards?)(?!\p{L}))?/u;
const UNIT = /\s*(?:degrees? |°\s*(?=[CFK]\b))?(%|[\p{L}Ω°]+\^?[²³23]?(?:(?:\/| per )\p{L}+\^?[²³23]?)?(?!\p{N}))?/u;
const QUANTITY = new RegExp(NUMBER.source + MULTIPLE.source + UNIT.source, 'giu');

const withFigures = (text: string) =>
  text.replace(new RegExp(`\\b(?:${NUMBER_WORDS.join('|')})\\b`, 'gi'), (word) =>
    String(NUMBER_WORDS.indexOf(word.toLowerCase()) + 2),
  );

const KM_PER_HOUR = { kind: 'length/time', size: 1e6 / 3600 };

function unitOf(name: string): Quantity['unit'] {
  if (NO_UNITS.test(name)) return undefined;
  const [unit = '', divisor] = name.split(/\/| per /);
  const [top, bottom] = divisor ? [unitOf(unit), unitOf(divisor)] : [];
  if (top && bottom) return { kind: `${top.kind}/${bottom.kind}`, size: top.size / bottom.size };
  const known = unitNamed(name);
  if (known?.kind === 'speed') return { ...KM_PER_HOUR, size: KM_PER_HOUR.size * known.size.toNumber() };
  return known ? { kind: known.kind, size: known.size.toNumber() } : OTHER_UNITS.get(name.toLowerCase());
}

/** The quantities of a text, and the rest of it. "300,000 km/s" and "300 000 kilometres per second" are the same. */
export function takeQuantities(text: string): { quantities: Quantity[]; rest: string } {
  const quantities: Quantity[] = [];
  const rest = withFigures(text).replace(
    QUANTITY,
    (_all, ...[sign = '', whole = '', decimals = '', multiple = '', name = '']: (string | undefined)[]) => {
      const factor = MULTIPLES.find(([name]) => name.test(multiple))?.[1] ?? 1;
      const value = Number(`${sign && '-'}${whole.replace(/\D/g, '')}.${decimals}`) * factor;
      const unit = unitOf(name);
      quantities.push({ value, decimals: decimals.length, unit });
      return unit ? ' ' : ` ${name}`;
    },
  );
  return { quantities, rest };
}
