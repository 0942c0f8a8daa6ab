import { partedFromDate } from '../../../ground/language/dates.ts';
import { ENGLISH } from '../../../ground/language/languages/english.ts';
import type { Language } from '../../../ground/language/languages/language.ts';
import { nameBehindKind } from '../../../ground/language/tagger.ts';
import { tally, wordsOf } from '../../../ground/language/words.ts';
import type { Digest } from '../digest.ts';
import { toMarkdown } from '../page/markup.ts';
import { withoutAside, type Fact, type Gap } from '../terms/fact.ts';
import { mentionOf } from '../terms/mention.ts';
import { withGap, type Draft } from './draft.ts';

type Blank = { text: string; answer: string; hint?: string };

/** Of an answer that its writer has left out. */
const MOST_WORDS = 4;

/** What a phone's keyboard gives without fuss, and what reads the same as markdown. */
const TYPABLE = /^[\p{L}\p{M}\p{N} '’.・/+–-]+$/u;

function gapOf(fact: Fact): Gap | undefined {
  if (fact.kind === 'missing') return fact.gap;
  if (fact.kind === 'answered') {
    const [before = '', after, ...others] = fact.term.split(/_{3,}/);
    const isShort = wordsOf(fact.answer).length <= MOST_WORDS;
    return after === undefined || others.length > 0 || !isShort
      ? undefined
      : { lead: '', before, answer: fact.answer.replace(/\.$/, ''), after };
  }
  const [answer, date] = partedFromDate(withoutAside(fact.term));
  const told = mentionOf(answer, fact.sentence.text);
  // "A _ is a cut in a price." reads better than its meaning alone.
  if (told && !fact.sentence.pair) return { lead: '', before: told.before, answer: told.term, after: told.after };
  return mentionOf(answer, fact.meaning)
    ? undefined
    : { lead: '', before: '', answer, after: `${date}${fact.setting ? ` (${fact.setting})` : ''}: ${fact.meaning}` };
}

/** The first letter of each word, and a dot for every other. */
function hintFor(answer: string) {
  const hint = answer.replace(/(?<=[\p{L}\p{N}]\p{M}*)[\p{L}\p{N}]\p{M}*/gu, '•');
  return /^\d{4}$/.test(answer) ? `${answer.slice(0, 3)}•` : hint === answer ? undefined : hint;
}

/** "The green pigment _" asks for chlorophyll, and not for its kind. */
function withNameAlone(gap: Gap): Gap {
  const name = nameBehindKind(gap.answer);
  return name ? { ...gap, before: gap.before + gap.answer.slice(0, -name.length), answer: name } : gap;
}

function blankOf(fact: Fact, language: Language): Blank | undefined {
  const whole = gapOf(fact);
  const gap = whole && language === ENGLISH ? withNameAlone(whole) : whole;
  if (!gap || !TYPABLE.test(gap.answer)) return undefined;
  // The app takes an underscore for the blank only where no letter touches it.
  const before = gap.before.replace(/[\p{L}\p{N}\\]$/u, '$& ');
  const after = gap.after.replace(/^[\p{L}\p{N}{]/u, ' $&');
  const text = withGap({ ...gap, before, after }, '_');
  return text.indexOf('_') === text.lastIndexOf('_')
    ? { text, answer: gap.answer, hint: hintFor(gap.answer) }
    : undefined;
}

export function blanks({ facts, language }: Digest): Draft<Blank>[] {
  // Where two terms are told in the same words, either fills the gap.
  const uses = tally(facts.map((fact) => (fact.kind === 'definition' ? toMarkdown(fact.meaning) : undefined)));
  return facts.flatMap((fact) => {
    const isShared = fact.kind === 'definition' && uses.get(toMarkdown(fact.meaning))! > 1;
    const fields = isShared ? undefined : blankOf(fact, language);
    return fields ? { fields, sentence: fact.sentence, weight: fact.weight } : [];
  });
}
