// Tells which sentences a card can quote.
import { chiefVerb, endFrom } from '../../language/clauses.ts';
import type { Language } from '../../language/languages/language.ts';
import type { Token } from '../../language/tokens.ts';
import type { Sentence } from '../page/page.ts';
import { isHeadless } from './leaning.ts';

const FEWEST_WORDS = 3;
const MOST_WORDS = 50;
/** From here on, a sentence is quoted without its last clauses, if it can be. */
const LONG = 40;

/** Whether brackets and quotes that were opened are closed. */
export const isWhole = (text: string) =>
  (text.match(/[(（]/g)?.length ?? 0) === (text.match(/[)）]/g)?.length ?? 0) &&
  (text.match(/["“”„«»]/g)?.length ?? 0) % 2 === 0;

/** A sentence that a card can quote: whole, no question, and about more than its own page. */
export function isQuotable(sentence: Sentence, language: Language) {
  const { text, pair, isRow } = sentence;
  // Its words are read only if they matter, since that takes long.
  if (pair || isRow || !/[.。!۔።।។][”"»)]?$/.test(text) || !/^[\p{Lu}\p{Lo}\p{N}"“„«]/u.test(text)) return false;
  const { tokens } = sentence;
  const { labels } = language.phrasing;
  return (
    tokens.length >= FEWEST_WORDS &&
    tokens.length <= MOST_WORDS &&
    // "Calculate the …", but "Due to the …"
    (!labels.has(tokens[0]!.low) || text[tokens[0]!.end] === ',' || /verb|preposition/.test(tokens[1]!.kind)) &&
    (tokens.some(({ kind }) => kind === 'verb') || !/en|de|fr|es/.test(language.code ?? '')) &&
    // A stop or a "!" within a word is damage.
    !/\p{Ll}[!.]\p{Ll}/u.test(text) &&
    isWhole(text)
  );
}

/** Whether it ends before it has said all: "…, and the", "González, Bravo," */
export function breaksOff(text: string, tokens: Token[]) {
  const last = tokens.at(-1);
  // The word “as” may be what is meant.
  const isOpen = last?.end === text.length && /article|joining/.test(last.kind);
  return isOpen || /[,;–-]$/.test(text);
}

/** Each is asked for many of its words. */
const shortened = new WeakMap<Sentence, Sentence>();

/** A long sentence as a card quotes it: without its last clauses. */
export function inBrief(sentence: Sentence, language: Language): Sentence {
  // Most are seen to be short without reading their words.
  if (sentence.text.length < LONG * 4 || sentence.tokens.length <= LONG) return sentence;
  const known = shortened.get(sentence);
  if (known) return known;
  const brief = withoutLastClauses(sentence, language);
  shortened.set(sentence, brief);
  return brief;
}

/** "…, while in the sea, it is deep": behind its last comma, a clause has only begun. */
function withoutBegun({ text, tokens }: Sentence, count: number) {
  const last = tokens.findLastIndex(({ end }, at) => at < count - 1 && text[end] === ',') + 1;
  const opened = tokens.slice(last, count);
  const isBegun =
    opened.slice(0, 2).some(({ kind }) => kind === 'joining') && !opened.some(({ kind }) => kind === 'verb');
  return isBegun && text[tokens[count - 1]!.end] === ',' ? last : count;
}

function withoutLastClauses(sentence: Sentence, language: Language): Sentence {
  const { text, tokens } = sentence;
  const verb = chiefVerb(sentence, language, isHeadless(sentence));
  let count = 0;
  for (let at = verb ? verb.to + 1 : LONG; at < LONG; at = count + 1) {
    const end = endFrom(sentence, at, language) + 1;
    if (end > LONG) break;
    count = end;
  }
  count = withoutBegun(sentence, count);
  const kept = text.slice(0, tokens[count - 1]?.end);
  return count && isWhole(kept) && !breaksOff(kept, tokens.slice(0, count))
    ? { ...sentence, text: `${kept}.`, tokens: tokens.slice(0, count) }
    : sentence;
}
