// Whether two names mean the same thing, and of whom a story tells.
import { isSameWord } from '../quantities/sameWord.ts';
import { fold } from '../quantities/written.ts';
import type { Token } from './tokens.ts';

/** The one with whom a story begins: "Tom" or "a farmer". */
export const subjectOf = (story: Token[]) =>
  story.slice(0, 2).find(({ role }, at) => role === 'thing' && (at === 0 || story[0]?.role === 'one'));

/** "Rolls" and "roll", but neither "box of rolls" nor "sweet rolls". */
export function isSameThing(a: Token, b: Token) {
  const [words, others] = [a, b].map(({ text }) => fold(text).split(' ')) as [string[], string[]];
  return words.length === others.length && words.every((word, at) => isSameWord(word, others[at]));
}
