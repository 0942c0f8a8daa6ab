import { wordsOf } from '../text/words.ts';

/** What a meaning adds once it has said what its term is. */
const FURTHER =
  /(?:;|—|(?<!(?:^|[ .(])\p{L})\.(?= \p{Lu}))|, (?:such as|including|for example|e\.g\.|also (?:called|known as)|usually|often|z\. ?B\.|wie (?:etwa|zum Beispiel)|comme|par exemple|tels? que|como|por ejemplo) /gu;
const FEWEST_WORDS = 6;
const OPENS_BRACKET = /\([^)]*$/;

/** As much of a meaning as tells its term from others. */
export function gistOf(meaning: string) {
  const ends = Array.from(meaning.matchAll(FURTHER), ({ index }) => meaning.slice(0, index).trimEnd());
  return ends.find((start) => wordsOf(start).length >= FEWEST_WORDS && !OPENS_BRACKET.test(start)) ?? meaning;
}
