// A question or a message with its amounts, formulas and words. What is spoken becomes figures and signs.
import type { Language } from '../../../language/languages/language.ts';
import { withAllFigures, withFigures } from '../../../language/numberWords.ts';
import { unitNamed } from '../../quantities/units.ts';
import { withPlainAmounts } from '../../questions/plainAmounts.ts';
import { amountsIn, type Amount } from './amounts.ts';
import type { Span } from './edit.ts';
import { wordsIn, type Word } from './words.ts';

type Formula = Span & { text: string };
export type Text = { text: string; amounts: Amount[]; words: Word[]; formulas: Formula[]; hasDecimalComma: boolean };

const FORMULA =
  /(?:(?<!\p{L})(?:[b-xz]|[ay](?= ?[-+=*²³^])|(?<=[-+=*·(] ?)[ay])(?!\p{L})|\d+(?:[.,]\d+)?|[-−+*·×÷:/=<>≤≥()²³⁴-⁹^]|(?<=\S) (?=\S))+/giu;

const formulasIn = (written: string): Formula[] =>
  Array.from(written.matchAll(FORMULA), ({ 0: found, index }) => {
    const start = index + (/^(?: |[ay] )*/.exec(found)?.[0].length ?? 0);
    const text = written.slice(start, index + found.length).trimEnd();
    return { text, start, end: start + text.length };
  }).filter(({ text }) => /\d[a-z]|[²³⁴-⁹^=<>≤≥]|[\da-z)] ?[-−+*·×÷:]| \//i.test(text) && /[\d²³=]/.test(text));

const textOf = (text: string, { code }: Language, known?: ReadonlySet<string>): Text => {
  const hasDecimalComma = code !== 'en';
  const amounts = amountsIn(text, hasDecimalComma, known);
  return { text, amounts, words: wordsIn(text), formulas: formulasIn(text), hasDecimalComma };
};

/** "An hour" */
const ONE = /(?<!\p{L})(?:an?|one|eine?[mnr]?|ne|une?|una) (?=(\p{L}+))/giu;

const plain = (text: string) => withPlainAmounts(text).replaceAll('−', '-');
const inFigures = (text: string, language: Language) =>
  withFigures(text, language).replace(ONE, (one, noun: string) => (unitNamed(noun) ? '1 ' : one));

/** As it stands, if its numbers in figures say something else. */
export function questionText(question: string, language: Language, isSame: (other: string) => boolean): Text {
  const ways = [inFigures(plain(question), language), plain(question)];
  return textOf(ways.find(isSame) ?? question, language);
}

const SPOKEN_TIMES: [words: RegExp, minutes: number][] = [
  [/(?<!\p{L})(?:quarter past|viertel nach) (\d+)|(\d+) ?(?:h|heures?)? (?:et|y) (?:quart|cuarto)(?!\p{L})/giu, 15],
  [/(?<!\p{L})half past (\d+)|(\d+) ?(?:h|heures?)? (?:et|y) (?:demie?|media)(?!\p{L})/giu, 30],
  [/(?<!\p{L})halb (\d+)/giu, -30],
  [/(?<!\p{L})(?:quarter to|viertel vor) (\d+)|(\d+) ?(?:h|heures?)? (?:moins le quart|menos cuarto)(?!\p{L})/giu, -15],
];

const withTimes = (text: string) =>
  SPOKEN_TIMES.reduce(
    (result, [words, minutes]) =>
      result.replace(words, (_, before?: string, after?: string) => {
        const hour = Number(before ?? after);
        return `${minutes < 0 ? hour - 1 : hour}:${(minutes + 60) % 60}`;
      }),
    text,
  );

const POWER = String.raw`(?<=\d|(?<!\p{L})[a-z]) (?:`;
const SIGNS: [words: RegExp, sign: string][] = [
  [/(?<!\p{L})(?:minus|moins|menos) (?=\d)/giu, '- '],
  [/(?<!\p{L})(?:plus|m[aá]s) (?=\d+[a-z](?!\p{L}))/giu, '+ '],
  [new RegExp(`${POWER}squared|al cuadrado|au carr[eé]|hoch 2|zum quadrat)(?!\\p{L})`, 'giu'), '²'],
  [new RegExp(`${POWER}cubed|al cubo|au cube|hoch 3)(?!\\p{L})`, 'giu'), '³'],
];

export function messageText(message: string, question: Text, language: Language): Text {
  const spoken = withAllFigures(plain(message), language);
  // "Two thirds", while "one" may be a pronoun.
  const parts = /\(\d+\/\d+\)/.test(spoken) ? spoken.replace(/\((\d+\/\d+)\)/g, '$1') : plain(message);
  const figures = inFigures(parts, language);
  const timed = question.amounts.some(({ kind }) => kind === 'pair') ? withTimes(figures) : figures;
  const signed = SIGNS.reduce((text, [words, sign]) => text.replace(words, sign), timed);
  return textOf(signed, language, new Set(question.amounts.map(({ kind }) => kind)));
}
