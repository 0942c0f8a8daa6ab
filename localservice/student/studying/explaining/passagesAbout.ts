// Finds what a material says about an answer: where it says it, and what else.
import { contentWords, tally } from '../../../ground/language/words.ts';
import type { Digest } from '../../../skills/writing/digest.ts';
import { toMarkdown } from '../../../skills/writing/page/markup.ts';
import type { Sentence } from '../../../skills/writing/page/page.ts';
import { byWeight } from '../../../skills/writing/terms/fact.ts';
import { leans, withoutOpener } from '../../../skills/writing/terms/leaning.ts';
import { isQuotable } from '../../../skills/writing/terms/quotable.ts';

/** An item in markdown. `source` is the passage that it came from. */
export type Asked = { question: string; answer: string; wrong: string[]; source?: string };

const MOST_PASSAGES = 2;
const MOST_WORDS = 60;
/** How much of a passage has to be new. */
const FEWEST_NEW = 2;
const SHARE_NEW = 0.25;
/** How much of an item its sentence holds, of the term whoever speaks of it, and of both whoever says enough to be quoted. */
const LEAST = { asked: 0.4, term: 0.7, beside: 0.12, usual: 0.2, other: 0.2 };
const WORTH = { source: 0.5, term: 3, beside: 0.25, elsewhere: 0.6 };
/** The forms of a word share as many. */
const LETTERS_OF_STEM = 6;

/** The sentence, behind the one that it leans on. None if it can't be quoted. */
function withLead(sentence: Sentence, { sentences, language }: Digest): Sentence[] {
  const standsAlone = (each: Sentence) =>
    each.pair !== undefined || each.isRow || (isQuotable(each, language) && !leans(each, language));
  if (standsAlone(sentence)) return [sentence];
  const above = sentences[sentence.position - 1];
  // "For example, …"
  const isTold = isQuotable({ ...sentence, text: withoutOpener(sentence.text, language) }, language);
  return isTold && above?.block === sentence.block && standsAlone(above) ? [above, sentence] : [];
}

/** Measures how much of some words a sentence has. A word counts for more, the fewer sentences have it. */
function scaleOf({ sentences, language }: Digest) {
  const stemsOf = (words: string[]) => new Set(words.map((word) => word.slice(0, LETTERS_OF_STEM)));
  const words = new Map(sentences.map((sentence) => [sentence, stemsOf(sentence.contentWords)]));
  const uses = tally(words.values().flatMap((own) => [...own]));
  const rarity = (some: Set<string>) =>
    some.values().reduce((sum, word) => sum + Math.log(1 + sentences.length / (uses.get(word) ?? 1)), 0);
  return {
    rarity,
    wordsIn: (text: string) => stemsOf(contentWords(text, language.smallWords)),
    wordsOf: (sentence: Sentence) => words.get(sentence)!,
    shareIn: (sentence: Sentence, wanted: Set<string>) =>
      rarity(wanted.intersection(words.get(sentence)!)) / (rarity(wanted) || 1),
  };
}

type Scale = ReturnType<typeof scaleOf>;

/** The sentence that an item asks, and how the item speaks of it: of a term, and of the rest. */
function itemIn({ question, answer, source = '' }: Asked, { sentences }: Digest, scale: Scale) {
  const { rarity, shareIn, wordsIn, wordsOf } = scale;
  const read = wordsIn(`${question} ${answer}`);
  const tells = wordsIn(answer);
  const [nearest] = byWeight(
    sentences.map((sentence) => {
      const isSource = source.includes(toMarkdown(sentence.text));
      // A question may open with the sentence before the one that it asks.
      const likeness = (shareIn(sentence, read) + shareIn(sentence, tells)) / 2;
      return { sentence, weight: likeness + (isSource ? WORTH.source : 0) };
    }),
  );
  if (!nearest || nearest.weight < LEAST.asked) return undefined;
  const { sentence } = nearest;
  // Without the words that only ask.
  const asks = wordsIn(question).intersection(wordsOf(sentence).union(wordsIn(sentence.heading ?? '')));
  // A term is shorter than its meaning, and than a sentence with a gap.
  const [term, rest] = rarity(asks) < rarity(tells) ? [asks, tells] : [tells, asks];
  return { own: sentence, read, term, rest };
}

type Candidate = { passage: Sentence[]; isOther: boolean; weight: number };

