import { fold } from '../../quantities/written.ts';

/** Slips and endings matter little in a `stem`. */
export type Word = { text: string; stem: string; start: number; end: number };

const STEM_LENGTH = 5;
export const stemOf = (word: string) =>
  fold(word)
    .replace(/(?<=\p{L}{3})(?:e?[ns]|e)$/u, '')
    .slice(0, STEM_LENGTH);

/** Signs are words too. */
export const wordsIn = (text: string): Word[] =>
  Array.from(text.matchAll(/\p{L}+(?:[\d₀-₉]+\p{L}*)*|[-+−*×·÷:<>≤≥=]/gu), ({ 0: word, index }) => ({
    text: word,
    stem: stemOf(word),
    start: index,
    end: index + word.length,
  }));
