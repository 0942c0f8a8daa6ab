import { tokensOf } from '../../model/prompting.ts';
import { byWeight } from '../../writing/facts/fact.ts';
import type { Material } from '../../writing/material.ts';
import { rankOf } from '../../writing/text/commonWords.ts';
import { languageOf } from '../../writing/text/languages.ts';
import { contentWords, tally } from '../../writing/text/words.ts';

type Passage = { text: string; words: Set<string>; place: number; opensPart: boolean };

/** What somebody asks for. The scene is what was spoken of before. */
export type Search = { words: string; scene?: string };

/** "And how is it measured?" goes on with what was spoken of. A question with more words of its own hardly does. */
const sceneCounts = (ownWords: number) => (ownWords < 3 ? 1 : 0.3);
const PASSAGE_LETTERS = 700;
/** The share of a question's words, weighed by their rarity, that the passages must hold to be on the subject. */
const ON_THE_SUBJECT = 0.5;
/** Passages with less than this share of the best one's weight only take time to read. */
const NEARLY_AS_CLOSE = 0.3;
/** Words that come before this one in a list of the most frequent ones are used in any question. */
const EVERYDAY = 2500;
const GAP = '\n…\n';

const isHeading = (paragraph: string) =>
  /^#{1,6} /.test(paragraph) || (paragraph.length < 80 && /[\p{L}\d)]$/u.test(paragraph));

/** Paragraphs put together, each part of the text beginning a new passage with its heading. */
function passagesOf(text: string): Passage[] {
  const { smallWords } = languageOf(text.slice(0, 5000));
  const pieces: { text: string; opensPart: boolean }[] = [];
  let isUnderHeading = false;
  for (const paragraph of text.split(/\n\s*\n/).flatMap((each) => each.match(/[^]{1,1400}(?:\s|$)|\S{1400}/g) ?? [])) {
    const last = pieces.at(-1);
    const opensPart = isHeading(paragraph.trim()) && !isUnderHeading;
    if (last && !opensPart && (isUnderHeading || last.text.length + paragraph.length <= PASSAGE_LETTERS)) {
      last.text += `\n\n${paragraph.trim()}`;
    } else if (paragraph.trim()) pieces.push({ text: paragraph.trim(), opensPart });
    isUnderHeading = isHeading(paragraph.trim());
  }
  return pieces.map((piece, place) => ({ ...piece, place, words: new Set(contentWords(piece.text, smallWords)) }));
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
  const uses = tally(passages.flatMap((passage) => [...passage.words]));
  const language = languageOf(text.slice(0, 5000));
  const { smallWords } = language;
  const rarity = (word: string) => Math.log(1 + passages.length / (uses.get(word) ?? 1));
  const worth = new Map<string, number>();
  // "Explain it to me like I'm 12" says nothing of the subject.
  const isTelling = (word: string) => uses.has(word) || (rankOf(word, language) ?? Infinity) > EVERYDAY;
  const sought = new Set(contentWords(words, smallWords).filter(isTelling));
  for (const word of contentWords(scene, smallWords)) worth.set(word, rarity(word) * sceneCounts(sought.size));
  for (const word of sought) worth.set(word, rarity(word));

  const weigh = (held: Set<string>) => [...worth].reduce((sum, [word, value]) => sum + (held.has(word) ? value : 0), 0);
  const ranked = byWeight(passages.map((passage) => ({ ...passage, weight: weigh(passage.words) })));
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
  const held = new Set(read.flatMap((passage) => [...passage.words]));
  const share = [...sought].reduce((sum, word) => sum + (held.has(word) ? rarity(word) : 0), 0);
  const whole = [...sought].reduce((sum, word) => sum + rarity(word), 0);
  return {
    text: read
      .map(
        (passage, index) => (read[index - 1]?.place === passage.place - 1 || index === 0 ? '\n\n' : GAP) + passage.text,
      )
      .join('')
      .trim(),
    isOnSubject: whole === 0 || share / whole >= ON_THE_SUBJECT,
  };
}
