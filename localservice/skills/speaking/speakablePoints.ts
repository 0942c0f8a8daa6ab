import { languageCodeOf } from '../../ground/language/languageOf.ts';
import { opensLeaning } from '../../ground/language/leaning.ts';
import { capitalised, tally } from '../../ground/language/words.ts';
import type { Digest } from '../writing/digest.ts';
import type { Sentence } from '../writing/page/page.ts';
import { goesOverAgain, isGlossary } from '../writing/page/topics.ts';
import { worthOf } from '../writing/summaries/keyPoints.ts';
import { fullTerm, type Fact } from '../writing/terms/fact.ts';
import { leans, withoutOpener } from '../writing/terms/leaning.ts';
import { isQuotable } from '../writing/terms/quotable.ts';
import { inWords } from './inWords.ts';
import { joined, withStop, wordsOfSpeech } from './saying.ts';
import { findSmallTalk } from './smallTalk.ts';
import { spokenLanguageOf, type SpokenLanguage } from './spokenLanguages.ts';

/** Something that the material tells, and that makes sense to whoever only hears it. */
export type SpeakablePoint = {
  /** The term or the question behind which the material sets it down. */
  label?: string;
  /** Whole sentences, unless the label goes before them. */
  said: string;
  fact?: Fact;
  sentence: Sentence;
  weight: number;
};
export type SpeakablePart = { heading?: string; points: SpeakablePoint[] };

/** Nobody listens to more in one go. */
export const MOST_WORDS_AT_ONCE = 55;

/** But of a procedure they want all the steps. */
const MOST_WORDS_OF_STEPS = 120;

/** "It floats." Too little for a point of its own, but what follows may speak of it. */
const SHORT_SENTENCE = /^[\p{Lu}\p{Lo}][\p{L}\p{M} ,-]{5,30}[.。।]$/u;

/** "As discussed above", "the graph shows", "remind me": whoever listens has neither the page nor the speaker before them. */
const NEEDS_TO_BE_THERE =
  /\b(?:(?:discussed|described|mentioned|shown|graph|diagram|chart|map|picture|cartoon)s? (?:above|below|shows?)|me|my|please|thanks(?! to))\b/i;

/** The language in which a voice can say what the material tells. */
export const languageToSpeak = ({ sentences, language }: Digest) =>
  spokenLanguageOf(language.code ?? languageCodeOf(sentences.map(({ text }) => text).join(' ')));

const OPENING_WORDS = 2;
/** Without its endings */
const stemOf = (word: string) => word.slice(0, /\p{Lo}/u.test(word) ? 2 : 5);

/**
 * Whether a sentence opens with what the text speaks of, and so comes back to. Many languages leave out a subject that the
 * sentence before has named, and then open with a verb.
 */
function recurringWords(sentences: Sentence[]) {
  const stemsIn = ({ contentWords }: Sentence) => contentWords.filter((word) => word.length > 1).map(stemOf);
  const uses = tally(sentences.flatMap((sentence) => [...new Set(stemsIn(sentence))]));
  return (sentence: Sentence) =>
    stemsIn(sentence)
      .slice(0, OPENING_WORDS)
      .some((stem) => uses.get(stem)! > 1);
}

