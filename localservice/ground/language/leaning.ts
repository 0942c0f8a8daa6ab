import { ownWords } from './languages/known.ts';
import { wordList } from './words.ts';

/** "Komórka to …", "Клетка — это …": behind a subject, this is but a verb. "Jest to …" has none. */
const SAYS_WHAT_IT_IS = /^(?:to|это|це)$/;
const SHORTEST_SUBJECT = 5;

/** Subjects stand within the first few words. */
const WORDS_TO_READ = 3;

/** Whether a sentence in that language seems to need the one before it. */
export function opensLeaning(text: string, code: string) {
  const { leaning = '', leaningOpener } = ownWords(code);
  const known = wordList(leaning);
  const words = text.toLowerCase().match(/[\p{L}\p{M}]+/gu) ?? [];
  const leans = (word: string, at: number) =>
    known.has(word) && !(SAYS_WHAT_IT_IS.test(word) && (words[at - 1]?.length ?? 0) >= SHORTEST_SUBJECT);
  return leaningOpener?.test(text) === true || words.slice(0, WORDS_TO_READ).some(leans);
}
