import { remembering } from './remembering.ts';

const UNSPACED_SCRIPT = /[\p{sc=Han}\p{sc=Hiragana}\p{sc=Katakana}\p{sc=Thai}\p{sc=Lao}\p{sc=Khmer}\p{sc=Myanmar}]/u;
// The segmenter slows down with the length of its input, so it only ever sees short runs.
const RUN_OF_LETTERS = /[\p{L}\p{M}\p{N}]{1,200}(?:['’]\p{L}{1,2}(?!\p{L}))?/gu;
const DICTIONARY_WORDS = new Intl.Segmenter('en', { granularity: 'word' });
const segmentsOf = remembering((run) => Array.from(DICTIONARY_WORDS.segment(run), ({ segment }) => segment), 20_000);

/** Whether the text has letters of a script that puts no blanks between words. */
export const isUnspaced = (text: string) => UNSPACED_SCRIPT.test(text);

/** Without accents and vowel signs. */
export const withoutAccents = (text: string) =>
  text
    .normalize('NFKD')
    .replace(/[\u0300-\u036f]|[\u064b-\u065f]/g, '')
    .replaceAll('’', "'")
    .normalize();

/** Without case, accents and vowel signs, so that two spellings of one word compare as equal. */
export const fold = (text: string) => (/^[ -~]*$/.test(text) ? text : withoutAccents(text)).toLowerCase();

export function wordsOf(text: string): string[] {
  const runs = text.match(RUN_OF_LETTERS) ?? [];
  if (!isUnspaced(text)) return runs;
  return runs.flatMap(segmentsOf);
}

export const wordSet = (words: string): ReadonlySet<string> => new Set(fold(words).split(/\s+/));

/** As they are written, for words that only an accent tells apart: "e" and "è". */
export const wordList = (words: string): ReadonlySet<string> => new Set(words.split(/\s+/));

export const ENGLISH_SMALL_WORDS =
  wordSet(`a about above after all also although always an and another any are as at be because
  been before being below between both but by can could did do does during each either even every few for from had has have
  he her here him himself herself themselves his how however i if in into is it it's its itself just many may me might more most much must my
  neither never no nor not now of often on once one only or other others our out over own per perhaps same several shall she should since
  so some sometimes still such than that the their them then there therefore these they this those though through thus to too
  under unless until up upon us usually very was we were what when where whether which while who whom whose why will
  with within without would yet you your`);

/** The word without its plural ending or Arabic article. */
export const baseForm = remembering(
  (word) =>
    fold(word)
      .replace(/^(?:[وبفك]?ال|لل)(?=.{3})|'s$/, '')
      .replace(/(?<=..)ies$/, 'y')
      .replace(/(?<=ss|x|[cs]h)es$|(?<=..[^sui])s$/, ''),
  20_000,
);

const stemOf = (word: string) =>
  baseForm(word)
    .replace(/(?<=..)ied$/, 'y')
    .replace(/(?<=.{3})(?:ing|ed|e)$/, '');

const isJapaneseParticle = (word: string) => /^\p{sc=Hiragana}{1,3}$/u.test(word);

/** The words that carry meaning, each in a form that its inflections share. For comparing, not for showing. */
export const contentOf = (words: string[], smallWords: ReadonlySet<string>) =>
  words.filter((word) => !smallWords.has(fold(word)) && !isJapaneseParticle(word)).map(stemOf);

export const contentWords = (text: string, smallWords = ENGLISH_SMALL_WORDS) => contentOf(wordsOf(text), smallWords);

/** "f(x) = 2x", "sin θ ≈ θ", but not "a cell" or "cost" */
const OPENS_FORMULA =
  /^(?:\p{Ll}(?=\s*[(=′²³₀-₉⁰-ⁿ+−×·/<>≤≥≈])|(?:sin|cos|tan|cot|ln|log|exp)(?=[\s(²⁻¹]+(?:\p{L}(?!\p{L})|\d)|\d|\p{sc=Greek}))/u;

/** "osmosis" becomes "Osmosis", while "mRNA", "p-value" and formulas stay as they are. */
export const capitalised = (text: string) =>
  /^\p{Ll}(?:-|\p{Ll}*\p{Lu})/u.test(text) || OPENS_FORMULA.test(text)
    ? text
    : text.replace(/^\p{Ll}(?<![α-ω])/u, (letter) => letter.toUpperCase());

export function tally<Key>(keys: Iterable<Key>) {
  const counts = new Map<Key, number>();
  for (const key of keys) counts.set(key, (counts.get(key) ?? 0) + 1);
  return counts;
}
