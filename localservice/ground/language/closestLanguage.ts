// Tells languages apart by the words that people use most, also neighbours such as Czech and Slovak.
import { frequentWords } from './commonWords.ts';
import { KNOWN, ownWords } from './languages/known.ts';
import { NEIGHBOURS } from './languages/neighbours.ts';
import { fold, wordList } from './words.ts';

/** Those that only words tell apart. */
const ALIKE = [...KNOWN.filter(({ capitals }) => capitals), ...NEIGHBOURS.filter(({ script }) => !script)];

/** More of each list would tell no more. */
const WORDS_OF_LIST = 1000;
const RANK_OF_OTHERS = 6000;
/** The first few are about as frequent. */
const RANK_OF_FIRST = 5;

/** For each word, in which languages it is likelier than a rare one, and by how much. */
let likelihoods: Map<string, { language: number; gain: number }[]> | undefined;

function readLists() {
  const gains: typeof likelihoods = new Map();
  for (const [language, { commonWords = '' }] of ALIKE.entries())
    for (const [rank, word] of frequentWords(commonWords, WORDS_OF_LIST).entries()) {
      const own = { language, gain: Math.log(RANK_OF_OTHERS / (rank + RANK_OF_FIRST)) };
      gains.set(word, [...(gains.get(word) ?? []), own]);
    }
  return gains;
}

const WORDS_TO_READ = 300;
/** Of the different words. In a language without a list, a few that look familiar come again and again. */
const LEAST_SHARE = 0.12;
const LEAST_LEAD = 5;

function closestByList(words: string[]) {
  const known = (likelihoods ??= readLists());
  const gains = ALIKE.map(() => 0);
  for (const word of words) for (const { language, gain } of known.get(word) ?? []) gains[language]! += gain;
  const [best = 0, next = 0] = gains.toSorted((one, other) => other - one);
  const closest = gains.indexOf(best);
  const different = [...new Set(words)];
  const own = different.filter((word) => known.get(word)?.some(({ language }) => language === closest));
  return own.length > LEAST_SHARE * different.length && best - next > LEAST_LEAD ? ALIKE[closest] : undefined;
}

/** The code of the language that the words are in. Nothing if that isn't sure. */
export function closestLanguage(text: string) {
  const all =
    text
      .normalize()
      .toLowerCase()
      .match(/[\p{L}\p{M}]+/gu) ?? [];
  const step = Math.ceil(all.length / WORDS_TO_READ);
  const words = all.filter((_, at) => at % step === 0);
  const areMostly = (script: RegExp) => words.filter((word) => script.test(word)).length > words.length / 2;
  const { code, apart } = NEIGHBOURS.find(({ script }) => script && areMostly(script)) ?? closestByList(words) ?? {};
  const count = (known: ReadonlySet<string>) => all.filter((word) => known.has(word)).length;
  return apart && count(wordList(apart.others)) > count(wordList(apart.own)) ? undefined : code;
}

const SMALL_WORDS = 150;

/** The words that say least, of a language whose grammar isn't known here. */
export function everydayWords(code: string): ReadonlySet<string> {
  const { commonWords } = ownWords(code);
  return new Set(commonWords ? frequentWords(commonWords, SMALL_WORDS).map(fold) : []);
}
