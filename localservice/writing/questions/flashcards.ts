import type { Digest } from '../digest.ts';
import { toMarkdown } from '../page/markup.ts';
import { fullTerm, type Fact } from '../terms/fact.ts';
import { withGap, type Draft } from './draft.ts';

type Card = { front: string; back: string };

function cardOf(fact: Fact): Card {
  if (fact.kind === 'missing') return { front: withGap(fact.gap), back: toMarkdown(fact.gap.answer) };
  if (fact.kind === 'answered') return { front: toMarkdown(fact.term), back: toMarkdown(fact.answer) };
  return { front: toMarkdown(fullTerm(fact)), back: toMarkdown(fact.meaning) };
}

export const flashcards = ({ facts }: Digest): Draft<Card>[] =>
  facts.map((fact) => ({ fields: cardOf(fact), sentence: fact.sentence, weight: fact.weight }));
