import type { Language } from '../../language/languages/language.ts';
import { fold, tally } from '../../language/words.ts';
import type { Digest } from '../facts/digest.ts';
import type { Fact } from '../facts/fact.ts';
import { givesAway } from '../facts/gaps.ts';
import { toMarkdown } from '../text/markup.ts';
import { askedFacts } from './asked.ts';
import type { Draft } from './draft.ts';

type Blank = { text: string; answer: string; hint?: string };

/** What a phone's keyboard gives without fuss, and what reads the same as markdown. */
const TYPABLE = /^[\p{L}\p{M}\p{N} '’.・/+–-]+$/u;
const PLACE = '\ue002';

/** A meaning says nothing of whether "(ATP)" or an article belongs to the answer. */
const bareAnswer = (term: string) => term.replace(/ ?[(（].*[)）]$/, '');

function gapOf(fact: Fact, language: Language) {
  if (fact.gap) return fact.gap;
  if (fact.kind !== 'definition' || givesAway(fact.meaning.text, fact.term, language)) return undefined;
  return { before: '', term: bareAnswer(fact.term), after: `: ${fact.meaning.text}` };
}

/** The first letter of each word, and a dot for every other. */
function hintFor(answer: string) {
  const hint = answer.replace(/(?<=[\p{L}\p{N}]\p{M}*)[\p{L}\p{N}]\p{M}*/gu, '•');
  return /^\d{4}$/.test(answer) ? `${answer.slice(0, 3)}•` : hint === answer ? undefined : hint;
}

function blankOf(fact: Fact, language: Language): Blank | undefined {
  const gap = gapOf(fact, language);
  if (!gap || !TYPABLE.test(gap.term)) return undefined;
  // The app takes an underscore for the blank only where no letter touches it.
  const before = gap.before.replace(/[\p{L}\p{N}\\]$/u, '$& ');
  const after = gap.after.replace(/^[\p{L}\p{N}{]/u, ' $&');
  const text = toMarkdown(before + PLACE + after);
  return text.includes('_') ? undefined : { text: text.replace(PLACE, '_'), answer: gap.term, hint: hintFor(gap.term) };
}

export function blanks(digest: Digest): Draft<Blank>[] {
  const meaningOf = (fact: Fact) => (fact.kind === 'definition' ? fold(fact.meaning.text) : undefined);
  const uses = tally([...digest.facts, ...digest.spareFacts].map(meaningOf));
  return askedFacts(digest).flatMap((fact) => {
    // Where two terms are told in the same words, either fills the gap.
    const meaning = meaningOf(fact);
    const fields = meaning && (uses.get(meaning) ?? 0) > 1 ? undefined : blankOf(fact, digest.language);
    return fields ? { fields, sentence: fact.sentence, weight: fact.weight } : [];
  });
}
