import { rankOf } from '../../ground/language/commonWords.ts';
import { tally, wordsOf } from '../../ground/language/words.ts';
import type { Digest } from '../writing/digest.ts';
import type { Sentence } from '../writing/page/page.ts';

/** Nearly every talk has the first words of its language. The next tell of a subject only where the text comes back to them. */
const [IN_ANY_TALK, USUAL] = [500, 1250];

const partsOf = (text: string) => wordsOf(text).flatMap((word) => word.split(/['’]/));
/** Without its endings */
const stemOf = (word: string) => word.slice(0, 5);

/** Finds what a lecturer says to those in the room, such as "Let's get started." */
export function findSmallTalk({ sentences, language }: Digest) {
  const uses = tally(sentences.flatMap(({ text }) => [...new Set(partsOf(text).map(stemOf))]));
  return ({ text }: Sentence) =>
    language.commonWords !== undefined &&
    !/\d/.test(text) &&
    partsOf(text).every((word) => {
      const rank = rankOf(word, language) ?? Infinity;
      return rank < IN_ANY_TALK || (rank < USUAL && uses.get(stemOf(word)) === 1);
    });
}
