import type { Material } from '../material.ts';
import { outlineOf, type Outline } from '../text/outline.ts';
import { detailFacts } from './detailFacts.ts';
import { inTextOrder, type Fact } from './fact.ts';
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

/** A text with fewer terms than this defines too little, and details of its key sentences make up the number. */
const enoughFacts = (sentenceCount: number) => Math.min(40, Math.max(12, Math.round(sentenceCount / 7)));

export function digestOf({ name, text }: Material): Digest {
  const outline = outlineOf(text);
  const keys = keySentences(outline);
  const terms = termFacts(outline);
  const missing = enoughFacts(outline.sentences.length) - terms.length;
  const details = missing > 0 ? detailFacts(keys, terms, outline) : [];
  return {
    ...outline,
    title: outline.title ?? name,
    keySentences: keys,
    facts: inTextOrder([...terms, ...details.slice(0, missing)]),
    spareFacts: details.slice(missing),
  };
}
