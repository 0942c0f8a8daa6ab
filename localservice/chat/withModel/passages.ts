import { tokensOf } from '../../model/prompting.ts';
import { byWeight } from '../../writing/facts/fact.ts';
import type { Material } from '../../writing/material.ts';
import { leadsToObjectives } from '../../writing/text/apparatus.ts';
import { rankOf } from '../../writing/text/commonWords.ts';
import { languageOf } from '../../writing/text/languages.ts';
import { contentOf, contentWords, tally, wordsOf } from '../../writing/text/words.ts';

type Passage = { text: string; words: Map<string, number>; length: number; place: number; opensPart: boolean };

/** What somebody asks for. The scene is what was spoken of before. */
export type Search = { words: string; scene?: string };

/** "Give me an example" goes on with what was spoken of, and so may "How is it measured?". */
const sceneCounts = (ownWords: number) => [1, 0.6][ownWords] ?? 0.3;
const PASSAGE_LETTERS = 700;
/** The share of a question's words, weighed by their rarity, that the passages must hold to be on the subject. */
const ON_THE_SUBJECT = 0.5;
/** Passages with less than this share of the best one's weight only take time to read. */
const NEARLY_AS_CLOSE = 0.3;
/** Words that come before this one in a list of the most frequent ones are used in any question, and say little. */
const EVERYDAY = 5000;
const EVERYDAY_COUNTS = 0.2;
/** A term is explained where its writer sets it bold. */
const BOLD_COUNTS = 2;
/** How soon further uses of a word add little, and how much a long passage is held to have them by chance (BM25). */
const SATURATION = 1.2;
const LENGTH_COUNTS = 0.75;
const GAP = '\n…\n';

const isHeading = (paragraph: string) =>
  /^#{1,6} /.test(paragraph) || (paragraph.length < 80 && /[\p{L}\d)]$/u.test(paragraph));

const OBJECTIVES = /^#* *(?:(?:learning )?(?:objectives|outcomes)|lernziele|objectifs|objetivos):?$/i;

/** Not what a lesson promises to teach. */
function withoutObjectives(paragraphs: string[]) {
  let isPromise = false;
  return paragraphs.filter((paragraph) => {
    const opening = paragraph.trim();
    isPromise = leadsToObjectives(opening) || OBJECTIVES.test(opening) || (isPromise && /^\s*[-*•]/.test(paragraph));
    return !isPromise;
  });
}

/** Paragraphs put together, each part of the text beginning a new passage with its heading. */
function passagesOf(text: string): Passage[] {
  const { smallWords } = languageOf(text.slice(0, 5000));
  const pieces: { text: string; opensPart: boolean }[] = [];
  let isUnderHeading = false;
  const paragraphs = withoutObjectives(text.split(/\n\s*\n/));
  for (const paragraph of paragraphs.flatMap((each) => each.match(/[^]{1,1400}(?:\s|$)|\S{1400}/g) ?? [])) {
    const last = pieces.at(-1);
    const opensPart = isHeading(paragraph.trim()) && !isUnderHeading;
    if (last && !opensPart && (isUnderHeading || last.text.length + paragraph.length <= PASSAGE_LETTERS)) {
      last.text += `\n\n${paragraph.trim()}`;
    } else if (paragraph.trim()) pieces.push({ text: paragraph.trim(), opensPart });
    isUnderHeading = isHeading(paragraph.trim());
  }
  return pieces.map((piece, place) => {
    const words = contentWords(piece.text, smallWords);
    const bold = [...piece.text.matchAll(/\*\*(.+?)\*\*/g)].flatMap(([, term = '']) => contentWords(term, smallWords));
    const again = bold.flatMap((word) => Array<string>(BOLD_COUNTS).fill(word));
    return { ...piece, place, words: tally([...words, ...again]), length: words.length };
  });
}

/** Evenly from the whole text, parts by their openings, for a question about nothing in particular. */
function survey(passages: Passage[]) {
  const openings = passages.filter(({ opensPart }, index) => opensPart || index === 0);
  const all = openings.length >= 5 ? openings : passages;
  // First every eighth, then every fourth, and so on, so that whatever fits is spread evenly.
  const stepOf = (index: number) => [8, 4, 2].find((step) => index % step === 0) ?? 1;
  return byWeight(all.map((passage, index) => ({ ...passage, weight: stepOf(index) })));
}

/**
 * What a language model reads for a question, within `tokens`: all of the material, or the passages that fit best, in
 * their order. `isOnSubject` tells whether they hold the question's words.
 */
export function passagesFor({ text }: Material, { words, scene = '' }: Search, tokens: number) {
  if (tokensOf(text) <= tokens) return { text, isOnSubject: true };

  const passages = passagesOf(text);
  const uses = tally(passages.flatMap(({ words: held }) => [...held.keys()]));
  const language = languageOf(text.slice(0, 5000));
  const { smallWords } = language;
  const rarity = (word: string) => Math.log(1 + passages.length / (uses.get(word) ?? 1));
  /** Each of its words with whether it is an everyday one. */
  const told = (said: string) =>
    wordsOf(said).flatMap((word) =>
      contentOf([word], smallWords).map((stem) => [stem, (rankOf(word, language) ?? Infinity) < EVERYDAY] as const),
    );
  const asked = told(words);
  const telling = asked.filter(([, isEveryday]) => !isEveryday);
  // "Explain it to me like I'm 12" says nothing of the subject.
  const subject = new Set(
    (telling.length > 0 ? telling : asked.filter(([word]) => uses.has(word))).map(([word]) => word),
  );
  const worth = new Map(
    told(scene).map(([word, isEveryday]) => [
      word,
      rarity(word) * sceneCounts(telling.length) * (isEveryday ? EVERYDAY_COUNTS : 1),
    ]),
  );
  for (const [word] of asked) worth.set(word, rarity(word) * (subject.has(word) ? 1 : EVERYDAY_COUNTS));

  const averageLength = passages.reduce((sum, { length }) => sum + length, 0) / passages.length;
  const weigh = ({ words: held, length }: Passage) => {
    const expected = SATURATION * (1 - LENGTH_COUNTS + (LENGTH_COUNTS * length) / averageLength);
    return [...worth].reduce((sum, [word, value]) => {
      const times = held.get(word) ?? 0;
      return sum + (value * times * (1 + SATURATION)) / (times + expected);
    }, 0);
  };
  const ranked = byWeight(passages.map((passage) => ({ ...passage, weight: weigh(passage) })));
  const [closest] = ranked;
  const best = closest?.weight
    ? ranked.filter(({ weight }) => weight >= closest.weight * NEARLY_AS_CLOSE)
    : survey(passages);

  let room = tokens;
  const read = best.filter((passage) => {
    const needed = tokensOf(passage.text) + 2;
    const fits = needed <= room;
    if (fits) room -= needed;
    return fits;
  });
  read.sort((a, b) => a.place - b.place);
  const held = new Set(read.flatMap((passage) => [...passage.words.keys()]));
  const weightOf = (several: string[]) => several.reduce((sum, word) => sum + rarity(word), 0);
  return {
    text: read
      .map(
        (passage, index) => (read[index - 1]?.place === passage.place - 1 || index === 0 ? '\n\n' : GAP) + passage.text,
      )
      .join('')
      .trim(),
    isOnSubject: weightOf([...subject].filter((word) => held.has(word))) >= ON_THE_SUBJECT * weightOf([...subject]),
  };
}
