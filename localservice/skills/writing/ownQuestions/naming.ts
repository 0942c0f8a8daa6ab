// Tells options apart from their letters and their order, which a quiz doesn't keep.
import type { Language } from '../../../ground/language/languages/language.ts';

const LETTERS = 'abcdefghij';
/** "(a)", and "B" among other words */
const NAMED = /(?<![\p{L}\d'’-])[([]?([a-jA-J])[)\]]?(?![\p{L}\d'’-])/gu;
/** What may stand around the letters of "Both a and b are correct". */
const AROUND_LETTERS =
  /^(?:[\s.,&/+:;]|both|and|or|only|either|neither|nor|are|correct|right|true|options?|answers?|beide|sowohl|als|auch|und|oder|nur|weder|noch|sind|richtig|antworten?|les|deux|et|ou|ni|réponses?|sont|vraies|correctes|ambas?|son|respuestas?|correctas|y|o|e|entrambe|sono)*$/iu;
const NAMES_PLACE =
  /(?<!\p{L})(?:above|obigen|oben|vorgenannten|ci-dessus|précédentes|anteriore?s|precedenti)(?!\p{L})/iu;
const THESE =
  '(?:.* )?(?:above|these|those|them|obigen|genannten|antworten|ci-dessus|précédentes|réponses|anteriore?s|respuestas|precedenti|risposte|respostas)';
const NONE = new RegExp(`^(?:none|keine?[rs]?|aucune?|ninguna?|nessuna?|nenhuma?) ${THESE}(?!\\p{L})`, 'iu');
const ALL = new RegExp(`^(?:all|alle?|toutes?|tous|tod[ao]s|tutt[ei]) ${THESE}(?!\\p{L})`, 'iu');
/** "All of these people were poets" stands for itself. */
const MOST_WORDS = 6;

export type Named = {
  options: string[];
  /** Which of them stand for all the others, and for none. */
  all?: number;
  none?: number;
};

/** "All of the above" speaks of these, and "Both a and b" of what they say. */
export function withoutPlaces(options: string[], { phrasing: { choice } }: Language): Named {
  const lettersOf = (text: string) => (AROUND_LETTERS.test(text.replace(NAMED, ' ')) ? [...text.matchAll(NAMED)] : []);
  const named: Named = { options: [...options] };
  for (const [at, text] of options.entries()) {
    const isShort = text.split(' ').length <= MOST_WORDS;
    if (isShort && NONE.test(text)) named.none = at;
    else if (isShort && ALL.test(text)) named.all = at;
    const letters = lettersOf(text);
    const others = letters.map(([, letter = '']) => options[LETTERS.indexOf(letter.toLowerCase())]);
    // Where all speak of letters, these stand in the question.
    const areKnown =
      letters.length > 1 && others.every((other) => other && other !== text && lettersOf(other).length === 0);
    if (!areKnown) continue;
    let next = 0;
    named.options[at] = text.replace(NAMED, () => `“${others[next++]!.replace(/\.$/, '')}”`);
  }
  const { all, none } = named;
  if (all !== undefined && NAMES_PLACE.test(options[all]!)) named.options[all] = choice.all;
  if (none !== undefined && NAMES_PLACE.test(options[none]!)) named.options[none] = choice.none;
  return named;
}
