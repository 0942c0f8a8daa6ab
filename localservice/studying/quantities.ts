/** A number with its unit, if that is one of those below. */
export type Quantity = { value: string; unit: string | undefined };

/** A missing unit may be any. */
export const sameQuantity = (a: Quantity, b: Quantity) =>
  a.value === b.value && (!a.unit || !b.unit || a.unit === b.unit);

const UNITS = new Map(
  `metre meter m; kilometre kilometer km; centimetre centimeter cm; millimetre millimeter mm; gram g; kilogram kg; second s;
  minute min; hour h; litre liter l; millilitre milliliter ml; percent %; celsius c; fahrenheit f; kelvin k; volt v; watt w;
  joule j; newton n; pascal pa; hertz hz; mole mol`
    .split(';')
    .flatMap((names) => {
      const all = names.trim().split(/\s+/);
      return all.map((name) => [name, all.at(-1)!] as const);
    }),
);
const NUMBER_WORDS = ['two', 'three', 'four', 'five', 'six', 'seven', 'eight', 'nine', 'ten', 'eleven', 'twelve'];

// Figures inside a word, such as in "CO2", are part of that.
const NUMBER = /(?<![\p{L}\p{N}.,])([-−]?)(\d{1,3}(?:[., \u00A0\u202F]\d{3})+(?!\d)|\d+)(?:[.,](\d+))?(?![\p{N}])/u;
const UNIT = /\s*(?:degrees?|°)?\s*(%|\p{L}+)?(?:(?:\/| per )(\p{L}+))?/u;
const QUANTITY = new RegExp(NUMBER.source + UNIT.source, 'gu');

const withFigures = (text: string) =>
  text.replace(new RegExp(`\\b(?:${NUMBER_WORDS.join('|')})\\b`, 'gi'), (word) =>
    String(NUMBER_WORDS.indexOf(word.toLowerCase()) + 2),
  );

function unitOf(name = '') {
  const plain = name.toLowerCase();
  return UNITS.get(plain) ?? UNITS.get(plain.replace(/s$/, ''));
}

/** The quantities of a text, and the rest of it. "300,000 km/s" and "300 000 kilometres per second" are the same. */
export function takeQuantities(text: string): { quantities: Quantity[]; rest: string } {
  const quantities: Quantity[] = [];
  const rest = withFigures(text).replace(
    QUANTITY,
    (_all, sign: string, whole: string, decimals?: string, word?: string, divisor?: string) => {
      const fraction = decimals?.replace(/0+$/, '');
      const value = `${sign && '-'}${whole.replace(/\D/g, '')}${fraction ? `.${fraction}` : ''}`;
      const unit = unitOf(word);
      quantities.push({ value, unit: unit && divisor ? `${unit}/${unitOf(divisor)}` : unit });
      return unit ? ' ' : ` ${word ?? ''} ${divisor ?? ''}`;
    },
  );
  return { quantities, rest };
}
