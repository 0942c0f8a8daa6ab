import { rankOf } from '../../language/commonWords.ts';
import type { Language } from '../../language/languages/language.ts';
import { peopleIn } from '../../language/tagger.ts';
import { baseForm, fold, isAdverb, isUnspaced, wordSet, wordsOf } from '../../language/words.ts';
import type { Sentence } from '../text/outline.ts';
import { isOrdinal } from '../text/placesInRow.ts';

/** A term at its place in a sentence. */
export type Mention = { before: string; term: string; after: string };

/** Finds words that are worth asking for. Others of their kind in the text make good wrong answers. */
export type Finder = { mentionsIn: (text: string) => Mention[]; kinOf?: (term: string) => string[] };

/** The same for "Cell", "cells" and "the cell". */
export const termKey = (term: string) =>
  wordsOf(term.replace(/^(?:an?|the) | \(.*\)$/gi, ''))
    .map(baseForm)
    .join(' ') || term;

/** The same for "Kartoffel" and "Kartoffeln" too, and for "acción" and "acciones". */
export const formKey = (term: string) => termKey(term).replace(/(?<=\p{L}{4})(?:ne|(?<=\p{L}{5})(?:e[nrs]?|n))$/u, '');

const isLetter = (sign: string) => /[\p{L}\p{M}\p{N}-]/u.test(sign) && !isUnspaced(sign);

/** Where the term first stands as words of its own, in any case. */
export function mentionOf(term: string, text: string): Mention | undefined {
  const [lowerText, lowerTerm] = [text.toLowerCase(), term.toLowerCase()];
  const [haystack, needle] = lowerText.length === text.length ? [lowerText, lowerTerm] : [text, term];
  // Korean writes its particles directly after the noun.
  const mayRunOn = /\p{sc=Hangul}$/u.test(term);
  for (let start = haystack.indexOf(needle); start >= 0 && needle; start = haystack.indexOf(needle, start + 1)) {
    const end = start + needle.length;
    const standsFree = !isLetter(text.charAt(start - 1)) && (mayRunOn || !isLetter(text.charAt(end)));
    if (standsFree || isUnspaced(term)) {
      return { before: text.slice(0, start), term: text.slice(start, end), after: text.slice(end) };
    }
  }
  return undefined;
}

const AND = '(?:and|or|und|oder|sowie|et|ou|y|e|ed|o|u)';
const ENDS_LIST = new RegExp(` ${AND} (?:the |an? )?$`);
const OPENS_LIST = new RegExp(`^,? ${AND} (?:the |an? )?\\S+(?:$|[.,;])|^(?:, [^\\s,]+){1,5},? ${AND} `);

/** One thing of a list is anyone's guess. */
export const isListed = ({ before, after }: Mention) =>
  ENDS_LIST.test(before) || OPENS_LIST.test(after) || (before.endsWith(', ') && after.startsWith(','));

const JOINING_WORDS = wordSet('of de du des del la las los di da von van for in en to con');
const STRESS_WORDS = wordSet(`never always not none note important warning caution tip example examples definition
  summary figure table chapter step yes first second third last next new good bad large small true false`);

const MAX_TERM_WORDS = 5;
/** "Déclaration des droits de l'homme" */
const MAX_WORDS = 7;

/** Whether these words can name a thing, rather than stress a "not" or open a clause. */
export function isTerm(text: string, { smallWords }: Language) {
  const words = wordsOf(text).map(fold);
  const isLong = words.length > MAX_WORDS || words.filter((word) => !smallWords.has(word)).length > MAX_TERM_WORDS;
  if (text.length < 2 || text.length > 60 || isLong) return false;
  if (
    !/\p{L}{2}|\p{sc=Han}/u.test(text) ||
    /[^\p{L}\p{M}\p{N} '’.・/+–-]|(?<!(?:^| )\p{Lu})\. |^[/.-]|-$| \p{Ll}$/u.test(text)
  )
    return false;
  if (isUnspaced(text)) return true;
  const isSmall = (word: string, index: number) =>
    smallWords.has(word) &&
    !(
      index > 0 &&
      (index < words.length - 1
        ? JOINING_WORDS.has(word) || word === 'the'
        : /\p{Lu}$/u.test(text) && word.length === 1)
    );
  const spaced = fold(text).split(' ');
  const isStress = (word: string) => STRESS_WORDS.has(word) || isOrdinal(word) || isAdverb(word) || /^\d+$/.test(word);
  return !spaced.some(isSmall) && !words.every(isStress);
}

/** A bold passage without the article, quotes and stops that were set bold with it. */
export const bareTerm = (bold: string) =>
  bold.replace(/^["“„«「 ]+|["”“»」.,:; ]+$| \(.*\)$/g, '').replace(/^(?:an?|the) |^l['’](?=\p{L})/iu, '');

/** The positions of the sentences that use each term. One pass over the text, however many terms there are. */
export function findUses(terms: string[], sentences: Sentence[]) {
  const uses = new Map(terms.map((term): [string, number[]] => [termKey(term), []]));
  const firstWords = new Set(Array.from(uses.keys(), (key) => key.split(' ')[0]));
  for (const sentence of sentences) {
    const words = sentence.words.map(baseForm);
    for (const [start, word] of words.entries()) {
      if (!firstWords.has(word)) continue;
      for (let end = start + 1; end <= Math.min(words.length, start + MAX_WORDS); end++) {
        uses.get(words.slice(start, end).join(' '))?.push(sentence.position);
      }
    }
  }
  return (term: string) => uses.get(termKey(term)) ?? [];
}

const CAPITALISED = '\\p{Lu}[\\p{L}]+(?:-\\p{L}+)*';
const INITIAL = '\\p{Lu}\\. ';
const NAME = new RegExp(
  `(?<![\\p{L}\\d'’-])(?:${INITIAL}){0,2}${CAPITALISED}(?: (?:(?:of|of the|de|von|van|da) |(?:${INITIAL}){1,2})?${CAPITALISED}| [IVX]\\b)*(?![\\p{L}\\d])`,
  'gu',
);

/** "Weimarer" is of a place, while the everyday "Zimmer" and "Kaiser" are nouns. */
const isOfPlace = (word: string) =>
  /(?:ig|isch|lich)er$/.test(word) || rankOf(word, { commonWords: 'german' }) === undefined;

/** "Weimarer Republik" and "im Kalten Krieg" have names, and so has "Otto Hahn", but not "die Tiere Fettreserven". */
const isGermanName = (run: string, before: string) =>
  (before !== '' && /^\p{L}+er \p{L}+$/u.test(run) && isOfPlace(run.split(' ')[0] ?? '')) ||
  (/(?:^| )(?:am|das|de[mnrs]|im|vom|zum) $/i.test(before) && /^\p{L}+en? \p{L}+$/u.test(run)) ||
  (!/^\p{Ll}*\p{Lu}\p{L}+en /u.test(run) && peopleIn(run)[0] === run);

/** Runs of capitalised words. The one that opens the sentence counts only if it is longer than a word. */
export function namesIn(text: string, language: Language) {
  if (!language.capitals) return [];
  return Array.from(text.matchAll(NAME))
    .flatMap(({ 0: run, index }) => {
      if (language.capitals === 'nouns') return isGermanName(run, text.slice(0, index)) ? run : [];
      if (index > 0) return run;
      const [first = '', ...rest] = run.split(' ');
      if (language.smallWords.has(fold(first)) || /^(?:Unlike|Like|Despite)$/.test(first)) return rest.join(' ');
      return rest.length > 0 ? run : [];
    })
    .filter((name) => isTerm(name, language));
}
