import type { Digest } from '../facts/digest.ts';
import { distinctBy, type Fact } from '../facts/fact.ts';
import { keyPointsOf } from '../readings/keyPoints.ts';
import { ENGLISH, type Language } from '../text/languages.ts';
import { toMarkdown } from '../text/markup.ts';
import type { Sentence } from '../text/outline.ts';
import { contentWords, tally } from '../text/words.ts';
import type { Draft } from './draft.ts';
import { personQuestion, reasonQuestion, termQuestion } from './questions.ts';

type Test = { question: string; modelAnswer: string };

const REASON_WEIGHT = 6;
/** A longer sentence tells of more than one event, and nobody would answer with all of it. */
const MAX_EVENT_WORDS = 20;
/** With fewer questions than this, whole sections are asked about. */
const ENOUGH_TESTS = 3;

const draft = (question: string, answer: string, sentence: Sentence, weight: number): Draft<Test> => ({
  fields: { question: toMarkdown(question), modelAnswer: toMarkdown(answer) },
  sentence,
  weight,
});

/** An answer must hold most of the model's words, so the model is the defining sentence only if that says little else. */
function modelAnswerOf(fact: Fact) {
  const sentence = fact.gap && fact.gap.before + fact.gap.term + fact.gap.after;
  if (fact.kind === 'name') return fact.term;
  if (fact.kind !== 'definition') return sentence ?? '';
  const saysMore =
    !sentence || contentWords(sentence).length > contentWords(fact.term + ' ' + fact.meaning.text).length + 2;
  return saysMore ? fact.meaning.text : sentence;
}

function questionAbout(fact: Fact, language: Language, yearUses: Map<string, number>) {
  if (fact.kind === 'definition') return termQuestion(fact, language);
  if (fact.kind === 'term') return fact.isExplained ? termQuestion(fact, language) : undefined;
  if (fact.kind === 'name') return personQuestion(fact.gap, language);
  const isOneEvent =
    fact.kind === 'year' &&
    language === ENGLISH &&
    yearUses.get(fact.term) === 1 &&
    fact.sentence.words.length <= MAX_EVENT_WORDS &&
    fact.sentence.words.filter((word) => yearUses.has(word)).length === 1;
  return isOneEvent && /\bin $/i.test(fact.gap.before) ? `What happened in ${fact.term}?` : undefined;
}

function factTests({ facts, language, sentences }: Digest) {
  const yearUses = tally(sentences.flatMap(({ words }) => words.filter((word) => /^\d{4}$/.test(word))));
  return facts.flatMap((fact) => {
    const question = questionAbout(fact, language, yearUses);
    return question ? draft(question, modelAnswerOf(fact), fact.sentence, fact.weight) : [];
  });
}

function reasonTests({ keySentences, language, writesSmall }: Digest) {
  if (language !== ENGLISH) return [];
  return keySentences.flatMap(({ sentence, text, weight }) => {
    const question = reasonQuestion(text, !writesSmall(/^\p{L}+/u.exec(text)?.[0] ?? ''));
    return question ? draft(question, text, sentence, REASON_WEIGHT + weight) : [];
  });
}

function sectionTests(digest: Digest) {
  return keyPointsOf(digest, 'standard').flatMap(({ heading, points }) => {
    const [first] = points;
    const answer = points.slice(0, 2).map(({ text, items }) => [text, items.join(', ')].join(' ').trim());
    return first && heading
      ? draft(digest.language.askTopic(heading), answer.join(' '), first.sentence, first.weight)
      : [];
  });
}

/** The questions that one sentence of the text answers. */
export function sentenceTests(digest: Digest) {
  return distinctBy([...factTests(digest), ...reasonTests(digest)], ({ fields }) => fields.modelAnswer);
}

export function writtenTests(digest: Digest): Draft<Test>[] {
  const tests = sentenceTests(digest);
  if (tests.length >= ENOUGH_TESTS) return tests;
  return distinctBy([...tests, ...sectionTests(digest)], ({ sentence }) => sentence);
}
