import { MAX_STUDY_ITEMS_PER_METHOD } from '../../../src/contract/constants.ts';
import { rankOf } from '../../language/commonWords.ts';
import type { Language } from '../../language/languages/language.ts';
import type { Material } from '../material.ts';
import { outlineOf, type Outline } from '../text/outline.ts';
import { BAR_FOR_BEST, isShort, worthwhile } from './bars.ts';
import { detailFacts } from './detailFacts.ts';
import { byWeight, inTextOrder, type Definition, type Detail, type Fact } from './fact.ts';
import { keySentences, type KeySentence } from './keySentences.ts';
import { notedFacts } from './lineFacts.ts';
import { termFacts } from './termFacts.ts';

/** All that the rules find in a material. Every method is written from this. */
export type Digest = Outline & {
  title: string;
  keySentences: KeySentence[];
  /** What is worth asking, in the order of the text. */
  facts: Fact[];
  /** What stands behind a label, for reading alone. */
  notes: Definition[];
  /** Details that would be padding as items, and still make wrong options. */
  spareFacts: Fact[];
};

/** More than any method can hold, with room for those that don't fit it. */
const MOST_TERMS = 2 * MAX_STUDY_ITEMS_PER_METHOD;
/** A text that explains fewer terms than this is also asked for what happened when. */
const FEW_TERMS = 2;
/** A short one that has neither is still worth a question. */
const FEWEST_FACTS = 1;

/** What speaks for a detail: a full name, a learned word, and how often the text returns to it. */
const worthOf = ({ kind, term, uses }: Detail, language: Language) =>
  (kind === 'name' && term.includes(' ') ? 2 : 0) +
  (kind === 'noun' && rankOf(term, language) === undefined ? 1.5 : 0) +
  Math.min(uses, 4) / 2;

export function digestOf({ name, text }: Material): Digest {
  const outline = outlineOf(text);
  const keys = keySentences(outline);
  const found = termFacts(outline);
  const terms = byWeight(worthwhile(found, outline)).slice(0, MOST_TERMS);
  const details = terms.length < FEW_TERMS ? detailFacts(keys, terms, outline) : [];
  const isMeant = ({ term }: Detail) => isShort(outline) || outline.marksTerm(term);
  const events = details.filter((detail) => detail.isEvent && isMeant(detail)).slice(0, FEW_TERMS - terms.length);
  const others = details
    .filter((detail) => !events.includes(detail))
    .toSorted((a, b) => worthOf(b, outline.language) - worthOf(a, outline.language));
  const missing = terms.length > 0 ? 0 : Math.max(0, FEWEST_FACTS - events.length);
  const guesses = others.filter(isMeant).slice(0, missing);
  const asked = [...events, ...guesses];
  return {
    ...outline,
    title: outline.title ?? name,
    keySentences: keys,
    facts: inTextOrder([...terms, ...asked]),
    notes: notedFacts(outline),
    spareFacts: [
      ...found.filter((fact) => !terms.includes(fact) && fact.weight >= BAR_FOR_BEST),
      ...details.filter((detail) => !asked.includes(detail)),
    ],
  };
}
