import { closestLanguage, everydayWords } from './closestLanguage.ts';
import { rankOf } from './commonWords.ts';
import { KNOWN } from './languages/known.ts';
import type { Language } from './languages/language.ts';
import { OTHER } from './languages/other.ts';
import { fold, wordsOf } from './words.ts';

const SAMPLE_LENGTH = 20_000;
const MIN_MARKER_SHARE = 0.02;
const MIN_SMALL_WORD_SHARE = 0.25;
const MIN_SHARE_IN_SENTENCE = 0.2;

/** "La" and "en" are French and Spanish, but "llegó" is not. */
const commonIn = (words: string[], language: Language) =>
  words.filter((word) => rankOf(word, language) !== undefined).length;

/** The language of a code such as "pt-BR". */
export const languageOfCode = (code: string) => KNOWN.find((language) => language.code === code.split('-')[0]) ?? OTHER;

/** A sheet of formulas or a list of words has no sentence. */
const MIN_COMMON_SHARE = 0.5;

function languageOfSheet(words: string[]) {
  const named = words.filter((word) => word.length > 2);
  const shares = KNOWN.filter(({ commonWords }) => commonWords).map((language) => {
    const common = named.filter((word) => rankOf(word, language) !== undefined);
    return { language, share: common.length / named.length };
  });
  const [best, next] = shares.sort((one, other) => other.share - one.share);
  const isClear = best && best.share >= MIN_COMMON_SHARE && best.share > (next?.share ?? 0) * 1.2;
  return isClear ? best.language : OTHER;
}

/** The languages, the one with most small words among these first. `alone` are those of no other. */
const bySmallWords = (words: string[]) =>
  KNOWN.map((language) => {
    const own = words.filter((word) => language.smallWords.has(word));
    const alone = own.filter((word) => KNOWN.filter(({ smallWords }) => smallWords.has(word)).length === 1);
    return { language, own, alone };
  }).sort(
    (one, other) =>
      other.own.length - one.own.length ||
      other.alone.length - one.alone.length ||
      commonIn(words, other.language) - commonIn(words, one.language),
  );

function likeliestOf(text: string): Language {
  const words = wordsOf(text.slice(0, SAMPLE_LENGTH)).map(fold);
  const [best] = KNOWN.map((language) => ({ language, hits: words.filter((word) => language.markers.has(word)) }))
    // One marker alone may be another language's word, such as the Dutch "of".
    .filter(({ hits }) => new Set(hits).size > 1 || hits[0] === 'the')
    .sort((a, b) => b.hits.length - a.hits.length);
  if (best && best.hits.length > words.length * MIN_MARKER_SHARE) return best.language;
  // A sentence or two may have a single marker or none. Their small words show whose they are.
  const [closest] = bySmallWords(words);
  if (closest && closest.own.length > words.length * MIN_SMALL_WORD_SHARE) return closest.language;
  return languageOfSheet(words);
}

/** The code of a language that is none of those that are known here. */
function strangerIn(text: string) {
  const code = closestLanguage(text.slice(0, SAMPLE_LENGTH));
  return code && languageOfCode(code) === OTHER ? code : undefined;
}

export function languageOf(text: string): Language {
  const likeliest = likeliestOf(text);
  return likeliest === OTHER || strangerIn(text) ? OTHER : likeliest;
}

/** The code of the text's language, also of one of which no more is known here. */
export const languageCodeOf = (text: string) => languageOf(text).code ?? strangerIn(text);

export function smallWordsIn(code: string) {
  const { smallWords } = languageOfCode(code);
  return smallWords.size > 0 ? smallWords : everydayWords(code);
}

/** For a question with its answer, which may hold no marker at all. The guess may be wrong. */
export function languageOfSentence(text: string): Language {
  const known = languageOf(text);
  if (known !== OTHER) return known;
  const words = wordsOf(text)
    .map(fold)
    .filter((word) => !/^\d+$/.test(word));
  const nearest = bySmallWords(words).find(({ own, alone }) => new Set(own).size > 1 || alone.length > 0);
  return nearest && nearest.own.length >= words.length * MIN_SHARE_IN_SENTENCE ? nearest.language : OTHER;
}