/** Besides the opening, the weightiest that say something new, as long as there is room. */
function choose(candidates: Candidate[], opening: Sentence[], known: Set<string>, { wordsOf }: Scale) {
  const chosen = new Set(opening);
  let [left, room] = [MOST_PASSAGES, MOST_WORDS];
  for (const { passage, isOther } of byWeight(candidates)) {
    const added = passage.filter((sentence) => !chosen.has(sentence));
    const said = new Set(added.flatMap((sentence) => [...wordsOf(sentence)]));
    const news = said.difference(known);
    const length = added.reduce((sum, { text }) => sum + text.split(' ').length, 0);
    const isNew = news.size >= Math.max(FEWEST_NEW, said.size * SHARE_NEW);
    // Beside what is told of the thing itself, another one only distracts.
    if (!isNew || length > room || left === 0 || (isOther && left < MOST_PASSAGES)) continue;
    left -= 1;
    room -= length;
    for (const sentence of added) chosen.add(sentence);
    known = known.union(news);
  }
  return chosen;
}

/** The sentence that says what was asked, and what else the text says of the thing. */
type About = { opening: Sentence[]; more: Sentence[][] };

/**
 * Where the text says no more of the thing, `more` is the one term that is most like it. `told` are sentences that the explanation
 * has already. Both are empty if the text doesn't speak of it.
 */
export function passagesAbout(asked: Asked, digest: Digest, told: Sentence[]): About {
  const { sentences, facts } = digest;
  const scale = scaleOf(digest);
  const { rarity, shareIn, wordsIn } = scale;
  const item = itemIn(asked, digest, scale);
  if (!item) return { opening: [], more: [] };
  const { own, read, term, rest } = item;
  const defining = new Set(facts.flatMap(({ kind, sentence }) => (kind === 'definition' ? sentence : [])));
  const isNext = ({ position }: Sentence) => Math.abs(position - own.position) === 1;
  const isInSection = ({ heading }: Sentence) => heading === own.heading;

  function weightOfOther(sentence: Sentence) {
    // The wrong options are what the answer is set apart from, if there are any.
    if (told.length > 0) return 0;
    const likeness = shareIn(sentence, term.union(rest)) * (isInSection(sentence) ? 1 : WORTH.elsewhere);
    return likeness < LEAST.other ? 0 : likeness;
  }

  function weightOfMore(sentence: Sentence) {
    // "It needs no energy": whoever goes on about the thing may do without its words.
    const goesOn = sentence.position > own.position && leans(sentence, digest.language);
    const isBeside =
      isNext(sentence) &&
      sentence.block === own.block &&
      (goesOn || shareIn(sentence, term.union(rest)) >= LEAST.beside);
    if (!isBeside && shareIn(sentence, term) < LEAST.term) return 0;
    const [ofTerm, ofRest] = [WORTH.term * rarity(term), rarity(rest)];
    const likeness = (shareIn(sentence, term) * ofTerm + shareIn(sentence, rest) * ofRest) / (ofTerm + ofRest);
    const weight = likeness + (isBeside ? WORTH.beside : 0);
    return weight < LEAST.usual ? 0 : weight;
  }

  const opening = withLead(own, digest);
  const candidates = sentences.flatMap((sentence) => {
    if (sentence === own || sentence.isRow) return [];
    const isOther = defining.has(sentence);
    const weight = isOther ? weightOfOther(sentence) : weightOfMore(sentence);
    const passage = weight > 0 ? withLead(sentence, digest) : [];
    return passage.length === 0 || passage.some((each) => told.includes(each)) ? [] : { passage, isOther, weight };
  });
  const known = read.union(wordsIn([...asked.wrong, ...[...opening, ...told].map(({ text }) => text)].join(' ')));
  const chosen = choose(candidates, opening, known, scale);
  const passages: Sentence[][] = [];
  for (const sentence of sentences.filter((each) => chosen.has(each))) {
    const last = passages.at(-1);
    if (last?.[0]?.block === sentence.block && (sentence === own || !defining.has(sentence))) last.push(sentence);
    else passages.push([sentence]);
  }
  const isOpening = (passage: Sentence[]) => passage.includes(own);
  return { opening: passages.find(isOpening) ?? [], more: passages.filter((passage) => !isOpening(passage)) };
}
