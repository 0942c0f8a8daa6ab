import type { Language } from '../../language/languages/language.ts';
import { contentWords, fold, isUnspaced } from '../../language/words.ts';
import { unseal } from '../text/markup.ts';
import { isSelfContained, isStatement } from './standalone.ts';
import type { Mention } from './terms.ts';

const MIN_CLUES = 3;
/** Two words that agree this far are forms of one: "photosynthesis" and "photosynthetic". */
const SHARED_START = 7;

/** Whether the answer can be read off the clue. */
export function givesAway(sealed: string, answer: string, { smallWords }: Language) {
  const clue = unseal(sealed);
  if (isUnspaced(answer)) return clue.includes(answer);
  const startsOf = (text: string) => contentWords(text, smallWords).map((word) => word.slice(0, SHARED_START));
  const clues = new Set(startsOf(clue));
  const answers = startsOf(answer);
  const isInCompound = answer.length >= 6 && fold(clue).includes(fold(answer));
  return isInCompound || (answers.length > 0 && answers.every((word) => clues.has(word)));
}

/** A short bracket after a term holds its plural, its abbreviation or its translation. */
const OTHER_NAME = /^(["”」»“]?) ?[(（](?!\d)[^()（）]{1,45}[)）]/;

/** The "T" of "thymine `T`" */
const SIGN_BEHIND = /^ \u{f0060}([^\u{f0060}]{1,2})\u{f0060}/u;
const withoutInitials = (after: string, term: string) =>
  after.replace(SIGN_BEHIND, (sign, letters: string) => (fold(term).startsWith(fold(unseal(letters))) ? '' : sign));

/** "Some groups (like the ___ of a square)", "of others, e.g. their own ___" */
const IS_EXAMPLE =
  /(?:\((?:such as|like|wie|comme|como)|e\. ?g\.,?|for example,?|z\. ?B\.|zum Beispiel|par exemple,?|p\. ?ej\.,?|por ejemplo,?)(?: [\p{L}'’-]+){0,2} $/u;
/** "Für Signale heißt diese ___, dass …" */
const IS_POINTED_AT = /(?<!\p{L})(?:this|these|diese[mnrs]?|cet(?:te)?|ces|est[ae]s?) $/iu;

/** "Gross domestic product (___)" asks for nothing but its letters. */
const isShortForm = ({ before, term, after }: Mention) =>
  before.endsWith('(') && after.startsWith(')') && /^\p{Lu}{2,6}s?$/u.test(term);

export const isAnyonesGuess = ({ before }: Mention) => IS_EXAMPLE.test(before) || IS_POINTED_AT.test(before);

/** The mention as a gap to fill, if the rest of its sentence is a fair clue. */
export function gapAt(mention: Mention, language: Language, fewestClues = MIN_CLUES): Mention | undefined {
  if (isAnyonesGuess(mention) || isShortForm(mention)) return undefined;
  const { before, term, after } = mention;
  const gap = { before, term, after: withoutInitials(after, term).replace(OTHER_NAME, '$1') };
  const sentence = before + term + gap.after;
  const clue = `${before} ${gap.after}`;
  if (!isStatement(sentence, language) || !isSelfContained(sentence, language)) return undefined;
  const isFair = contentWords(clue, language.smallWords).length >= fewestClues && !givesAway(clue, term, language);
  return isFair ? gap : undefined;
}
