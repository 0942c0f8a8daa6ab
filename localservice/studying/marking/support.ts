import { rankOf } from '../../writing/text/commonWords.ts';
import type { Language } from '../../writing/text/languages.ts';
import type { Compare } from './kinship.ts';
import type { Term } from './statements.ts';

/** A word of the model answer that the answer holds counts for so much, and for less the more common it is. */
const WORTH = { same: 1, alike: 0.9, related: 0.35, opposite: 0 };
const RAREST = 10_000;

function weightOf({ text, root }: Term, language: Language) {
  const rank = Math.min(rankOf(text, language) ?? RAREST, rankOf(root, language) ?? RAREST);
  return Math.log10(rank + 10) / Math.log10(RAREST);
}

type Texts = { asked: Term[]; model: Term[]; given: Term[] };

/** As much as a word that explains a rare one of the model answer, and a tenth of all that is wanted. */
const ENOUGH = 0.25;
const ENOUGH_OF_ALL = 0.1;

const sum = (numbers: number[]) => numbers.reduce((total, number) => total + number, 0);

/** Whether the answer holds some of what the model answer adds to the question. */
export function isSupported({ asked, model, given }: Texts, compare: Compare, language: Language) {
  const agree = (a: Term, b: Term) => a.stance === b.stance || a.stance === 'unclear' || b.stance === 'unclear';
  const isNew = (term: Term) => !asked.some((other) => compare(term, other) === 'same' && agree(term, other));
  const worthOf = (term: Term, wanted: Term[]) =>
    Math.max(0, ...wanted.filter((word) => agree(term, word)).map((word) => WORTH[compare(term, word) ?? 'opposite']));

  const wanted = model.filter((term) => !term.isSmall && isNew(term));
  const said = given.filter((term) => !term.isSmall && isNew(term));
  if (wanted.length > 0) {
    const held = sum(said.map((term) => weightOf(term, language) * worthOf(term, wanted)));
    return held >= Math.max(ENOUGH, ENOUGH_OF_ALL * sum(wanted.map((term) => weightOf(term, language))));
  }

  // "One kind of memory" has only small words to tell, or the question held its answer. Most of it must be there.
  const rest = model.some(isNew) ? model.filter(isNew) : model.filter(({ isSmall }) => !isSmall);
  const held = rest.filter((word) => given.some((term) => compare(term, word) === 'same' && agree(term, word)));
  return held.length * 2 > rest.length;
}
