// Tells by their form whether terms and meanings speak of one thing or of several.
import type { Language } from '../../language/languages/language.ts';
import { wordsOf } from '../../language/words.ts';
import { openingOf } from '../text/openings.ts';

const PHRASE_END = / (?:(?:of|for|in|to|from|de|du|des|del|von|für|à|en|para) |d['’]).*$/u;
const NOUN_COMES_FIRST = /^(?:fr|es|it|pt)$/;

/** "Cells" of "killer cells", and "cellules" of "cellules souches". */
export function headWordOf(phrase: string, { code = '' }: Language) {
  const words = wordsOf(phrase.replace(PHRASE_END, ''));
  return (NOUN_COMES_FIRST.test(code) ? words[0] : words.at(-1)) ?? phrase;
}

const IS_PLURAL = /[^sui]s$/;

/** Of a German noun its ending tells nothing: "Gas", "Tiere". */
export const namesSeveral = (term: string, language: Language) =>
  language.capitals !== 'nouns' && IS_PLURAL.test(headWordOf(term.replace(/ \(.*\)$/, ''), language));

const CLAUSE = /;|,? (?:that|which|who|whose|where) /;

/** "Thick, muscular chambers that …", "las venas que …" */
export function tellsOfSeveral(meaning: string, language: Language) {
  const said = NOUN_COMES_FIRST.test(language.code ?? '') ? openingOf(meaning) : (meaning.split(CLAUSE)[0] ?? '');
  return IS_PLURAL.test(headWordOf(said, language));
}
