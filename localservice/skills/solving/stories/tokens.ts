// Cuts a story into what its words and numbers say.
import { Rational, whole } from '../algebra/rational.ts';
import { factorBetween, unitNamed, type Unit } from '../quantities/units.ts';
import { fold, NUMBER, numberFrom, unitAt, withoutInversion } from '../quantities/written.ts';
import type { Language } from './words.ts';

/**
 * Its role is that of its words, or "count", "money", "percent", "measure", "clock" or "ratio" for a number, "stop" between
 * two clauses, and "thing" for whatever has no role: "jacket" or "Anna". Things are counted in whole numbers, so "1/4" and
 * "7.5" are a "value".
 */
export type Token = {
  /**
   * Later steps go by this and not by the text, which makes one pattern fit several languages.
   */
  role: string;
  text: string;
  /**
   * Minutes since midnight for a clock and 1 for plain words. It is 1 for a ratio as well, whose
   * figures are only in `text`.
   */
  number: Rational;
  unit?: Unit;
  /**
   * Pence are turned into "£" at once. "ct" stays only if no other currency occurs in the story.
   */
  currency?: string;
  /** Neither an article nor a number stands before this name. */
  isBare?: boolean;
};

/**
 * Counted in words. A longer phrase in a list of words would never be found.
 */
const LONGEST_PHRASE = 5;
/**
 * These leave no token, but `add` still remembers them as what stood before.
 */
const SILENT = new Set(['skip', 'the', 'whose']);
const BEFORE_NAMES = new Set(['the', 'whose', 'one', 'count', 'measure']);
/** "Red ball". In more words, one is likely to tell something that isn't understood here. */
const LONGEST_NAME = 2;
const HOUR = unitNamed('h');
/**
 * The first alternative cuts off an elided article, so that "l'eau" is read as "l'" and "eau".
 */
const WORD = /^(?:\p{L}'(?=\p{L}{2})|\p{L}[\p{L}'’-]*)/u;
/**
 * The first match wins. The lookaheads keep "p" from matching in "per" and leave "pounds of" to
 * the units of weight.
 */
const CURRENCIES: [sign: RegExp, name: string][] = [
  [/^ ?(?:€|eur(?:os?)?(?!\p{L}))/iu, '€'],
  [/^ ?(?:£|gbp(?!\p{L})|pounds?(?!\p{L}| of))/iu, '£'],
  [/^ ?(?:\$|usd(?!\p{L})|dollars?(?!\p{L})|d[oó]lares(?!\p{L}))/iu, '$'],
  [/^ ?(?:₹|rupees?(?!\p{L}))/iu, '₹'],
  [/^ ?(?:pence|p)(?!\p{L})/iu, 'p'],
  [/^ ?(?:ct|cents?|c[eé]ntimos?|centimes?)(?!\p{L})/iu, 'ct'],
];
/** Dollars around a formula, not before a price. */
const FORMULA = /\$([^$\s](?:[^$]*[^$\s])?)\$(?!\d)/g;

/**
 * The length includes a space before the sign and is 0 without a currency, so that callers can cut
 * by it unchecked.
 */
function currencyAt(text: string) {
  for (const [sign, name] of CURRENCIES) {
    const [written] = sign.exec(text) ?? [];
    if (written) return { name, length: written.length };
  }
  return { name: undefined, length: 0 };
}

/**
 * The place in the list gives the number: "zwei" is at 0 and stands for 2, so the order matters.
 */
const TIMES = 'zwei drei vier fünf sechs sieben acht neun zehn'.split(' ');

/**
 * The steps depend on their order. Apostrophes are made alike first, because later steps look for
 * the straight one. Spaces are joined near the end, since earlier steps add some and the tokenizer
 * expects single ones. "12 € pro Stunde" becomes "12 € pro 1 Stunde", so that the hour has a
 * number and can be read as a measure.
 */
