import type { Outline } from '../text/outline.ts';
import { byWeight, type Detail, type Fact } from './fact.ts';
import { gapAt } from './gaps.ts';
import type { KeySentence } from './keySentences.ts';
import { nameFinder } from './names.ts';
import { nounFinder } from './nouns.ts';
import { phraseFinder } from './phrases.ts';
import { termKey } from './terms.ts';
import { yearFinder } from './years.ts';

/** A longer sentence is a paragraph on a card. */
const MAX_LENGTH = 260;
const DATED = 0.3;

/** Gaps in the key sentences that `known` leaves unused, the weightiest first. No answer comes twice. */
export function detailFacts(keys: KeySentence[], known: Fact[], outline: Outline, most: number): Detail[] {
  const year = ['year', yearFinder] as const;
  const name = ['name', nameFinder(keys, outline)] as const;
  const others = [
    ['phrase', phraseFinder(outline)],
    ['noun', nounFinder(outline)],
  ] as const;
  const usedSentences = new Set(known.map(({ sentence }) => sentence));
  // The start of a word stands for all its forms.
  const answerKey = (term: string) => termKey(term).replace(/^(\S{6})\S+$/, '$1');
  const usedAnswers = new Set(known.map(({ term }) => answerKey(term)));

  function detailOf({ sentence, text, weight }: KeySentence): Detail | undefined {
    // Years are asked for in one sentence of two, so that a history doesn't become a list of dates.
    const finders = sentence.position % 2 === 0 ? [year, name, ...others] : [name, year, ...others];
    for (const [kind, { mentionsIn, kinOf }] of finders) {
      for (const mention of mentionsIn(text)) {
        const gap = usedAnswers.has(answerKey(mention.term)) ? undefined : gapAt(mention, outline.language);
        if (gap) return { kind, term: gap.term, gap, sentence, weight, kin: kinOf?.(gap.term) ?? [] };
      }
    }
    return undefined;
  }

  const facts: Detail[] = [];
  const dated = keys.map((key) =>
    yearFinder.mentionsIn(key.text).length > 0 ? { ...key, weight: key.weight + DATED } : key,
  );
  for (const key of byWeight(dated)) {
    if (facts.length >= most) break;
    const fact = usedSentences.has(key.sentence) || key.text.length > MAX_LENGTH ? undefined : detailOf(key);
    if (!fact) continue;
    usedAnswers.add(answerKey(fact.term));
    facts.push(fact);
  }
  return facts;
}
