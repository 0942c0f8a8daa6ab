import { digestOf } from './digest.ts';
import type { Material } from './material.ts';
import { hasFormula } from './page/markup.ts';
import { questionAbout } from './questions/writtenTests.ts';
import { byWeight } from './terms/fact.ts';

const SUGGESTIONS = 6;

/** Questions about the top terms, in plain text. Without any, the app shows its own. */
export function chatSuggestions(material: Material): string[] {
  const { facts, language } = digestOf(material);
  const terms = facts.flatMap((fact) => (fact.kind === 'definition' && !hasFormula(fact.term) ? fact : []));
  return byWeight(terms)
    .slice(0, SUGGESTIONS)
    .map((fact) => questionAbout(fact, language));
}
