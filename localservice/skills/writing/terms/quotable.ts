// Tells which sentences a card can quote.
import type { Language } from '../../../ground/language/languages/language.ts';
import { tokensOf } from '../../../ground/language/tokens.ts';
import type { Sentence } from '../page/page.ts';

const FEWEST_WORDS = 3;
const MOST_WORDS = 50;

/** Whether brackets and quotes that were opened are closed. */
export const isWhole = (text: string) =>
  (text.match(/[(（]/g)?.length ?? 0) === (text.match(/[)）]/g)?.length ?? 0) &&
  (text.match(/["“”„«»]/g)?.length ?? 0) % 2 === 0;

/** A sentence that a card can quote: whole, no question, and about more than its own page. */
export function isQuotable(sentence: Sentence, language: Language, mostWords = MOST_WORDS) {
  const { text, pair, isRow } = sentence;
  // Its words are read only if they matter, since that takes long.
  if (pair || isRow || !/[.。!۔።।។][”"»)]?$/.test(text) || !/^[\p{Lu}\p{Lo}\p{N}"“„«]/u.test(text)) return false;
  const { tokens } = sentence;
  const { labels } = language.phrasing;
  return (
    tokens.length >= FEWEST_WORDS &&
    tokens.length <= mostWords &&
    // "Calculate the …", but "Due to the …"
    (!labels.has(tokens[0]!.low) || text[tokens[0]!.end] === ',' || /verb|preposition/.test(tokens[1]!.kind)) &&
    (tokens.some(({ kind }) => kind === 'verb') || !/en|de|fr|es/.test(language.code ?? '')) &&
    // A stop or a "!" within a word is damage.
    !/\p{Ll}[!.]\p{Ll}/u.test(text) &&
    isWhole(text)
  );
}

/** Whether it ends before it has said all: "…, and the", "González, Bravo," */
export function breaksOff(text: string, language: Language) {
  const last = tokensOf(text, language).at(-1);
  // The word “as” may be what is meant.
  const isOpen = last?.end === text.length && /article|joining/.test(last.kind);
  return isOpen || /[,;–-]$/.test(text);
}
