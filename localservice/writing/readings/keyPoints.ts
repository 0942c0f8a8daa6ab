import type { READING_LENGTHS } from '../../../src/contract/constants.ts';
import type { Language } from '../../language/languages/language.ts';
import type { Digest } from '../facts/digest.ts';
import { byWeight, distinctBy, inTextOrder, type Fact } from '../facts/fact.ts';
import { followUpOf, isSelfContained } from '../facts/standalone.ts';
import { mentionOf } from '../facts/terms.ts';
import { shownTerm } from '../items/draft.ts';
import { toMarkdown } from '../text/markup.ts';
import type { PlacedTable, Sentence } from '../text/outline.ts';

export type ReadingLength = (typeof READING_LENGTHS)[number];

/** Something worth keeping. `text` reads on its own; `items` are those of the list that it leads in. */
export type Point = { text: string; items: string[]; fact?: Fact; sentence: Sentence; weight: number };
/** Without any points, it has but its tables. */
export type Part = { heading: string | null; points: Point[]; tables: PlacedTable[] };

/** Beside what a section defines: the share of its sentences to keep, and the most points of a whole text. */
const LENGTHS = {
  concise: { share: 0.05, most: 60 },
  standard: { share: 0.25, most: 250 },
  detailed: { share: 0.6, most: 600 },
};
const LIST_WEIGHT = 1;
const STEP_WEIGHT = 5;
const MAX_ITEM_WORDS = 25;
const MAX_ITEMS = 12;
const LEADS_IN = /[:：]$/;

/** Below the heading "Aspirin", the term "Aspirin: Side effects" is written as "Side effects". */
export function labelOf(fact: Fact) {
  const { entry, heading } = fact.sentence;
  return entry?.field && heading?.startsWith(entry.field.subject) ? entry.field.name : shownTerm(fact);
}

function pointOfFact(fact: Fact): Point {
  const { gap, sentence, weight } = fact;
  const asEntry = fact.kind === 'definition' ? `${labelOf(fact)}: ${fact.meaning.text}` : '';
  return { text: gap ? gap.before + gap.term + gap.after : asEntry, items: [], fact, sentence, weight };
}

/** Lists of short items with the words that lead them in, and the bare points of a slide. */
function listPoints(sentences: Sentence[], language: Language): Point[] {
  const isShortItem = (sentence?: Sentence) =>
    sentence?.isListed &&
    !sentence.isStep &&
    !sentence.entry &&
    sentence.words.length <= MAX_ITEM_WORDS &&
    !LEADS_IN.test(sentence.text);
  const isWorthKeeping = ({ text }: Sentence) =>
    /\p{L}{2}/u.test(text) && !text.endsWith('?') && isSelfContained(text, language);

  return sentences.flatMap((first, start) => {
    const lead = sentences[start - 1];
    if (!isShortItem(first) || isShortItem(lead)) return [];
    let end = start;
    while (isShortItem(sentences[end])) end++;
    const list = sentences.slice(start, end);
    if (!lead || !LEADS_IN.test(lead.text)) {
      // A word alone is a point among others that say more.
      const areWords = list.filter(({ words }) => words.length > 1).length * 2 < list.length;
      const points = list.filter((sentence) => isWorthKeeping(sentence) && !(areWords && sentence.words.length === 1));
      return points.map((sentence) => ({
        text: sentence.text,
        items: [],
        sentence,
        weight: sentence.words.length > 1 ? LIST_WEIGHT : LIST_WEIGHT / 2,
      }));
    }
    const announces = { ...lead, text: lead.text.replace(/\b(?:the following|as follows|these)\b/i, 'some') };
    const isWhole = list.length <= MAX_ITEMS && list.every(isWorthKeeping) && isWorthKeeping(announces);
    return isWhole
      ? { text: lead.text, items: list.map(({ text }) => text), sentence: lead, weight: LIST_WEIGHT + 0.5 }
      : [];
  });
}

/** What the text is about, section by section and in its own words. Sections without anything to keep are left out. */
export function keyPointsOf(digest: Digest, length: ReadingLength = 'auto'): Part[] {
  const { share, most } = LENGTHS[length === 'auto' ? 'standard' : length];
  const factsOf = Map.groupBy<Sentence, Fact>([...digest.facts, ...digest.notes], ({ sentence }) => sentence);
  const keyOf = new Map(digest.keySentences.map((key) => [key.sentence, key]));

  const parts = digest.sections.map(({ heading, sentences, tables }) => {
    const facts = sentences.flatMap((sentence) => factsOf.get(sentence) ?? []).map(pointOfFact);
    const terms = facts.filter(({ fact }) => fact?.kind === 'definition' || fact?.kind === 'term');
    const lists = listPoints(sentences, digest.language);
    const listed = new Set(lists.flatMap(({ items }) => items));
    const keys = sentences.flatMap((sentence): Point | [] => {
      const key = listed.has(sentence.text) ? undefined : keyOf.get(sentence);
      const fact = factsOf.get(sentence)?.[0];
      return key ? { ...key, items: [], fact, weight: key.weight + (fact ? 0.5 : 0) } : [];
    });
    // A slide is a summary already.
    const isSlide = sentences.every(({ isListed }) => isListed) && length !== 'concise';
    const room = isSlide
      ? sentences.length
      : Math.max(Math.round(sentences.length * share + share * 2), terms.length > 0 ? 0 : 1);
    // A gap may have taken the sentence before it along.
    const taken = new Set(terms.flatMap(({ sentence, fact }) => [sentence, fact?.lead]));
    const others = distinctBy(byWeight([...keys, ...lists]), ({ sentence }) => sentence).filter(
      ({ sentence }) => !taken.has(sentence),
    );
    const steps = sentences
      .filter(({ isStep }) => isStep)
      .map((sentence): Point => ({ text: sentence.text, items: [], sentence, weight: STEP_WEIGHT }));
    return { heading, tables, points: [...terms, ...steps, ...others.slice(0, room)] };
  });

  const all = distinctBy(byWeight(parts.flatMap(({ points }) => points)), ({ text, items, fact }) =>
    [text, fact?.term, ...items].join(),
  );
  const kept = new Set(all.slice(0, most));
  return parts
    .map((part) => ({ ...part, points: inTextOrder(part.points.filter((point) => kept.has(point))) }))
    .filter(({ points, tables }) => points.length + tables.length > 0);
}

/** Each point with the sentence that goes on about it, which is then no point of its own. */
export function withFollowUps(points: Point[], digest: Digest): (Point & { followUp?: string })[] {
  const followUps = new Map(
    points.map((point) => [point, point.fact && !point.fact.gap ? undefined : followUpOf(point.sentence, digest)]),
  );
  const told = new Set(followUps.values());
  return points
    .filter(({ sentence }) => !told.has(sentence))
    .map((point) => ({ ...point, followUp: followUps.get(point)?.text }));
}

/** The term that a point explains or asks for. A year or a name in it is no key to anything. */
export const keyTermOf = ({ fact }: Point) =>
  fact?.kind === 'definition' || fact?.kind === 'term' ? labelOf(fact) : undefined;

/** The text in markdown, with the point's term in bold. */
export function withBoldTerm(text: string, point: Point) {
  const mention = mentionOf(keyTermOf(point) ?? '', text);
  if (!mention) return toMarkdown(text);
  return toMarkdown(`${mention.before}\ue002${mention.term}\ue002${mention.after}`).replaceAll('\ue002', '**');
}
