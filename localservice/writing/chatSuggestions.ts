import { digestOf } from './facts/digest.ts';
import { byWeight } from './facts/fact.ts';
import { termQuestion } from './items/questions.ts';
import type { Material } from './material.ts';
import { hasFormula } from './text/markup.ts';

const SUGGESTIONS = 6;

/** Questions about the top terms, in plain text. Without any, the app shows its own. */
export function chatSuggestions(material: Material): string[] {
  const { facts, language } = digestOf(material);
  const terms = facts.filter(({ kind, term }) => (kind === 'definition' || kind === 'term') && !hasFormula(term));
  return byWeight(terms)
    .slice(0, SUGGESTIONS)
    .map((fact) => termQuestion(fact, language));
}