/** All that a voice can say of a material, section by section. */
export function speakableParts(digest: Digest, spoken: SpokenLanguage): SpeakablePart[] {
  const { sections, sentences, facts, language, weightOf } = digest;
  const heard = (text: string) => (spoken === 'en' && NEEDS_TO_BE_THERE.test(text) ? undefined : inWords(text, spoken));
  const isSubject = recurringWords(sentences);
  const isSmallTalk = findSmallTalk(digest);
  const needsOthers = (sentence: Sentence) => {
    const isFirst = sentences[sentence.position - 1]?.block !== sentence.block;
    const isTied = opensLeaning(sentence.text, spoken);
    return language.grammar
      ? leans(sentence, language) || (isTied && !isFirst)
      : isTied || !(isFirst || isSubject(sentence));
  };
  // "Five cases:" is asked for all the points below that heading, and stands at the first.
  const own = facts.filter(({ term, sentence: { pair } }) => !term.endsWith(':') || pair?.points || pair?.isOwn);
  const factsOf = Map.groupBy(own, ({ sentence }) => sentence);
  /** What a list names is told with it. */
  const listed = new Set(facts.flatMap(({ sentence }) => sentence.pair?.points ?? []));
  const told = new Set<Sentence>();

  /** With the sentences that go on about it, which make no sense without it. */
  function withFollowUps(first: string, { position, block, pair }: Sentence) {
    let said = withStop(first);
    for (let next = sentences[position + 1]; next?.block === block; next = sentences[next.position + 1]) {
      const isTold = isQuotable(next, language) || SHORT_SENTENCE.test(next.text);
      const more = isTold && (pair ?? needsOthers(next)) && heard(next.text);
      if (!more || wordsOfSpeech(said + more) > MOST_WORDS_AT_ONCE) break;
      said = joined([said, more]);
      told.add(next);
    }
    return said;
  }

  function say(sentence: Sentence, text: string, { label, fact }: { label?: string; fact?: Fact }) {
    const [said, behind] = [heard(text), label === undefined ? '' : inWords(label, spoken)];
    if (!said || behind === undefined) return undefined;
    const weight = worthOf(sentence, weightOf(sentence));
    const point = { said: withFollowUps(capitalised(said), sentence), fact, sentence, weight };
    return behind ? { ...point, label: capitalised(behind) } : point;
  }

  /** The steps of a procedure in one go, but no agenda, no list of terms, and not half a chapter. */
  function stepsFrom(first: Sentence): SpeakablePoint | undefined {
    const list = first.steps ? sentences.filter(({ steps }) => steps === first.steps) : [];
    const steps = list.flatMap(({ text }) => heard(text) ?? []);
    const said = joined(steps.map((step) => withStop(capitalised(step))));
    const whole = list.filter((step) => !step.pair && isQuotable(step, language));
    const isProcedure = list[0] === first && list.length > 1 && whole.length * 2 > list.length;
    if (!isProcedure || steps.length < list.length || wordsOfSpeech(said) > MOST_WORDS_OF_STEPS) return undefined;
    for (const step of list) told.add(step);
    const weight = Math.max(...list.map((step) => worthOf(step, weightOf(step))));
    return { label: first.heading ? inWords(first.heading, spoken) : undefined, said, sentence: first, weight };
  }

  function pointOf(sentence: Sentence): SpeakablePoint | undefined {
    const { text, tokens, heading, isPoint, isRow } = sentence;
    const steps = stepsFrom(sentence);
    if (steps) return steps;
    const [fact, ...others] = factsOf.get(sentence) ?? [];
    if (listed.has(text.replace(/\.$/, '')) || (!fact && isSmallTalk(sentence))) return undefined;
    const isWhole = isQuotable(sentence, language);
    // "Occur in the chloroplasts" tells of its heading. "Price elasticity" only looks like it.
    const lacksSubject = tokens[0]?.kind === 'verb' && tokens[1]?.kind !== 'noun';
    if (isWhole && isPoint && heading && lacksSubject) return say(sentence, text, { label: heading });
    if (isWhole && !needsOthers(sentence)) return say(sentence, withoutOpener(text, language), { fact });
    // The ear gets lost in a table of more than two columns.
    if (!fact || fact.kind === 'missing' || (isRow && others.length > 0)) return undefined;
    // "Three things limit the output of a firm:" opens a sentence of its own.
    if (fact.term.endsWith(':')) return say(sentence, text, {});
    return fact.kind === 'answered'
      ? say(sentence, fact.answer, { label: fact.about ?? fact.term, fact })
      : say(sentence, fact.meaning, { label: fullTerm(fact), fact });
  }

  const parts = sections.map(({ heading, sentences: own }) => ({
    heading: heading ? inWords(heading, spoken) : undefined,
    isRecap: goesOverAgain(heading) && !isGlossary(heading),
    points: own.flatMap((sentence) => (told.has(sentence) ? [] : (pointOf(sentence) ?? []))),
  }));
  const telling = parts.filter(({ points }) => points.length > 0);
  return telling.some(({ isRecap }) => !isRecap) ? telling.filter(({ isRecap }) => !isRecap) : telling;
}
