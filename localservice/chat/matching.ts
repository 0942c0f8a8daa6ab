import type { Digest } from '../writing/facts/digest.ts';
import { byWeight, inTextOrder } from '../writing/facts/fact.ts';
import type { Sentence } from '../writing/text/outline.ts';
import { contentWords, tally } from '../writing/text/words.ts';

const MOST_MATCHES = 3;
/** The share of a question's words, weighed by their rarity, that a sentence must hold. */
const ENOUGH = 0.45;
/** A further sentence is quoted only if it comes this close to the best. */
const CLOSE = 0.6;
const BONUS = { definition: 1, heading: 0.3, context: 0.3 };

/** The words of asking, as opposed to those of what is asked about. */
const ASKING = `again answer card compare correct define definition describe detail difference don't exactly exam example
  explain get give happen hardest hello help hi hint i'm idea important key know lesson like likely main material mean
  meant new note overview part please point question quiz really right say show simple simply summarise summarize
  summary talk tell term test text thank thing topic understand want word work wrong
  can't doesn't here's how's isn't that's there's what's where's who's`;

function wordsOfQuestion(text: string, { language }: Digest) {
  const english = new Set(contentWords(text));
  return contentWords(text, language.smallWords).filter((word) => english.has(word));
}

/** The sentences that introduce a term made only of these words. */
function definitionsOf(words: string[], digest: Digest) {
  return digest.facts.flatMap(({ kind, term, sentence }) => {
    const termWords = kind === 'definition' || kind === 'term' ? wordsOfQuestion(term, digest) : [];
    return termWords.length > 0 && termWords.every((word) => words.includes(word)) ? { sentence, termWords } : [];
  });
}

/** What a question asks about. A word of asking counts where it is all there is and a term too, like "mean". */
export function subjectOf(question: string, digest: Digest) {
  const { askTerm, askTopic } = digest.language;
  const asking = new Set(contentWords(`${ASKING} ${askTerm('')} ${askTopic('')}`));
  const words = [...new Set(wordsOfQuestion(question, digest))];
  const subject = words.filter((word) => !asking.has(word));
  return subject.length > 0 ? subject : definitionsOf(words, digest).flatMap(({ termWords }) => termWords);
}

/** The sentences that say most about a subject, in the text's order. Of equals, those win that also fit `context`. */
export function bestMatches(subject: string[], digest: Digest, context = ''): Sentence[] {
  if (subject.length === 0) return [];
  const { sentences, sections } = digest;
  const uses = tally(sentences.flatMap((sentence) => [...new Set(sentence.contentWords)]));
  const rarity = (words: string[]) =>
    words.reduce((sum, word) => sum + Math.log(1 + sentences.length / (uses.get(word) ?? 1)), 0);

  /** Gives the measure for how much of `wanted` some words hold, from 0 to 1. */
  function shareOf(wanted: string[]) {
    const [set, whole] = [new Set(wanted), rarity(wanted) || 1];
    return (words: string[]) => rarity([...new Set(words)].filter((word) => set.has(word))) / whole;
  }
  const ofSubject = shareOf(subject);
  const ofContext = shareOf([...new Set(wordsOfQuestion(context, digest))]);
  const defined = new Map(definitionsOf(subject, digest).map(({ sentence, termWords }) => [sentence, termWords]));

  const scored = sections.flatMap((section) => {
    const heading = wordsOfQuestion(section.heading ?? '', digest);
    return section.sentences.flatMap((sentence, index) => {
      const share = ofSubject([...sentence.contentWords, ...heading]);
      if (share < ENOUGH && !defined.has(sentence)) return [];
      const weight =
        (share + ofSubject(sentence.contentWords)) / 2 +
        BONUS.definition * ofSubject(defined.get(sentence) ?? []) +
        BONUS.heading * (index === 0 ? ofSubject(heading) : 0) +
        BONUS.context * ofContext(sentence.contentWords);
      return { sentence, weight };
    });
  });
  return inTextOrder(bestApart(byWeight(scored))).map(({ sentence }) => sentence);
}

/** The sentences that define some other term, and don't mention the subject. */
export function otherDefinitions(subject: string[], { facts }: Digest) {
  const definitions = facts.filter(({ kind }) => kind === 'definition').map(({ sentence }) => sentence);
  return new Set(definitions.filter((sentence) => !sentence.contentWords.some((word) => subject.includes(word))));
}

/** A sentence is quoted with its neighbours, so two that lie close together would repeat each other. */
function bestApart(ranked: { sentence: Sentence; weight: number }[]) {
  const least = CLOSE * (ranked[0]?.weight ?? 0);
  const best: typeof ranked = [];
  for (const match of ranked) {
    if (best.length === MOST_MATCHES || match.weight < least) break;
    const { block, position } = match.sentence;
    const overlaps = best.some(
      ({ sentence }) => sentence.block === block && Math.abs(sentence.position - position) <= 2,
    );
    if (!overlaps) best.push(match);
  }
  return best;
}
