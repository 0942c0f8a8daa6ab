import { languageOf } from '../../../ground/language/languageOf.ts';
import type { Language } from '../../../ground/language/languages/language.ts';
import { contentWords, wordsOf } from '../../../ground/language/words.ts';
import { BOLD_END, BOLD_START, sealFormulas, stripMarkup, toMarkdown, unseal, withoutBold } from '../page/markup.ts';
import { isWhole } from '../terms/quotable.ts';

/** What a model invents has words that the text before it lacks. */
const KNOWN_WORDS = 0.6;
const BOLD_MARKS = new RegExp(`[${BOLD_START}${BOLD_END}]`, 'g');

const stripped = (text: string) => stripMarkup(sealFormulas(text));

/** A model's words as bare text: whatever they would show or load besides is gone. */
export const bareText = (text: string) => withoutBold(stripped(text));

/** The same as markdown, in which only bold words and formulas stay. */
export const withBold = (text: string) => toMarkdown(stripped(text)).replace(BOLD_MARKS, '**');

export const figuresIn = (text: string) => unseal(text).match(/\d+(?:[.,]\d+)*/g) ?? [];

/** The languages of what was read, and of what was to be written. Those that the rules don't know are all one. */
export type Languages = { read: Language; written: Language };

/** Whether a model's sentence can rest on the `source` that it had: no new figures, few new words, and the right language. */
export function isSound(text: string, source: string, { read, written }: Languages) {
  if (!isWhole(text) || figuresIn(text).some((figure) => !source.includes(figure))) return false;
  if (read !== written) return languageOf(text) !== read;
  // Without a list of small words, every sentence would look new.
  if (written.smallWords.size === 0) return languageOf(text) === written;
  const known = new Set(contentWords(source, written.smallWords));
  const words = contentWords(text, written.smallWords);
  return words.filter((word) => known.has(word)).length >= words.length * KNOWN_WORDS;
}

export const wordCount = (text: string) => wordsOf(text).length;

const MAX_HEADING_WORDS = 12;

/** Nothing, where a weak model writes the name of a field into its heading, or the text itself. */
export function headingOf(written: string, instructions: string) {
  const heading = bareText(written);
  const isField = instructions.includes(`"${heading.toLowerCase()}"`);
  return heading && !isField && wordCount(heading) <= MAX_HEADING_WORDS ? `## ${toMarkdown(heading)}` : undefined;
}
