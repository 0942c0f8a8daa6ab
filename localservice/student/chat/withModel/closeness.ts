// How close the sentences of a text are to what somebody asks.
import { ENGLISH } from '../../../ground/language/languages/english.ts';
import type { Language } from '../../../ground/language/languages/language.ts';
import { contentOf, tally, wordsOf } from '../../../ground/language/words.ts';

/** What somebody asks for. The scene is what was spoken of before. */
export type Search = { words: string; scene?: string };

export type Piece = { text: string; words: Map<string, number>; length: number };

const SCENE_COUNTS = 0.3;
/** A term is explained where its writer sets it bold. */
const BOLD_COUNTS = 3;
/** How soon further uses of a word add little, and how much a long piece is held to have them by chance (BM25). */
const SATURATION = 1.2;
const LENGTH_COUNTS = 0.75;
/** The share of a question's words, weighed by their rarity, that pieces on its subject hold. */
const ON_THE_SUBJECT = 0.5;

/** "Isotop" and "Isotopen" begin alike. */
const STEM_LETTERS = 6;

const stemsOf = (text: string, language: Language) =>
  contentOf(wordsOf(text), language.smallWords).map((stem) =>
    language === ENGLISH ? stem : stem.slice(0, STEM_LETTERS),
  );

export function pieceOf(text: string, language: Language): Piece {
  const words = stemsOf(text, language);
  const uses = tally(words);
  for (const [, term = ''] of text.matchAll(/\*\*(.+?)\*\*/g)) {
    for (const word of stemsOf(term, language)) uses.set(word, (uses.get(word) ?? 0) + BOLD_COUNTS - 1);
  }
  return { text, words: uses, length: words.length };
}

/** `all` tells how rare a word is in this text. */
export function closenessTo({ words, scene = '' }: Search, all: Piece[], language: Language) {
  const uses = tally(all.flatMap((piece) => [...piece.words.keys()]));
  const averageLength = all.reduce((sum, { length }) => sum + length, 0) / all.length;
  const rarity = (word: string) => Math.log(1 + all.length / (uses.get(word) ?? 1));

  const asked = new Map(stemsOf(words, language).map((word) => [word, rarity(word)]));
  const worth = new Map([
    ...stemsOf(scene, language).map((word) => [word, SCENE_COUNTS * rarity(word)] as const),
    ...asked,
  ]);

  return {
    of({ words: held, length }: Piece) {
      const byChance = SATURATION * (1 - LENGTH_COUNTS + (LENGTH_COUNTS * length) / averageLength);
      const weights = [...worth].map(([word, value]) => {
        const times = held.get(word) ?? 0;
        return (value * times * (1 + SATURATION)) / (times + byChance);
      });
      return weights.reduce((sum, weight) => sum + weight, 0);
    },

    /** Whether these pieces are about what is asked, rather than merely the closest ones. */
    isSubjectOf(pieces: Piece[]) {
      const weigh = (wanted: [string, number][]) => wanted.reduce((sum, [, value]) => sum + value, 0);
      const held = [...asked].filter(([word]) => pieces.some((piece) => piece.words.has(word)));
      return weigh(held) >= ON_THE_SUBJECT * weigh([...asked]);
    },
  };
}
