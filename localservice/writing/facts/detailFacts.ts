import { rankOf } from '../../language/commonWords.ts';
import { baseForm, tally, wordsOf } from '../../language/words.ts';
import type { Outline } from '../text/outline.ts';
import { patternsOf } from '../text/patterns.ts';
import { byWeight, type Detail, type Fact } from './fact.ts';
import { gapAt } from './gaps.ts';
import type { KeySentence } from './keySentences.ts';
import { nameFinder } from './names.ts';
import { nounFinder } from './nouns.ts';
import { namesIn, termKey, type Mention } from './terms.ts';
import { yearFinder } from './years.ts';

const MOST_DETAILS = 200;
/** A longer sentence tells of more than one thing. */
const MAX_WORDS = 25;
/** A year with its day. What has more is a statistic. */
const MOST_FIGURES = 2;
/** "On 6 February", "Im Jahr", but not "By": what had come about by then began at another time. */
const DATES_SENTENCE = /^(?!By |Until |Bis |Jusqu)\p{L}.{0,14}$/u;
/** What happened since is rather news than history: transfers, awards, new products. */
const RECENT = 1990;
/** Where this share of the key sentences has a date, it is dates that one learns. */
const HISTORY_SHARE = 0.15;

/** Gaps in the key sentences that `known` leaves unused, the weightiest first. No answer comes twice. */
export function detailFacts(keys: KeySentence[], known: Fact[], outline: Outline): Detail[] {
  const { language, sentences } = outline;
  const names = nameFinder(keys, outline);
  const nouns = nounFinder(outline);
  const uses = tally(sentences.flatMap(({ words }) => [...new Set(words.map(baseForm))]));
  const usesOf = (term: string) => Math.min(...wordsOf(term).map((word) => uses.get(baseForm(word)) ?? 0));
  const usedSentences = new Set(known.map(({ sentence }) => sentence));
  // The start of a word stands for all its forms.
  const answerKey = (term: string) => termKey(term).replace(/^(\S{6})\S+$/, '$1');
  const usedAnswers = new Set(known.map(({ term }) => answerKey(term)));

  const dated = keys.filter(({ text }) => yearFinder.mentionsIn(text).length > 0);
  const isHistory = dated.length > keys.length * HISTORY_SHARE;
  const { pointing: words } = patternsOf(language);
  const pointing = words === undefined ? undefined : new RegExp(words, 'iu');

  const isNamed = (text: string) =>
    namesIn(text, language).length > 0 ||
    (language.capitals === 'nouns' &&
      wordsOf(text).some((word, index) => index > 0 && /^\p{Lu}/u.test(word) && rankOf(word, language) === undefined));

  /** "In 1871 Carl Benz founded a small firm": a name and a date bear each other out, and either can be asked for. */
  function isEvent(kind: Detail['kind'], { before, term, after }: Mention, words: string[]) {
    const rest = `${before} ${after}`;
    if (!isHistory || pointing?.test(rest)) return false;
    if (words.length > MAX_WORDS || words.filter((word) => /^\d/.test(word)).length > MOST_FIGURES) return false;
    const told = yearFinder.mentionsIn(before + term + after);
    if (told.some((year) => Number.parseInt(year.term) >= RECENT)) return false;
    const years = yearFinder.mentionsIn(rest).length;
    return kind === 'year'
      ? years === 0 && DATES_SENTENCE.test(before) && isNamed(rest)
      : kind === 'name' && years === 1 && term.includes(' ');
  }

  function detailOf({ sentence, text, weight }: KeySentence): Detail | undefined {
    const year = ['year', yearFinder] as const;
    const name = ['name', names] as const;
    // Years are asked for in one sentence of two, so that a history doesn't become a list of dates.
    const finders = [...(sentence.position % 2 === 0 ? [year, name] : [name, year]), ['noun', nouns] as const];
    const details = finders.flatMap(([kind, { mentionsIn, kinOf }]) =>
      mentionsIn(text).flatMap((mention): Detail | [] => {
        const gap = usedAnswers.has(answerKey(mention.term)) ? undefined : gapAt(mention, language);
        if (!gap) return [];
        const kin = kinOf?.(gap.term) ?? [];
        const ofEvent = isEvent(kind, gap, sentence.words);
        const term = patternsOf(language).alone?.(gap.term, gap.before, outline.writesLarge) ?? gap.term;
        return { kind, term, gap, sentence, weight, kin, isEvent: ofEvent, uses: usesOf(gap.term) };
      }),
    );
    return details.find((detail) => detail.isEvent) ?? details[0];
  }

  const facts: Detail[] = [];
  for (const key of byWeight(keys)) {
    if (facts.length >= MOST_DETAILS) break;
    const fact = usedSentences.has(key.sentence) ? undefined : detailOf(key);
    if (!fact) continue;
    usedAnswers.add(answerKey(fact.term));
    facts.push(fact);
  }
  return facts;
}
