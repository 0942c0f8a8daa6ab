import { isUnspaced } from '../../../ground/language/words.ts';

/** A term at its place in a sentence. */
export type Mention = { before: string; term: string; after: string };

const isLetter = (sign: string) => /[\p{L}\p{M}\p{N}-]/u.test(sign) && !isUnspaced(sign);

/** Where the term first stands as words of its own, in any case. */
export function mentionOf(term: string, text: string): Mention | undefined {
  const [lowerText, lowerTerm] = [text.toLowerCase(), term.toLowerCase()];
  const [haystack, needle] = lowerText.length === text.length ? [lowerText, lowerTerm] : [text, term];
  // Korean writes its particles directly after the noun.
  const mayRunOn = /\p{sc=Hangul}$/u.test(term);
  for (let start = haystack.indexOf(needle); start >= 0 && needle; start = haystack.indexOf(needle, start + 1)) {
    const end = start + needle.length;
    const standsFree = !isLetter(text.charAt(start - 1)) && (mayRunOn || !isLetter(text.charAt(end)));
    if (standsFree || isUnspaced(term)) {
      return { before: text.slice(0, start), term: text.slice(start, end), after: text.slice(end) };
    }
  }
  return undefined;
}
