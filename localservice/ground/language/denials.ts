import type { Language } from './languages/language.ts';
import { wordsIn, type Word } from './wordForms.ts';
import { withoutAccents } from './words.ts';

/** What a clause says, without the words that hold it together. "A nucleus" is no sentence, and claims nothing. */
export type Claim = { words: Word[]; isDenied: boolean; isSentence: boolean };

const ELIDED = /(?<!\p{L})(qu|\p{L})'(?=\p{L})/giu;
const CLAUSE_END =
  /[.,;:!?()–—\n]+|\b(?=(?:but|because|since|so|while|whereas|although|unless|aber|sondern|weil|denn|wahrend|obwohl|mais|car|parce|puisque|pero|sino|porque|aunque)\b)/i;

/** Also between two halves that are told of two things. */
export const HALF_END =
  /[.,;\n]+|\b(?:and|but|while|whereas|und|aber|wahrend|et|mais|tandis que|alors que|y|pero|mientras(?: que)?)\b/i;

/** "They aren't" becomes "they are not". */
export function withPlainDenials(text: string, { denials, nounFirst }: Language): string {
  const written = nounFirst ? withoutAccents(text).replace(ELIDED, '$1e ') : withoutAccents(text);
  return (denials?.spellings ?? []).reduce((meant, [spelling, other]) => meant.replace(spelling, other), written);
}

/** Nothing, if it isn't known how the language denies, or one of the denials takes back only a part: "nothing but grass". */
export function claimsIn(text: string, language: Language, end = CLAUSE_END): Claim[] | undefined {
  const { denials } = language;
  if (!denials) return undefined;
  const plain = withPlainDenials(text, language);
  if (denials.partly.test(plain)) return undefined;
  const hidden = [denials.words, denials.without, denials.claiming, denials.mere];
  return plain
    .split(end)
    .map((clause) => wordsIn(clause, language))
    .filter((words) => words.length > 0)
    .map((words) => {
      const denied = Number(words.some((word) => denials.words.has(word.text)));
      const without = words.filter((word) => denials.without.has(word.text)).length;
      return {
        words: words.filter((word) => !hidden.some((some) => some.has(word.text))),
        // Who can't live without water denies twice.
        isDenied: (denied + without) % 2 === 1,
        isSentence: words.some((word) => denials.claiming.has(word.text)),
      };
    });
}
