import { tokensOf } from '../../model/prompting.ts';
import { byWeight } from '../../writing/facts/fact.ts';
import type { Material } from '../../writing/material.ts';
import { leadsToObjectives } from '../../writing/text/apparatus.ts';
import { languageOf, type Language } from '../../writing/text/languages.ts';
import { asksQuestion, endsInStop, splitSentences } from '../../writing/text/sentences.ts';
import { closenessTo, pieceOf, type Piece, type Search } from './closeness.ts';

type Passage = Piece & { place: number; opensPart: boolean };

const PASSAGE_LETTERS = 700;
/** Passages with less than this share of the best one's weight only take time to read. */
const NEARLY_AS_CLOSE = 0.3;
const GAP = '\n…\n';

const isHeading = (paragraph: string) =>
  /^#{1,6} /.test(paragraph) || (paragraph.length < 80 && /[\p{L}\d)]$/u.test(paragraph));

/** Not what a lesson promises to teach. */
function withoutObjectives(paragraphs: string[]) {
  let isPromise = false;
  return paragraphs.filter((paragraph) => {
    const opening = paragraph.trim().replace(/^#+ +/, '');
    isPromise = leadsToObjectives(opening) || (isPromise && /^\s*[-*•]/.test(paragraph));
    return !isPromise;
  });
}

/** Paragraphs put together, each part of the text beginning a new passage with its heading. */
function passagesOf(text: string, language: Language): Passage[] {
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
  return pieces.map(({ text: passage, opensPart }, place) => ({ ...pieceOf(passage, language), place, opensPart }));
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
export function passagesFor({ text }: Material, search: Search, tokens: number) {
  if (tokensOf(text) <= tokens) return { text, isOnSubject: true };

  const language = languageOf(text.slice(0, 5000));
  const passages = passagesOf(text, language);
  const closeness = closenessTo(search, passages, language);
  const ranked = byWeight(passages.map((passage) => ({ ...passage, weight: closeness.of(passage) })));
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
  const whole = read
    .map(
      (passage, index) => (read[index - 1]?.place === passage.place - 1 || index === 0 ? '\n\n' : GAP) + passage.text,
    )
    .join('');
  return { text: whole.trim(), isOnSubject: closeness.isSubjectOf(read) };
}

/** A sentence that says the same in other words has this share of the weight that the same words would have. */
const SAYS_THE_SAME = 0.6;
/** "Plants make sugar, while animals eat it" may come from two sentences that are about as close. */
const ABOUT_AS_CLOSE = 0.9;
/** What comes next gives an example, the reason, or the list that the sentence opens. */
const NEXT_LETTERS = 100;

/** The sentences of the material that say what somebody remembers of it, each with what comes next. */
export function sentencesLike({ text }: Material, remembered: string) {
  const language = languageOf(text.slice(0, 5000));
  const all = withoutObjectives(text.split(/\n\s*\n/))
    .flatMap((paragraph) => paragraph.split('\n'))
    .flatMap(splitSentences);
  const sentences = all
    .map((sentence, place) => ({ ...pieceOf(sentence, language), place }))
    .filter(({ text: sentence }) => endsInStop(sentence) && !asksQuestion(sentence));
  if (sentences.length === 0) return [];

  const alike = splitSentences(remembered).flatMap((words) => {
    const closeness = closenessTo({ words }, sentences, language);
    const whole = pieceOf(words, language);
    const [first, ...others] = byWeight(sentences.map((sentence) => ({ ...sentence, weight: closeness.of(sentence) })));
    if (!first?.weight || first.weight < closeness.of(whole) * SAYS_THE_SAME) return [];
    const left = [...whole.words.keys()].filter((word) => !first.words.has(word));
    const other = others.find(
      ({ weight, words: held }) => weight >= first.weight * ABOUT_AS_CLOSE && left.some((word) => held.has(word)),
    );
    return other ? [first, other] : [first];
  });

  const shown = new Set<number>();
  for (const { place } of alike) {
    shown.add(place);
    let letters = 0;
    for (const [index, sentence] of all.slice(place + 1).entries()) {
      if (letters >= NEXT_LETTERS || sentence.startsWith('#') || asksQuestion(sentence)) break;
      shown.add(place + 1 + index);
      letters += sentence.length;
    }
  }
  return all.filter((_, place) => shown.has(place));
}
