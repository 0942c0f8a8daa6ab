import type { QuizOption } from '../../../src/contract/models/studyItems.ts';
import type { Digest } from '../facts/digest.ts';
import { distinctBy, inTextOrder, type Definition, type Fact } from '../facts/fact.ts';
import { givesAway } from '../facts/gaps.ts';
import { ENGLISH, type Language } from '../text/languages.ts';
import { toMarkdown } from '../text/markup.ts';
import { asksQuestion } from '../text/sentences.ts';
import { capitalised, fold } from '../text/words.ts';
import { withGapLine, type Draft } from './draft.ts';
import { termQuestion } from './questions.ts';
import { nameKey, rivalsAmong } from './rivals.ts';

type Question = { question: string; options: QuizOption[] };
type Choice = { question: string; right: string; wrong: string[] };

const WRONG_OPTIONS = 3;
/** Four longer meanings don't fit on a phone. */
const MAX_MEANING_OPTION = 130;

const isShortDefinition = (fact: Fact): fact is Definition =>
  fact.kind === 'definition' && fact.meaning.text.length <= MAX_MEANING_OPTION;

/** Beside a whole sentence, a single word is no temptation. */
const MOST_TIMES_LONGER = 3;
const areAlike = (a: string, b: string) =>
  Math.max(a.length, b.length) <= MOST_TIMES_LONGER * Math.max(10, Math.min(a.length, b.length));

/** The term is given, and its meaning is one of the options. */
function choiceOfMeanings(fact: Fact, rivals: Fact[], language: Language): Choice | undefined {
  if (!isShortDefinition(fact) || givesAway(fact.meaning.text, fact.term, language)) return undefined;
  const wrong = rivals
    .filter(isShortDefinition)
    .filter(({ meaning }) => !givesAway(meaning.text, fact.term, language))
    .map(({ meaning }) => meaning.text)
    .filter((text) => areAlike(text, fact.meaning.text));
  const question = toMarkdown(termQuestion(fact, language));
  return wrong.length >= WRONG_OPTIONS ? { question, right: fact.meaning.text, wrong } : undefined;
}

function questionForTerm(fact: Fact, language: Language) {
  if (fact.kind === 'definition') return [language.askWhich ?? [], toMarkdown(fact.meaning.text)].flat().join('\n\n');
  if (language !== ENGLISH) return withGapLine(fact.gap);
  // "An" would rule out every option that starts with a consonant.
  return withGapLine({ ...fact.gap, before: fact.gap.before.replace(/\b(a)n? $/i, '$1(n) ') });
}

/** The meaning or the sentence is given, and the term is one of the options. */
function choiceOfTerms(fact: Fact, rivals: Fact[], language: Language): Choice | undefined {
  const clue = fact.kind === 'definition' ? fact.meaning.text : `${fact.gap.before} ${fact.gap.after}`;
  if (givesAway(clue, fact.term, language)) return undefined;
  const kin = 'kin' in fact ? fact.kin : [];
  const { unused = [], inClue = [] } = Object.groupBy(
    [...kin.filter((term) => nameKey(term) !== nameKey(fact.term)), ...rivals.map(({ term }) => term)],
    (term) => (givesAway(clue, term, language) ? 'inClue' : 'unused'),
  );
  // Among a glossary's small terms, one with a capital would stand out.
  const isAllGlossary = [fact, ...rivals].every(({ sentence }) => sentence.entry);
  const optionOf = (term: string) => (isAllGlossary ? term : capitalised(term));
  return {
    question: questionForTerm(fact, language),
    right: optionOf(fact.term),
    wrong: [...unused, ...inClue].map(optionOf),
  };
}

/** One thing that the text tells of a subject is given, and the subjects are the options. */
function choiceOfSubjects(fact: Fact, rivals: Fact[], language: Language): Choice | undefined {
  const { entry } = fact.sentence;
  if (!entry?.field || givesAway(entry.meaning, entry.field.subject, language)) return undefined;
  return {
    question: toMarkdown(`${entry.field.name}: ${entry.meaning}`),
    right: entry.field.subject,
    wrong: rivals.flatMap(({ sentence }) => sentence.entry?.field?.subject ?? []),
  };
}

/** The material's own question, with answers about as long as its own to choose from. */
function choiceOfAnswers(fact: Fact, rivals: Fact[], language: Language): Choice | undefined {
  const choice = choiceOfMeanings(fact, rivals, language);
  const misfit = (answer: string) => Math.abs(answer.length - (choice?.right.length ?? 0));
  return choice && { ...choice, wrong: choice.wrong.toSorted((a, b) => misfit(a) - misfit(b)) };
}

function choiceFor(fact: Fact, rivals: Fact[], language: Language, index: number) {
  if (fact.sentence.entry?.field) return choiceOfSubjects(fact, rivals, language);
  if (asksQuestion(fact.term)) return choiceOfAnswers(fact, rivals, language);
  const ofMeanings = index % 3 === 1 ? choiceOfMeanings(fact, rivals, language) : undefined;
  return ofMeanings ?? choiceOfTerms(fact, rivals, language);
}

/** Steps through the places in an order that doesn't repeat with every fourth question. */
const placeOfRight = (index: number, options: number) => (index + Math.floor(index / 3) + 1) % options;

export function quiz({ facts, spareFacts, language }: Digest): Draft<Question>[] {
  const rivalsOf = rivalsAmong(inTextOrder([...facts, ...spareFacts]), language);
  // A choice of two is the toss of a coin, and only worth it where the text has no more to offer.
  const fewestWrong = facts.length > 2 ? 2 : 1;

  return facts.flatMap((fact, index) => {
    const choice = choiceFor(fact, rivalsOf(fact), language, index);
    const wrong = distinctBy(choice?.wrong ?? [], fold).slice(0, WRONG_OPTIONS);
    if (!choice || wrong.length < fewestWrong) return [];
    const options = wrong
      .map((text) => ({ text: toMarkdown(text), isCorrect: false }))
      .toSpliced(placeOfRight(index, wrong.length + 1), 0, { text: toMarkdown(choice.right), isCorrect: true });
    return { fields: { question: choice.question, options }, sentence: fact.sentence, weight: fact.weight };
  });
}
