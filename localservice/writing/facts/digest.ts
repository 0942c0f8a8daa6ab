import { MAX_STUDY_ITEMS_PER_METHOD } from '../../../src/contract/constants.ts';
import type { Material } from '../material.ts';
import { outlineOf, type Outline } from '../text/outline.ts';
import { detailFacts } from './detailFacts.ts';
import { byWeight, inTextOrder, type Fact } from './fact.ts';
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

/** A text with fewer terms than this defines too little, and details of its key sentences make up the number. */
const enoughFacts = (sentenceCount: number) => Math.min(60, Math.max(12, Math.round(sentenceCount / 2)));

export function digestOf({ name, text }: Material): Digest {
  const outline = outlineOf(text);
  const keys = keySentences(outline);
  const terms = byWeight(termFacts(outline)).slice(0, MOST_TERMS);
  const missing = enoughFacts(outline.sentences.length) - terms.length;
  const details = missing > 0 ? detailFacts(keys, terms, outline, missing * 2) : [];
  const asked = details.slice(0, missing);
  return {
    ...outline,
    title: outline.title ?? name,
    keySentences: keys,
    facts: inTextOrder([...terms, ...asked]),
    spareFacts: details.filter((detail) => !asked.includes(detail)),
  };
}
