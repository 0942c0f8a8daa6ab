// Some notes have a form of their own for definitions, and keep to it wherever they explain a term.
import type { Language } from '../../language/languages/language.ts';
import { clarityOf, tellsWhatItIs } from './labelledMeanings.ts';

/** `isBold`: its term is set bold before a dash. */
type Line = { term: string; meaning: string; sign: string; isBold: boolean };

const FEWEST_LINES = 6;
/** How many of them must say what their terms are, as far as one can tell, and how many leave no doubt. */
const TELLING_SHARE = 0.7;
const CLEAR_SHARE = 0.3;

/** The places of the lines "**Term** - meaning", if most of them surely say what their terms mean. */
export function definedByForm(lines: (Line | undefined)[], language: Language) {
  const marked = lines.flatMap((line, index) => (line?.isBold ? { ...line, index } : []));
  const telling = marked.filter(({ term, meaning }) => tellsWhatItIs(term, meaning, language));
  const clear = marked.filter(({ meaning, sign }) => clarityOf(meaning, language, sign) > 0);
  const isForm =
    marked.length >= FEWEST_LINES &&
    telling.length >= marked.length * TELLING_SHARE &&
    clear.length >= marked.length * CLEAR_SHARE;
  return new Set(isForm ? telling.map(({ index }) => index) : []);
}
