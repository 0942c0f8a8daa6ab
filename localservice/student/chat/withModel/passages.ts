import { languageOf } from '../../../ground/language/languageOf.ts';
import type { Language } from '../../../ground/language/languages/language.ts';
import { asksQuestion, splitSentences } from '../../../ground/language/sentences.ts';
import { tokensOf } from '../../../models/languageModel/prompting.ts';
import { digestOf } from '../../../skills/writing/digest.ts';
import type { Material } from '../../../skills/writing/material.ts';
import { toMarkdown } from '../../../skills/writing/page/markup.ts';
import { pointsAlone } from '../../../skills/writing/summaries/keyPoints.ts';
import { byWeight, inTextOrder } from '../../../skills/writing/terms/fact.ts';
import { inTurns } from '../byRules/keyPoints.ts';
import type { Question } from '../byRules/question.ts';
import { itemToAsk } from '../byRules/quiz.ts';
import { closenessTo, pieceOf, type Piece, type Search } from './closeness.ts';
import { withoutObjectives } from './objectives.ts';

type Sentence = Piece & { place: number; line: number; paragraph: number };

const GAP = '\n…\n';
/** Terms are looked for in the paragraphs of so many sentences, since a book would take too long. */
const MOST_SEARCHED = 200;
/** Sentences with less than this share of the best one's weight only take time to read. */
const NEARLY_AS_CLOSE = 0.3;
/** A line may end where its page did, in the midst of a sentence. */
const BROKEN_LINE = /(?<![.!?:;])\n(?=\p{Ll})/gu;

const sentencesOf = (text: string, language: Language) =>
  withoutObjectives(text.split(/\n\s*\n/))
    .flatMap((lines, paragraph) =>
      lines
        .replace(BROKEN_LINE, ' ')
        .split('\n')
        .flatMap((line, number) => splitSentences(line).map((sentence) => ({ sentence, line: number, paragraph }))),
    )
    .map(({ sentence, ...where }, place): Sentence => ({ ...pieceOf(sentence, language), ...where, place }));

/** What the text around the closest sentences explains of the terms that are asked about, a sentence for each. */
function explanations(ranked: Sentence[], all: Sentence[], { words }: Search, language: Language) {
  const near = new Set(ranked.slice(0, MOST_SEARCHED).map(({ paragraph }) => paragraph));
  const text = all.filter(({ paragraph }) => near.has(paragraph));
  const asked = new Set(pieceOf(words, language).words.keys());
  const terms = digestOf({ name: '', text: joined(text) }).facts.flatMap((fact) => {
    if (fact.kind === 'answered' || (fact.kind === 'missing' && !fact.isSure)) return [];
    const named = [...pieceOf(fact.term, language).words.keys()];
    if (named.length === 0 || !named.every((word) => asked.has(word))) return [];
    const told = fact.kind === 'definition' ? `${fact.term}: ${fact.meaning}` : fact.sentence.text;
    return { named, text: toMarkdown(told), weight: named.length * 10 + fact.weight };
  });
  // "Food chain" leaves nothing to say of "food".
  return byWeight(terms).flatMap(({ named, text }) =>
    named.filter((word) => asked.delete(word)).length > 0 ? text : [],
  );
}

/** In their order, and with a sign where something is left out. */
const joined = (sentences: Sentence[]) =>
  sentences
    .toSorted((a, b) => a.place - b.place)
    .map(({ text, place, line, paragraph }, index, all) => {
      const before = all[index - 1];
      if (!before) return text;
      if (before.place < place - 1) return GAP + text;
      if (before.paragraph !== paragraph) return `\n\n${text}`;
      return (before.line === line ? ' ' : '\n') + text;
    })
    .join('');

/**
 * What a language model reads for a question, within `tokens`: all of the material, or what it explains of the terms in
 * question, and the sentences that come closest, with those beside them. `isOnSubject` tells whether they hold the
 * question's words.
 */
export function passagesFor(material: Material, search: Search, tokens: number) {
  const { text } = material;
  if (tokensOf(text) <= tokens) return { text, isOnSubject: true };

  const language = languageOf(text.slice(0, 5000));
  const all = sentencesOf(text, language);
  const closeness = closenessTo(search, all, language);
  // What the text asks doesn't answer.
  const telling = all.filter((sentence) => !asksQuestion(sentence.text));
  const ranked = byWeight(telling.map((sentence) => ({ ...sentence, weight: closeness.of(sentence) })));
  const explained = explanations(ranked, all, search, language);

  const closest = ranked[0]?.weight;
  if (!closest) return { text: gistOf(material, tokens), isOnSubject: closeness.isSubjectOf([]) };

  let room = tokens - tokensOf(explained.join('\n'));
  const read = new Set<Sentence>();
  for (const { place, paragraph, weight } of ranked) {
    if (weight < closest * NEARLY_AS_CLOSE) break;
    for (const sentence of [all[place], all[place + 1], all[place - 1]]) {
      if (!sentence || sentence.paragraph !== paragraph || read.has(sentence)) continue;
      const needed = tokensOf(sentence.text) + 2;
      if (needed > room) continue;
      room -= needed;
      read.add(sentence);
    }
  }
  const isOnSubject = explained.length > 0 || closeness.isSubjectOf([...read]);
  return { text: [...explained, joined([...read])].join('\n\n'), isOnSubject };
}

/** Somebody is about to ask: the process that chooses passages has started then. */
export const prepare = () => {};

/** All of the material, or the weightiest that it says, within `tokens`. */
export const overviewOf = (material: Material, tokens: number) =>
  tokensOf(material.text) <= tokens
    ? { text: material.text, isWhole: true }
    : { text: gistOf(material, tokens), isWhole: false };

/** The weightiest sentences from all parts of the material, within `tokens`. */
function gistOf(material: Material, tokens: number) {
  let room = tokens;
  const points = inTurns(pointsAlone(digestOf(material))).filter(({ text }) => {
    const needed = tokensOf(text) + 1;
    const fits = needed <= room;
    if (fits) room -= needed;
    return fits;
  });
  return inTextOrder(points)
    .map(({ text }) => toMarkdown(text))
    .join('\n');
}

/** What a quiz may ask next. */
export const itemFor = (material: Material, known: Pick<Question, 'items' | 'lastReply'>) =>
  itemToAsk(known, digestOf(material));
