import type { Language } from '../../language/languages/language.ts';
import { contentWords, fold, tally } from '../../language/words.ts';
import type { Digest } from '../facts/digest.ts';
import { distinctBy, type Fact } from '../facts/fact.ts';
import { isSelfContained, isStatement } from '../facts/standalone.ts';
import { toMarkdown } from '../text/markup.ts';
import type { Sentence } from '../text/outline.ts';
import { patternsOf } from '../text/patterns.ts';
import { asksQuestion } from '../text/sentences.ts';
import { askedFacts } from './asked.ts';
import type { Draft } from './draft.ts';
import { definesTerm, personQuestion, reasonQuestion, termQuestion, yearQuestion } from './questions.ts';

type Test = { question: string; modelAnswer: string };

const REASON_WEIGHT = 6;
const SECTION_WEIGHT = 1;
/** A longer sentence tells of more than one event, and nobody would answer with all of it. */
const MAX_EVENT_WORDS = 20;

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
  if (fact.kind === 'term')
    return fact.isExplained && definesTerm(fact.gap, language) ? termQuestion(fact, language) : undefined;
  if (fact.kind === 'name') return personQuestion(fact.gap, language);
  const isOneEvent =
    fact.kind === 'year' &&
    yearUses.get(fact.term) === 1 &&
    fact.sentence.words.length <= MAX_EVENT_WORDS &&
    fact.sentence.words.filter((word) => yearUses.has(word)).length === 1;
  return isOneEvent ? yearQuestion(fact.gap, language) : undefined;
}

function factTests(digest: Digest) {
  const { language, sentences } = digest;
  const yearUses = tally(sentences.flatMap(({ words }) => words.filter((word) => /^\d{4}$/.test(word))));
  return askedFacts(digest).flatMap((fact) => {
    const question = questionAbout(fact, language, yearUses);
    return question ? draft(question, modelAnswerOf(fact), fact.sentence, fact.weight) : [];
  });
}

function reasonTests({ keySentences, language, writesSmall }: Digest) {
  return keySentences.flatMap(({ sentence, text, weight }) => {
    const [first = ''] = /^\p{L}+/u.exec(text) ?? [];
    const question = reasonQuestion(
      text,
      !writesSmall(first) && !first.endsWith('ing') && !language.smallWords.has(fold(first)),
      language,
    );
    return question ? draft(question, text, sentence, REASON_WEIGHT + weight) : [];
  });
}

/** "Mode de vie[modifier]" */
const IS_DEBRIS = /[[\]{}|<>]|\\/;

const SENTENCES_OF_ANSWER = 2;
/** Of its heading's words, so many come back where a section's opening answers to it. */
const ANSWERING_SHARE = 0.5;
/** What a sentence is about stands within its first words. */
const WORDS_OF_SUBJECT = 7;

/** Where no sentence can be asked for: asks for a section whose opening answers its heading or, where `isStrict`, has it for its subject. */
function sectionTests({ sections, language }: Digest, isStrict: boolean) {
  const wordsIn = (text: string) => contentWords(text, language.smallWords);
  return sections.flatMap(({ heading, sentences }) => {
    const opening = sentences.slice(0, SENTENCES_OF_ANSWER);
    const [first] = opening;
    if (!first || !heading || IS_DEBRIS.test(heading) || opening.length < SENTENCES_OF_ANSWER) return [];
    const isProse = opening.every(({ text, entry }) => !entry && isStatement(text, language));
    if (!isProse || !isSelfContained(first.text, language)) return [];

    const answer = opening.map(({ text }) => text).join(' ');
    const isQuestion = asksQuestion(heading);
    const told = new Set(wordsIn(isQuestion || !isStrict ? answer : first.words.slice(0, WORDS_OF_SUBJECT).join(' ')));
    const asked = [...new Set(wordsIn(heading))];
    const shared = asked.filter((word) => told.has(word)).length;
    if (shared === 0 || shared < asked.length * ANSWERING_SHARE) return [];
    return draft(isQuestion ? heading : patternsOf(language).askTopic(heading), answer, first, SECTION_WEIGHT);
  });
}

/** The questions that one sentence of the text answers. */
export function sentenceTests(digest: Digest) {
  return distinctBy([...factTests(digest), ...reasonTests(digest)], ({ fields }) => fields.modelAnswer);
}

export function writtenTests(digest: Digest): Draft<Test>[] {
  const ways = [sentenceTests, () => sectionTests(digest, true), () => sectionTests(digest, false)];
  return (
    ways
      .values()
      .map((write) => write(digest))
      .find((tests) => tests.length > 0) ?? []
  );
}
