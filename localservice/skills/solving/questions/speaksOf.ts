import { GERMAN } from '../../../ground/language/languages/german.ts';
import { withWholeVerbs } from '../../../ground/language/separableVerbs.ts';
import { fold } from '../../../ground/language/words.ts';

/** Their forms have little in common. */
const HAVE = /^(?:have|had|hat|hatte|haben|habe|tiene|tenia|tuviera|tuviese|avait)$/;
const wordsIn = (text: string) => (fold(text).match(/\p{L}+/gu) ?? []).map((word) => (HAVE.test(word) ? 'has' : word));

const isSameWord = (a: string, b: string) =>
  a === b ||
  (Math.min(a.length, b.length) > 2 && (a.startsWith(b) || b.startsWith(a)) && Math.abs(a.length - b.length) < 3);

/** Whether a text speaks of all those things. */
export function speaksOf(text: string, things: string) {
  // "Kommt um 10:40 an" speaks of what "ankommt".
  const known = [...wordsIn(text), ...withWholeVerbs(text.match(/\p{L}+/gu) ?? [], GERMAN).map(fold)];
  const isPlain = !/[^\p{L}\s'’.,-]|^\p{L}$/u.test(things);
  return isPlain && wordsIn(things).every((word) => known.some((other) => isSameWord(word, other)));
}
