import { rankOf } from '../text/commonWords.ts';
import type { Outline, Sentence } from '../text/outline.ts';
import { baseForm, tally, wordsOf } from '../text/words.ts';
import { isJudged } from './definitions.ts';
import { byWeight, type Detail, type Fact } from './fact.ts';
import { gapAt } from './gaps.ts';
import type { KeySentence } from './keySentences.ts';
import { nameFinder } from './names.ts';
import { nounFinder } from './nouns.ts';
import { phraseFinder } from './phrases.ts';
import { termKey, type Mention } from './terms.ts';
import { yearFinder } from './years.ts';

/** A longer sentence is a paragraph on a card. */
const MAX_LENGTH = 260;
const DATED = 0.3;
const MOST_DETAILS = 200;

const FEWEST_USES = 3;
/** "On 6 February", "Im Jahr" */
const LONGEST_OPENING = 15;
/** A year with its day. What has more is a statistic. */
const MOST_FIGURES = 2;
const MAX_EVENT_WORDS = 25;
/** The articles of a subject, in all languages that have them. */
const OPENS_SENTENCE =
  /^(?:(?:the|an?|der|die|das|eine?|les?|la|une?|el|los|las|una|il|lo|gli|i|o|os|as|uma?) |l['’])?$/i;
/** "The effect of the gases": alone, its first noun says nothing. */
const GOES_WITH_ANOTHER = /^ (?:of|in|der|des|von|de|du|del|di|da) /;
const isYear = (word: string) => /^[12]\d{3}$/.test(word);
/** Where this share of the key sentences has a date, it is dates that one learns. */
const HISTORY_SHARE = 0.1;

/** Gaps in the key sentences that `known` leaves unused, the weightiest first. No answer comes twice. */
export function detailFacts(keys: KeySentence[], known: Fact[], outline: Outline): Detail[] {
  const year = ['year', yearFinder] as const;
  const name = ['name', nameFinder(keys, outline)] as const;
  const others = [
    ['phrase', phraseFinder(outline)],
    ['noun', nounFinder(outline)],
  ] as const;
  const dated = new Set(keys.filter(({ text }) => yearFinder.mentionsIn(text).length > 0));
  const isHistory = dated.size > keys.length * HISTORY_SHARE;
  const uses = tally(outline.sentences.flatMap(({ words }) => [...new Set(words.map(baseForm))]));
  const usesOf = (term: string) => Math.min(...wordsOf(term).map((word) => uses.get(baseForm(word)) ?? 0));
  const usedSentences = new Set(known.map(({ sentence }) => sentence));
  // The start of a word stands for all its forms.
  const answerKey = (term: string) => termKey(term).replace(/^(\S{6})\S+$/, '$1');
  const usedAnswers = new Set(known.map(({ term }) => answerKey(term)));

  /** What a sentence tells of its subject leads to it alone, while any other of its words is a guess. */
  function matters(kind: Detail['kind'], { before, term, after }: Mention, { words }: Sentence) {
    if (words.filter((word) => /^\d/.test(word)).length > MOST_FIGURES) return false;
    if (kind === 'year')
      return (
        (outline.language.finite?.test(before + after) ?? true) &&
        isHistory &&
        usesOf(term) > 1 &&
        (before.length <= LONGEST_OPENING || after === '.') &&
        words.length <= MAX_EVENT_WORDS &&
        words.filter(isYear).length === 1
      );
    // "The colony gained …" goes on about one that has a name.
    const pointsBack = /^(?:the|der|die|das) $/i.test(before) && rankOf(term, outline.language) !== undefined;
    return !pointsBack && OPENS_SENTENCE.test(before) && !GOES_WITH_ANOTHER.test(after) && usesOf(term) >= FEWEST_USES;
  }

  function detailOf({ sentence, text, weight }: KeySentence): Detail | undefined {
    // Years are asked for in one sentence of two, so that a history doesn't become a list of dates.
    const finders = sentence.position % 2 === 0 ? [year, name, ...others] : [name, year, ...others];
    const details = finders.flatMap(([kind, { mentionsIn, kinOf }]) =>
      mentionsIn(text).flatMap((mention): Detail | [] => {
        const gap =
          usedAnswers.has(answerKey(mention.term)) || isJudged(mention) ? undefined : gapAt(mention, outline.language);
        if (!gap) return [];
        const kin = kinOf?.(gap.term) ?? [];
        return {
          kind,
          term: gap.term,
          gap,
          sentence,
          weight,
          kin,
          matters: matters(kind, gap, sentence),
          uses: usesOf(gap.term),
        };
      }),
    );
    return details.find((detail) => detail.matters) ?? details[0];
  }

  const facts: Detail[] = [];
  const weighed = keys.map((key) => (dated.has(key) ? { ...key, weight: key.weight + DATED } : key));
  for (const key of byWeight(weighed)) {
    if (facts.length >= MOST_DETAILS) break;
    const fact = usedSentences.has(key.sentence) || key.text.length > MAX_LENGTH ? undefined : detailOf(key);
    if (!fact) continue;
    usedAnswers.add(answerKey(fact.term));
    facts.push(fact);
  }
  return facts;
}
