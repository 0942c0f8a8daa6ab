import { APP_LOCALES } from '../../../src/contract/locales.ts';

/** How likely some speech is in a language, which has the engine's code. */
export type LanguageShare = { lang: string; prob: number };

/** The engine knows no regions, and Filipino by another name. */
export const spokenCodeOf = (locale: string) => (locale === 'fil' ? 'tl' : locale.split('-')[0]!.toLowerCase());

/** How much likelier a language is for being the student's, or one that students of this app have. */
const [STUDENTS_OWN, USUAL] = [30, 10];
/** A piece that quotes another language mustn't rule out what all others say. */
const LEAST = 0.03;

/** Music, with which a lecture may begin, sounds a little like many languages. */
export const isClear = (shares: LanguageShare[]) => shares.some(({ prob }) => prob > 0.5);

/** The language of a recording, by what several of its pieces sound like. A short one alone may sound Latin. */
export function likeliestLanguage(heard: LanguageShare[][], ofStudent: string) {
  const pieces = heard.some(isClear) ? heard.filter(isClear) : heard;
  const usual = new Set(APP_LOCALES.map(spokenCodeOf));
  const expectation = (code: string) => (code === spokenCodeOf(ofStudent) ? STUDENTS_OWN : usual.has(code) ? USUAL : 1);
  const codes = new Set(pieces.flatMap((shares) => shares.map(({ lang }) => lang)));
  const weightOf = (code: string) =>
    pieces
      .map((shares) => shares.find(({ lang }) => lang === code)?.prob ?? 0)
      .reduce((sum, share) => sum + Math.log(Math.max(share, LEAST)), Math.log(expectation(code)));
  return [...codes].sort((one, other) => weightOf(other) - weightOf(one))[0];
}
