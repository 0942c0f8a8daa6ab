// How close the pieces of a text are to what somebody asks.
import { rankOf } from '../../writing/text/commonWords.ts';
import { ENGLISH, type Language } from '../../writing/text/languages.ts';
import { contentOf, tally, wordsOf } from '../../writing/text/words.ts';

/** What somebody asks for. The scene is what was spoken of before. */
export type Search = { words: string; scene?: string };

export type Piece = { text: string; words: Map<string, number>; length: number };

/** "Give me an example" goes on with what was spoken of, and so may "How is it measured?". */
const sceneCounts = (ownWords: number) => [1, 0.6][ownWords] ?? 0.3;
/** Words that come before this one in a list of the most frequent ones are used in any question, and say little. */
const EVERYDAY = 5000;
const EVERYDAY_COUNTS = 0.2;
/** A term is explained where its writer sets it bold. */
const BOLD_COUNTS = 3;
/** How soon further uses of a word add little, and how much a long piece is held to have them by chance (BM25). */
const SATURATION = 1.2;
const LENGTH_COUNTS = 0.75;
/** The share of a question's words, weighed by their rarity, that pieces on its subject hold. */
const ON_THE_SUBJECT = 0.5;

/** "Isotop" and "Isotopen" begin alike. */
const STEM_LETTERS = 6;

const stemsOf = (words: string[], language: Language) =>
  contentOf(words, language.smallWords).map((stem) => (language === ENGLISH ? stem : stem.slice(0, STEM_LETTERS)));

export function pieceOf(text: string, language: Language): Piece {
  const words = stemsOf(wordsOf(text), language);
  const uses = tally(words);
  for (const [, term = ''] of text.matchAll(/\*\*(.+?)\*\*/g)) {
    for (const word of stemsOf(wordsOf(term), language)) uses.set(word, (uses.get(word) ?? 0) + BOLD_COUNTS - 1);
  }
  return { text, words: uses, length: words.length };
}

/** `all` tells how rare a word is in this text. */
export function closenessTo({ words, scene = '' }: Search, all: Piece[], language: Language) {
  const uses = tally(all.flatMap((piece) => [...piece.words.keys()]));
  const averageLength = all.reduce((sum, { length }) => sum + length, 0) / all.length;
  const rarity = (word: string) => Math.log(1 + all.length / (uses.get(word) ?? 1));
  /** Each of its words with whether it is an everyday one. */
  const told = (said: string) =>
    wordsOf(said).flatMap((word) => {
      const isEveryday = (rankOf(word, language) ?? Infinity) < EVERYDAY;
      return stemsOf([word], language).map((stem) => ({ stem, isEveryday }));
    });

  const asked = told(words);
  const telling = asked.filter(({ isEveryday }) => !isEveryday);
  // "Explain it to me like I'm 12" says nothing of the subject.
  const onSubject = telling.length > 0 ? telling : asked.filter(({ stem }) => uses.has(stem));
  const subject = [...new Set(onSubject.map(({ stem }) => stem))];

  const worth = new Map<string, number>();
  for (const { stem, isEveryday } of told(scene))
    worth.set(stem, rarity(stem) * sceneCounts(telling.length) * (isEveryday ? EVERYDAY_COUNTS : 1));
  for (const { stem } of asked) worth.set(stem, rarity(stem) * EVERYDAY_COUNTS);
  for (const stem of subject) worth.set(stem, rarity(stem));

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
      const weigh = (stems: string[]) => stems.reduce((sum, stem) => sum + rarity(stem), 0);
      const held = subject.filter((stem) => pieces.some((piece) => piece.words.has(stem)));
      return weigh(held) >= ON_THE_SUBJECT * weigh(subject);
    },
  };
}
