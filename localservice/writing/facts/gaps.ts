import type { Language } from '../text/languages.ts';
import { contentWords, fold, isUnspaced } from '../text/words.ts';
import { isSelfContained, isStatement } from './standalone.ts';
import type { Mention } from './terms.ts';

const MIN_CLUES = 3;
/** Two words that agree this far are forms of one: "photosynthesis" and "photosynthetic". */
const SHARED_START = 8;

/** Whether the answer can be read off the clue. */
export function givesAway(clue: string, answer: string, { smallWords }: Language) {
  if (isUnspaced(answer)) return clue.includes(answer);
  const startsOf = (text: string) => contentWords(text, smallWords).map((word) => word.slice(0, SHARED_START));
  const clues = new Set(startsOf(clue));
  const answers = startsOf(answer);
  const isInCompound = answer.length >= 6 && fold(clue).includes(fold(answer));
  return isInCompound || (answers.length > 0 && answers.every((word) => clues.has(word)));
}

/** A short bracket after a term holds its plural, its abbreviation or its translation. */
const OTHER_NAME = /^(["”」»“]?) ?[(（](?!\d)[^()（）]{1,45}[)）]/;

/** The mention as a gap to fill, if the rest of its sentence is a fair clue. */
export function gapAt(
  { before, term, after }: Mention,
  language: Language,
  fewestClues = MIN_CLUES,
): Mention | undefined {
  const gap = { before, term, after: after.replace(OTHER_NAME, '$1') };
  const sentence = before + term + gap.after;
  const clue = `${before} ${gap.after}`;
  if (!isStatement(sentence, language) || !isSelfContained(sentence, language)) return undefined;
  const isFair = contentWords(clue, language.smallWords).length >= fewestClues && !givesAway(clue, term, language);
  return isFair ? gap : undefined;
}
