import { createRequire } from 'node:module';
import { ENGLISH } from './languages/english.ts';
import type { Language, Numerals } from './languages/language.ts';
import { remembering } from './remembering.ts';
import { fold } from './words.ts';

type Speech = { toCardinal: (value: number) => string; toOrdinal: (value: number) => string };

const require = createRequire(import.meta.url);

type Names = { numbers: Map<string, number>; parts: Map<string, number>; thousands: RegExp; one: RegExp };

const key = (name: string) => fold(name).replace(/[\s-]/g, '');

/** "Fourteen hundred and ninety-two", "dix-sept cent quatre-vingt-neuf" and "nineteen fourteen" */
function yearsIn({ toCardinal }: Speech): [name: string, year: number][] {
  const two = key(toCardinal(2));
  return Array.from({ length: 1000 }, (_, index) => 1100 + index).flatMap((year) => {
    const [century, rest] = [key(toCardinal(Math.floor(year / 100))), year % 100];
    const inHundreds: [string, number] = [century + key(toCardinal(200 + rest)).slice(two.length), year];
    return rest < 10 ? [inHundreds] : [inHundreds, [century + key(toCardinal(rest)), year]];
  });
}

/** The last part of a number agrees with what is counted. */
const BESIDE_NOUN: [RegExp, string][] = [
  [/uno$/, 'un'],
  [/uno$/, 'una'],
  [/un$/, 'une'],
  [/um$/, 'uma'],
];

const namesOf = remembering((numerals: Numerals): Names => {
  const numbers = new Map<string, number>();
  const parts = new Map(Object.entries(numerals.parts).map(([name, whole]) => [key(name), whole]));
  const thousands = new Set<string>();
  for (const spoken of numerals.spoken) {
    const speech = require(`n2words/${spoken}`) as Speech;
    const { toCardinal, toOrdinal } = speech;
    const [one, two] = [1, 2].map((value) => key(toCardinal(value))) as [string, string];
    for (const [name, year] of yearsIn(speech)) numbers.set(name, year);
    for (let value = 0; value < 1000; value++) {
      const name = key(toCardinal(value));
      numbers.set(name, value);
      // "Trois cents", but "trois cent mille"
      if (value % 100 === 0) numbers.set(name.replace(/s$/, ''), value);
      if (value % 100 === 0) numbers.set(name.replace(new RegExp(`^${one.slice(0, 3)}s?(?=.)`), ''), value);
      // "Treinta y un", "vingt et une"
      if (value > 20) for (const [form, other] of BESIDE_NOUN) numbers.set(name.replace(form, other), value);
      if (value > 0 && value < 20) numbers.set(`${name}einhalb`, value + 0.5);
    }
    thousands.add(key(toCardinal(1000)).replace(new RegExp(`^${one.slice(0, 3)}[es]?`), ''));
    thousands.add(key(toCardinal(2000)).slice(two.length));
    // "A second" is none of two parts.
    for (let whole = 3; whole <= 20; whole++)
      for (const ending of numerals.partEndings) parts.set(key(toOrdinal(whole).replace(/[eo]$/, '') + ending), whole);
  }
  const thousand = new RegExp(`^(.*?)(?:${[...thousands].join('|')})(?:${numerals.and})?(.*)$`);
  return { numbers, parts, thousands: thousand, one: numerals.one };
}, 20);

function valueOf(name: string, { numbers, thousands, one }: Names) {
  const value = numbers.get(name);
  const [, count, rest] = (value === undefined && thousands.exec(name)) || [];
  if (count === undefined || rest === undefined) return value;
  const [many, few] = [count === '' || one.test(count) ? 1 : numbers.get(count), rest === '' ? 0 : numbers.get(rest)];
  return many !== undefined && few !== undefined && many < 1000 && few < 1000 ? 1000 * many + few : undefined;
}

const LONGEST = 8;
const WORD = /\p{L}[\p{L}\p{M}]*/gu;

/** Puts figures for the words at a place, if there are any, and tells how many words those are. */
type Reading = (words: string[]) => { figures: string; length: number } | undefined;

function replaceWords(text: string, read: Reading) {
  const words = [...text.matchAll(WORD)];
  let result = '';
  let end = 0;
  for (let index = 0; index < words.length;) {
    // Words of one number have nothing but a space or a hyphen between them.
    const gap = words
      .slice(index, index + LONGEST)
      .findIndex(
        (word, at, run) =>
          at > 0 && !/^[\s-]+$/.test(text.slice(run[at - 1]!.index + run[at - 1]![0].length, word.index)),
      );
    const run = words.slice(index, index + (gap < 0 ? LONGEST : gap));
    const found = read(run.map(([word]) => word));
    const last = run[(found?.length ?? 1) - 1]!;
    if (found) {
      result += text.slice(end, words[index]!.index) + found.figures;
      end = last.index + last[0].length;
    }
    index += found?.length ?? 1;
  }
  return result + text.slice(end);
}

const numeralsOf = ({ numerals = ENGLISH.numerals! }: Language) => numerals;

/** "One four nine two" */
function digitsIn(words: string[], { numbers }: Names) {
  const digits = words.map((word) => (key(word) === 'oh' ? 0 : numbers.get(key(word))));
  const end = digits.findIndex((digit) => digit === undefined || digit > 9);
  const length = end < 0 ? digits.length : end;
  return length > 2 ? { figures: digits.slice(0, length).join(''), length } : undefined;
}

function longestIn(words: string[], names: Names, isWanted = (_value: number) => true) {
  const digits = digitsIn(words, names);
  if (digits) return digits;
  for (let length = words.length; length > 0; length--) {
    const value = valueOf(key(words.slice(0, length).join('')), names);
    if (value !== undefined && isWanted(value)) return { figures: String(value), length };
  }
  return undefined;
}

/** "Two thousand" has become "2 1000". */
const inThousands = (text: string) => text.replace(/\b(\d{1,3}) 1000\b/g, '$1000');

/** "Forty-five minutes" are "45 minutes". "One" is a pronoun as well, and stays. */
export const withFigures = (text: string, language: Language) =>
  inThousands(replaceWords(text, (words) => longestIn(words, namesOf(numeralsOf(language)), (value) => value !== 1)));

/** Also "one", "three eighths" and "two and a half", as they are said in formulas. */
export function withAllFigures(text: string, language: Language) {
  const numerals = numeralsOf(language);
  const { one, and } = numerals;
  const names = namesOf(numerals);
  const { parts } = names;
  const isOne = (word: string) => one.test(fold(word));
  const whole = replaceWords(text, (words) => {
    const [first = '', second = ''] = words;
    const count = isOne(first) && parts.has(key(second)) ? { figures: '1', length: 1 } : longestIn(words, names);
    const part = parts.get(key(words[count?.length ?? 0] ?? ''));
    if (count && part) return { figures: `(${count.figures}/${part})`, length: count.length + 1 };
    // The third law isn't a third.
    const named = numerals.parts[key(first)];
    return count ?? (named ? { figures: `(1/${named})`, length: 1 } : undefined);
  });
  return inThousands(whole).replace(new RegExp(`(\\d+) (?:${and} )?\\(1/2\\)`, 'gi'), (_, figure: string) =>
    String(Number(figure) + 0.5),
  );
}
