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

export type Texts = { asked: Term[]; model: Term[]; given: Term[] };

/** As much as a word that explains a rare one of the model answer, and a tenth of all that is wanted. */
const ENOUGH = 0.25;
const ENOUGH_OF_ALL = 0.1;

/** So much counts what the question told, too. */
const ECHO = 0.15;

/** "What is a noun?", but not "What is the role of the courts?" */
function asksForMeaning(asked: Term[]) {
  const text = asked.map((term) => term.text).join(' ');
  const telling = asked.filter(({ isSmall }) => !isSmall);
  return (
    QUESTION.test(text) && telling.length <= 2 && !asked.some(({ part }) => part === 'preposition' || part === 'verb')
  );
}
const QUESTION = /^(?:what (?:is|are|was|were)|was (?:ist|sind|war)|que (?:es|son|era)|qu'?est ce qu)/;

/** Many things are animals or words: what kind of thing it is tells no meaning yet. */
function withoutKind(meaning: Term[]) {
  const kind = meaning.find(({ part }) => part === undefined || part === 'noun');
  return meaning.length > 2 ? meaning.filter((word) => word !== kind) : meaning;
}

const sum = (numbers: number[]) => numbers.reduce((total, number) => total + number, 0);

/** Whether the answer holds some of what the model answer adds to the question. */
export function isSupported({ asked, model, given }: Texts, compare: Compare, language: Language) {
  const agree = (a: Term, b: Term) => a.stance === b.stance || a.stance === 'unclear' || b.stance === 'unclear';
  const isNew = (term: Term) => !asked.some((other) => compare(term, other) === 'same' && agree(term, other));
  /** "Impossible" says "not possible". */
  const worth = (term: Term, word: Term) => {
    const kinship = compare(term, word) ?? 'opposite';
    if (agree(term, word)) return WORTH[kinship];
    return compare(term, word) === 'opposite' ? WORTH.alike : 0;
  };
  const telling = ({ isSmall }: Term) => !isSmall;
  const isEcho = (term: Term) => !isNew(term);
  const [all, said] = [model, given].map((terms) => terms.filter(telling).filter(isNew)) as [Term[], Term[]];
  const wanted = asksForMeaning(asked) ? withoutKind(all) : all;
  const [told, echoed] = [model, given].map((terms) => terms.filter(telling).filter(isEcho)) as [Term[], Term[]];
  const weigh = (terms: Term[], worthOf: (term: Term) => number = () => 1) =>
    sum(terms.map((term) => weightOf(term, language) * worthOf(term)));
  const heldOf = (words: Term[]) => (term: Term) => Math.max(0, ...words.map((word) => worth(term, word)));
  if (wanted.length > 0) {
    const held = weigh(said, heldOf(wanted)) + ECHO * weigh(echoed, heldOf(told));
    return held >= Math.max(ENOUGH, ENOUGH_OF_ALL * weigh(wanted));
  }

  // "One kind of memory" has only small words to tell, or the question held its answer. Most of it must be there.
  const rest = model.some(isNew) ? model.filter(isNew) : model.filter(telling);
  const held = rest.filter((word) => given.some((term) => compare(term, word) === 'same' && agree(term, word)));
  if (held.length * 2 > rest.length) return true;
  // Of "an organic dye and a flash lamp", "organic" picks the one that the model names.
  const picked = given.filter(telling);
  return (
    picked.length > 0 && picked.every((term) => rest.some((word) => !word.isSmall && worth(term, word) >= WORTH.alike))
  );
}
