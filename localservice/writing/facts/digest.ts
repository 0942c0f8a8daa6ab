import { MAX_STUDY_ITEMS_PER_METHOD } from '../../../src/contract/constants.ts';
import type { Material } from '../material.ts';
import { rankOf } from '../text/commonWords.ts';
import type { Language } from '../text/languages.ts';
import { outlineOf, type Outline } from '../text/outline.ts';
import { detailFacts } from './detailFacts.ts';
import { byWeight, inTextOrder, type Detail, type Fact } from './fact.ts';
import { keySentences, type KeySentence } from './keySentences.ts';
import { termFacts } from './termFacts.ts';

/** All that the rules find in a material. Every method is written from this. */
export type Digest = Outline & {
  title: string;
  keySentences: KeySentence[];
  /** What is worth asking, in the order of the text. */
  facts: Fact[];
  /** Details that would be padding as items, and still make wrong options. */
  spareFacts: Fact[];
};

/** More than any method can hold, with room for those that don't fit it. */
const MOST_TERMS = 2 * MAX_STUDY_ITEMS_PER_METHOD;

/** Where a writer marks this many terms, those are what matters. Elsewhere it shows in what the text returns to. */
const ENOUGH_MARKED = 5;
/** A short text returns to little, and is still worth a few questions. */
const FEWEST_FACTS = 2;
/** What speaks for a gap in a text that marks nothing: a full name, a learned word, and how often the text returns to it. */
const worthOf = ({ kind, term, uses, matters }: Detail, language: Language) =>
  (kind === 'name' && term.includes(' ') ? 2 : 0) +
  (kind === 'noun' && rankOf(term, language) === undefined ? 1.5 : 0) +
  Math.min(uses, 4) / 2 +
  Number(matters);

export function digestOf({ name, text }: Material): Digest {
  const outline = outlineOf(text);
  const keys = keySentences(outline);
  const found = byWeight(termFacts(outline)).slice(0, MOST_TERMS);
  const cued = found.filter((fact) => fact.kind !== 'term' || fact.isCued);
  const terms = cued.length > 0 ? cued : found;
  const marked = found.filter(({ sentence }) => sentence.entry || sentence.bold.length > 0);
  const details = marked.length < ENOUGH_MARKED ? detailFacts(keys, terms, outline) : [];
  const weighty = details.filter(({ kind, matters }) => matters && (kind === 'year' || kind === 'name'));
  const others = details
    .filter((detail) => !weighty.includes(detail))
    .toSorted((a, b) => worthOf(b, outline.language) - worthOf(a, outline.language));
  const missing = terms.length + weighty.length > 0 ? 0 : FEWEST_FACTS;
  const asked = [...weighty, ...others.slice(0, missing)];
  // Among terms, any odd noun would stand out.
  const isShort = terms.length < ENOUGH_MARKED;
  return {
    ...outline,
    title: outline.title ?? name,
    keySentences: keys,
    facts: inTextOrder([...terms, ...asked]),
    spareFacts: [
      ...found.filter((fact) => !terms.includes(fact)),
      ...details.filter((detail) => !asked.includes(detail) && (isShort || detail.kind !== 'noun')),
    ],
  };
}
