import type { Language } from '../../language/languages/language.ts';
import { contentWords, fold, wordsOf } from '../../language/words.ts';

const SHORTEST_STEM = 4;
/** Two words whose starts agree this far look akin to whoever guesses: "sucrase" and "sucrose". */
const SHARED_START = 0.55;

/** "Anti-inflammatory" isn't akin to "antiviral". */
const PREFIX = /^(?:anti|auto|extra|hyper|inter|intra|macro|micro|mono|multi|poly|post|semi|super)$/;

/** "Flächen" of "Flächenertrag", which "Verkaufsfläche" has as well */
const SHARED_PART = 6;
const SHORTEST_COMPOUND = 10;
const firstNounOf = (compound: string) => compound.slice(0, SHARED_PART).replace(/e$/, '');
const shareNoun = (one: string, other: string) =>
  Math.min(one.length, other.length) >= SHORTEST_COMPOUND &&
  (one.includes(firstNounOf(other)) || other.includes(firstNounOf(one)));

/** "Decolonisation" is akin to "colonies". */
const ADDED = /^(?:anti|de|des|dis|non|re|un)(?=\p{L}{5})/u;
const SHORTEST_ROOT = 5;

function lookAkin(one: string, other: string) {
  const [short, long] = one.length < other.length ? [one, other] : [other, one];
  if (short.length < SHORTEST_STEM || PREFIX.test(short)) return short === long;
  const start = short.slice(0, Math.max(SHORTEST_STEM, Math.ceil(short.length * SHARED_START)));
  if (short.length >= SHORTEST_ROOT && long.replace(ADDED, '').startsWith(short.slice(0, SHORTEST_ROOT))) return true;
  return long.startsWith(start) || long.includes(start.length > SHORTEST_STEM ? start : short);
}

const INITIALS = /(?<!\p{L})\p{Lu}{2,}(?=s?(?!\p{L}))/u;

/** "VAT" is told by "value-added tax on food". */
function isSpelt(text: string, name: string, smallWords: ReadonlySet<string>) {
  const [letters = ''] = INITIALS.exec(name) ?? [];
  const words = wordsOf(text).filter((word) => !smallWords.has(fold(word)));
  const initials = words.map((word) => fold(word).charAt(0)).join('');
  return letters !== '' && initials.startsWith(letters.toLowerCase());
}

const DENIES = /(?<!\p{L})(?:not|no|without|nicht|keine?[mnrs]?|ohne|pas|sans|sin)(?!\p{L})/iu;
const IS_DENIED = /(?<!\p{L})(?:non|nicht)-?(?=\p{L}{4})/iu;

/** "Nonmetal" for what does not conduct */
const isDenial = (text: string, name: string) => DENIES.test(text) && IS_DENIED.test(name);

const SPELT = '(initials)';
const DENIED = '(not)';

/** The question's words that an option repeats, and other ways to tell it. If the right one alone does, it is told by that. */
export function echoesIn(question: string, { smallWords, capitals }: Language) {
  const asked = [...new Set(contentWords(question, smallWords))];
  return (option: string) => {
    const words = contentWords(option, smallWords);
    const areAkin = (one: string, other: string) =>
      lookAkin(one, other) || (capitals === 'nouns' && shareNoun(one, other));
    const echoes = new Set(asked.filter((each) => words.some((word) => areAkin(each, word))));
    if (isSpelt(question, option, smallWords) || isSpelt(option, question, smallWords)) echoes.add(SPELT);
    if (isDenial(question, option) || isDenial(option, question)) echoes.add(DENIED);
    return echoes;
  };
}
