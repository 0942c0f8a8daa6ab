// Chooses what of a text is worth keeping, for whoever wants it shorter.
import type { ReadingLength } from '../../../src/contract/constants.ts';
import { isUnspaced, wordsOf } from '../../language/words.ts';
import type { Digest } from '../digest.ts';
import { toMarkdown } from '../page/markup.ts';
import type { Sentence, Table } from '../page/page.ts';
import type { Fact } from '../terms/fact.ts';
import { leans } from '../terms/leaning.ts';
import { mentionOf } from '../terms/mention.ts';
import { isQuotable } from '../terms/quotable.ts';

/** Something worth keeping, in the words of the text. `term` is what it is about, as it stands there. */
export type Point = { text: string; term?: string; fact?: Fact; sentence: Sentence; weight: number };
/** What stands below one heading. Without any points, it has but its tables. */
export type Part = { heading: string | null; points: Point[]; tables: Table[] };

/** Of each section so many letters are kept, and a share of what it has beside them. `most` limits the points of a whole text. */
const LENGTHS: Record<ReadingLength, { least: number; share: number; most: number }> = {
  concise: { least: 0, share: 0.12, most: 60 },
  auto: { least: 300, share: 0.3, most: 250 },
  standard: { least: 300, share: 0.3, most: 250 },
  detailed: { least: 600, share: 0.6, most: 600 },
};
/** A long sentence holds more, but is harder to keep. */
const HALF_WORTH = 120;
const WORTH_BOLD = 1.4;
const MOST_WORDS_OF_TERM = 4;
/** Sentences that go before one that leans on them. */
const MOST_LED = 2;

export const worthOf = ({ text }: Sentence, weight: number) => weight / (1 + text.length / HALF_WORTH);

const byWorth = (one: Point, other: Point) => other.weight - one.weight;

export function keyPointsOf(digest: Digest, length: ReadingLength = 'auto'): Part[] {
  const { facts, sections, sentences, language, terms, weightOf } = digest;
  const { least, share, most } = LENGTHS[length];
  const factOf = new Map(facts.map((fact) => [fact.sentence, fact]));
  const chiefTerm = new Map<Sentence, string>();
  // What all sentences speak of singles none out.
  for (const { places } of terms.filter(({ weight, isTopic }) => weight >= WORTH_BOLD && !isTopic))
    for (const { sentence, from, to } of places)
      if (!chiefTerm.has(sentence))
        chiefTerm.set(sentence, sentence.text.slice(sentence.tokens[from]!.start, sentence.tokens[to]!.end));

  const pointOf = (sentence: Sentence): Point => {
    const fact = factOf.get(sentence);
    const asked = fact?.kind === 'missing' ? fact.gap.answer : fact?.kind === 'definition' ? fact.term : undefined;
    const bold = sentence.bold.find((words) => wordsOf(words).length <= MOST_WORDS_OF_TERM);
    const term = sentence.pair?.term ?? bold ?? asked ?? chiefTerm.get(sentence);
    const weight = worthOf(sentence, weightOf(sentence));
    return { text: sentence.text, term, fact, sentence, weight };
  };
  const isTold = (sentence: Sentence) =>
    !sentence.isRow && (sentence.pair !== undefined || sentence.isPoint || isQuotable(sentence, language, Infinity));
  /** A numbered list, and what leans on the sentences before it, is kept whole or not at all. */
  const withLead = (sentence: Sentence): Sentence[] | undefined => {
    if (sentence.steps) {
      const list = sentences.filter(({ steps }) => steps === sentence.steps);
      const lead = sentences[list[0]!.position - 1];
      return lead?.text.endsWith(':') ? [lead, ...list] : list;
    }
    const told = [sentence];
    for (let first = sentence; !first.isPoint && !first.pair && leans(first, language); first = told[0]!) {
      const above = sentences[first.position - 1];
      if (above?.block !== sentence.block) return first === sentence ? told : undefined;
      if (told.length > MOST_LED) return undefined;
      told.unshift(above);
    }
    return told;
  };

  const parts = sections.map(({ heading, sentences: own, tables }) => {
    const points = own.filter(isTold).map(pointOf);
    // Notes and slides are a summary already.
    const isSummary =
      length !== 'concise' && own.filter(({ isPoint, pair }) => isPoint || pair).length * 2 > own.length;
    const letters = own.reduce((sum, { text }) => sum + text.length, 0);
    let room = isSummary ? letters : least + share * Math.max(0, letters - least);
    const kept = new Set<Sentence>();
    for (const { sentence } of points.toSorted(byWorth)) {
      if (room <= 0) break;
      for (const each of withLead(sentence) ?? []) {
        if (!kept.has(each)) room -= each.text.length;
        kept.add(each);
      }
    }
    return { heading, tables, points: own.filter((sentence) => kept.has(sentence)).map(pointOf) };
  });

  const best = new Set(
    parts
      .flatMap(({ points }) => points)
      .sort(byWorth)
      .slice(0, most),
  );
  return parts
    .map((part) => ({ ...part, points: part.points.filter((point) => best.has(point)) }))
    .filter(({ points, tables }) => points.length + tables.length > 0);
}

/** What can be told by itself, each with what it is worth. */
export const pointsAlone = ({ sentences, language, weightOf }: Digest) =>
  sentences
    .filter((sentence) => sentence.pair !== undefined || sentence.isPoint || isQuotable(sentence, language))
    .filter((sentence) => !sentence.isRow && (sentence.pair ?? !leans(sentence, language)))
    .map((sentence) => ({ text: sentence.text, sentence, weight: worthOf(sentence, weightOf(sentence)) }));

/** Where a heading has ended, a line parts what follows from it. */
export const headingOf = ({ heading }: Part, index: number) =>
  heading ? [`## ${toMarkdown(heading)}`] : index > 0 ? ['---'] : [];

/** In markdown, with what it is about in bold. */
function withBoldTerm({ text, term = '' }: Point) {
  const mention = mentionOf(term, text);
  if (!mention) return toMarkdown(text);
  return toMarkdown(`${mention.before}\ue002${mention.term}\ue002${mention.after}`).replaceAll('\ue002', '**');
}

export const proseOf = (points: Point[]) => points.map(withBoldTerm).join(isUnspaced(points[0]?.text ?? '') ? '' : ' ');