export const plainStory = (text: string) =>
  withoutInversion(text.replaceAll('’', "'"))
    .replace(FORMULA, '$1')
    .replace(/\\([%$])/g, '$1')
    .replace(/\\[,; ]/g, ' ')
    .replace(/\\text\{([^{}]*)\}/g, '$1')
    .replace(/\{:\}|∶/g, ':')
    .replace(/[¿¡"“”„]/g, '')
    // "J'ai" and "qu'elle"
    .replace(/(?<!\p{L})(j|qu)'(?=\p{L})/giu, '$1e ')
    // "M. Petit"
    .replace(/(?<!\p{L})(\p{Lu}|M[rs]|Mrs|Mme|Dr|Hr|Fr|Sra?|St)\.(?= \p{Lu}\p{Ll})/gu, '$1')
    // "Soldé à -20 %"
    .replace(/(?<=sold[eé]e?s? )[aà] [-−](?=\d+ ?%)/giu, 'de ')
    // "Achtmal so alt"
    .replace(
      new RegExp(`(?<!\\p{L})(${TIMES.join('|')})mal(?!\\p{L})`, 'giu'),
      (_, count: string) => `${TIMES.indexOf(count.toLowerCase()) + 2} mal`,
    )
    // "3-mal" and "a 6-sided die"
    .replace(/(?<=\d)-(?=\p{L})/gu, ' ')
    // "12 € pro Stunde"
    .replace(
      /(?<=[€£$]|euros?|pounds?|dollars?) (per|an?|pro|die|par|de l'|l'|por|a la|al) ?(?=(?:hour|day|week|stunde|tag|woche|heure|jour|semaine|hora|d[ií]a|semana)(?!\p{L}))/giu,
      ' $1 1 ',
    )
    // "€/kg"
    .replace(/(?<=[€£$]|ct) ?\/ ?(?=\p{L})/gu, ' per ')
    .replace(/[ \t]+/g, ' ')
    .trim();

/**
 * A colon needs two digits after it, and a dot or a bare hour needs "Uhr", "am" or the like, so
 * that "8.47" alone stays a decimal. "1:25 000" is refused and can be read as a ratio.
 */
const TIME =
  /^([01]?\d|2[0-4])(?:(?::([0-5]\d))(?!\d| ?:|[ .,]\d{3})|[.]([0-5]\d)(?= ?(?:uhr|[ap]\.?m)(?!\p{L}))|(?= ?(?:uhr|o'clock|[ap]\.?m)(?!\p{L})))(?: ?(?:uhr|o'clock|h|([ap])\.?m\.?)(?!\p{L}))?/iu;

/** "8:47", "8.47 Uhr" or "9 pm", in minutes since midnight. */
export function clockAt(text: string) {
  const [written, hour, ...others] = TIME.exec(text) ?? [];
  if (!written) return undefined;
  // The minutes are in one group after a colon and in another after a dot. With neither, as in "9
  // pm", they are 0.
  const [minutes = others[1] ?? 0, , half] = others;
  // The remainder makes 12 am 0 and 12 pm 12, while 9 pm becomes 21.
  const hours = half ? (Number(hour) % 12) + (half.toLowerCase() === 'p' ? 12 : 0) : Number(hour);
  return { length: written.length, minutes: hours * 60 + Number(minutes) };
}

/** Undefined, if something in it is neither a word nor a number. Told `freely`, it may hold any names. */
export function tokensOf(
  story: string,
  { hasDecimalComma, roles, numerals }: Language,
  { freely = false } = {},
): Token[] | undefined {
  const tokens: Token[] = [];
  let rest = story;
  // As if a stop came first, so that a name at the very beginning counts as bare.
  let before = 'stop';
  let hasReceiver = false;
  // Cuts `length` characters off `rest` and files them under the role. Stops in a row become one
  // token, and so do things, as in "red ball", unless a silent word stands between them. `before`
  // must be set last, since the lines above still need the previous role.
  const add = (role: string, length: number, more: Partial<Token> = {}) => {
    hasReceiver ||= before === 'whose' && ['one', 'count', 'money', 'measure'].includes(role);
    const text = rest.slice(0, length).trim();
    const last = tokens.at(-1);
    const goesOn = last?.role === role && (role === 'stop' || (role === 'thing' && before === role));
    if (goesOn) last.text += ` ${text}`;
    else if (!SILENT.has(role))
      tokens.push({ role, text, number: whole(1), isBare: !BEFORE_NAMES.has(before), ...more });
    before = role;
    rest = rest.slice(length).trimStart();
  };

  // Tries the special forms first, because a plain number would take only the "2" of "2 h 35" or
  // "2:3". If it returns false, nothing is cut off, and `phrase` can try the same place.
  function number() {
    const clock = clockAt(rest);
    if (clock) {
      add('clock', clock.length, { number: whole(clock.minutes) });
      return true;
    }
    const [lasting, hours, minutes] = /^(\d{1,2}) ?h ?([0-5]\d)(?: ?min(?:utes?)?)?(?![\d\p{L}])/iu.exec(rest) ?? [];
    if (lasting) {
      add('measure', lasting.length, {
        number: new Rational(BigInt(hours!) * 60n + BigInt(minutes!), 60n),
        unit: HOUR,
      });
      return true;
    }
    const [ratio] = /^\d+(?: ?: ?\d+(?:[ .,]\d{3}(?!\d))*)+/.exec(rest) ?? [];
    if (ratio) {
      add('ratio', ratio.length);
      return true;
    }
    // This hides the outer `before`, the last role, which `add` goes on using.
    const before = currencyAt(rest);
    const written = rest.slice(before.length).trimStart();
    const found = NUMBER.exec(written);
    // "$5,000" in Mexico, where "5,000" alone may be five.
    const isGrouped = before.name === '$' && /^\d{1,3}(?:,\d{3})+(?!\d)/.test(written);
    const value = found && numberFrom(found, hasDecimalComma && !isGrouped);
    if (!value) return false;
    // Counts everything up to the end of the number, with a sign and a space before it: 3
    // characters for "$ 5".
    const start = rest.length - written.length + found[0].length;
    const after = rest.slice(start);
    const [percent] = /^ ?(?:%|per ?cent(?!\p{L})|prozent(?!\p{L})|por ciento|pour ?cent)/iu.exec(after) ?? [];
    const money = before.name ? before : currencyAt(after);
    const measured = unitAt(after);
    if (percent) add('percent', start + percent.length, { number: value });
    else if (money.name)
      add('money', start + (before.name ? 0 : money.length), {
        number: money.name === 'p' ? value.over(whole(100)) : value,
        currency: money.name === 'p' ? '£' : money.name,
      });
    else if (measured) {
      // "2 h 35 min" becomes one measure of 2 + 35/60 hours. The second unit must be smaller, so
      // "35 min 2 h" remains two.
      const { unit, length } = measured;
      const last = tokens.at(-1);
      // "2 h 35 min"
      if (
        last?.role === 'measure' &&
        last.unit?.kind === 'time' &&
        unit.kind === 'time' &&
        unit.size.toNumber() < last.unit.size.toNumber()
      )
        last.number = last.number.plus(value.times(factorBetween(unit, last.unit)));
      else {
        add('measure', start + length, { number: value, unit });
        return true;
      }
      // Nothing was added as a token, so `rest` has to be cut here.
      rest = after.slice(length).trimStart();
    } else add(value.isWhole ? 'count' : 'value', start, { number: value });
    return true;
  }

  // Takes the longest known phrase: "get to school" wins over "get to". Words read beyond it stay
  // in `rest` for the next turn.
  function phrase() {
    const words: string[] = [];
    let length = 0;
    let known: { role: string; length: number } | undefined;
    while (words.length < LONGEST_PHRASE) {
      const space = rest[length] === ' ' ? 1 : 0;
      const word = WORD.exec(rest.slice(length + space))?.[0];
      if (!word) break;
      words.push(word.toLowerCase());
      length += space + word.length;
      const role = roles.get(words.join(' ')) ?? roles.get(fold(words.join(' ')));
      if (role) known = { role, length };
    }
    const [first] = words;
    if (!first) return false;
    const numeral = numerals.get(fold(first));
    // "A kilo" and "two litres"
    const count = numeral ?? (known?.role === 'one' ? 1 : undefined);
    const measured = count && unitAt(rest.slice(first.length));
    // The length includes the space, so "a kilo" is a measure but "a kg" isn't.
    if (measured && measured.length > 3) {
      add('measure', first.length + measured.length, { number: whole(count), unit: measured.unit });
      return true;
    }
    // "One-third"
    const isOther = first.includes('-') && first.split('-').some((part) => roles.get(fold(part)) === 'other');
    if (known) add(known.role, known.length);
    else if (isOther) add('other', first.length);
    else if (numeral) add('count', first.length, { number: whole(numeral) });
    else add('thing', first.length);
    return true;
  }

  while (rest) {
    // Parentheses are stops only with `freely`.
    const [stop] = (freely ? /^[.,;:!?\n()–-]+/ : /^[.,;:!?\n–-]+/).exec(rest) ?? [];
    if (stop) add('stop', stop.length);
    else if (!number() && !phrase()) return undefined;
  }
  // Beside euros or dollars, cents are hundredths of them.
  const currency = tokens.find((token) => token.currency && token.currency !== 'ct')?.currency;
  // Done after the loop, as the euros may come after the cents. "5 € 50 ct" ends up as 5 € and 0.5
  // €.
  for (const token of tokens.filter((each) => currency && each.currency === 'ct')) {
    token.number = token.number.over(whole(100));
    token.currency = currency;
  }
  const isName = ({ role, text }: Token) => role !== 'thing' || text.split(' ').length <= LONGEST_NAME;
  // The strict reading also gives up on long names and on an amount right after a "whose" word.
  if (!freely && (hasReceiver || !tokens.every(isName))) return undefined;
  const isStop = (token?: Token) => token?.role === 'stop';
  // Stops in a row are already one token, so one at each end is all there is to drop.
  return tokens.slice(Number(isStop(tokens[0])), isStop(tokens.at(-1)) ? -1 : undefined);
}
