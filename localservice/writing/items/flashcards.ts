import type { Digest } from '../facts/digest.ts';
import type { Fact } from '../facts/fact.ts';
import { toMarkdown } from '../text/markup.ts';
import { shownTerm, withGapLine, type Draft } from './draft.ts';

type Card = { front: string; back: string };

function cardOf(fact: Fact): Card {
  return fact.kind === 'definition'
    ? { front: toMarkdown(shownTerm(fact)), back: toMarkdown(fact.meaning.text) }
    : { front: withGapLine(fact.gap), back: toMarkdown(fact.term) };
}

export function flashcards({ facts }: Digest): Draft<Card>[] {
  return facts.map((fact) => ({ fields: cardOf(fact), sentence: fact.sentence, weight: fact.weight }));
}
