import { fold, wordsOf } from '../../language/words.ts';
import { seal, unseal } from '../text/markup.ts';
import { OTHER_NAMES } from './sameThing.ts';

/** What follows once a meaning is told: a further sentence, or another name. */
const FURTHER = /;|(?<!(?:^|[ .(])\p{L})\.(?= \p{Lu})|, also (?:called|known as) /gu;
const FEWEST_WORDS = 6;
const OPENS_BRACKET = /\([^)]*$/;

/** As much of a meaning as tells its term from others. */
export function gistOf(text: string) {
  const meaning = text.replace(OTHER_NAMES, '');
  const ends = Array.from(meaning.matchAll(FURTHER), ({ index }) => meaning.slice(0, index).trimEnd());
  return ends.find((start) => wordsOf(start).length >= FEWEST_WORDS && !OPENS_BRACKET.test(start)) ?? meaning;
}

const SIGN = /^(\${0,2})((?:[\p{L}\p{N}\\ _^,*+-]|\{[^{}]*\}){1,40}?) ?= ?/u;

/** "$GDP_t=C+I+G$" without its sign, which spells "gross domestic product" */
export function withoutSign(meaning: string, term: string) {
  const [opening = '', fence = '', sign = ''] = SIGN.exec(unseal(meaning)) ?? [];
  if (!opening || fold(sign.trim()).charAt(0) !== fold(term).charAt(0)) return meaning;
  const asWritten = meaning.startsWith(opening) ? (text: string) => text : seal;
  return asWritten(fence) + meaning.slice(asWritten(opening).length);
}

/** "NEXT (near-end crosstalk)" is told by its bracket, also in a question of another language, and so is "crescendo (<)". */
export const shortName = (term: string) =>
  term
    .replace(/ \([^()\p{L}\p{N}]*\)$/u, '')
    .replace(/^((?:[\p{Lu}\p{N}-]{2,}s?(?: (?=[\p{Lu}(]))?)+)(?<! ) ?\([^()]*\p{Ll}{2}[^()]*\)$/u, '$1');
