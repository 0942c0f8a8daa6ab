import type { QuizOption } from '../../../src/contract/models/studyItems.ts';
import { ENGLISH } from '../../language/languages/english.ts';
import type { Language } from '../../language/languages/language.ts';
import { capitalised } from '../../language/words.ts';
import type { Digest } from '../digest.ts';
import { toMarkdown } from '../page/markup.ts';
import { byWeight, fullTerm, type Fact } from '../terms/fact.ts';
import { phrasingOf } from '../terms/phrasing.ts';
import { withGap, type Draft } from './draft.ts';
import { otherFigures, otherYears } from './figures.ts';
import { areAlike, givesAway, inShort, rivalFinder } from './rivals.ts';
import { questionAbout } from './writtenTests.ts';

type Question = { question: string; options: QuizOption[] };
type Choice = { question: string; right: string; wrong: string[]; areFigures?: boolean };

const WRONG_OPTIONS = 3;
/** A choice of two is the toss of a coin. */
const FEWEST_WRONG = 2;
const LONGEST_OPTION = 160;
/** Four longer meanings don't fit on a phone. They are the question, and their terms the options. */
const LONGEST_MEANING = 100;
/** A page has at least so many questions, if it can. */
const FEWEST_QUESTIONS = 4;
const LEAST_QUESTIONS = 2;

/** Steps through the places in an order that doesn't repeat with every fourth question. */
const placeOfRight = (index: number, options: number) => (index + Math.floor(index / 3) + 1) % options;

const numberIn = (text: string) => Number(text.replace(/[.,](?=\d{3}(?:\D|$))/g, '').replace(',', '.'));

const answerOf = (fact: Fact) =>
  fact.kind === 'missing' ? fact.gap.answer : fact.kind === 'answered' ? fact.answer : fact.meaning;

/** What stands before a gap in place of an article that fits only some of the options. */
const withOpenArticle = (before: string, language: Language) =>
  language === ENGLISH ? before.replace(/(?<!\p{L})([Aa])n? $/u, '$1(n) ') : before;

export function quiz(digest: Digest): Draft<Question>[] {
  const { facts, spareFacts, language } = digest;
  const { ask } = phrasingOf(language);
  const { termsBeside, meaningsBeside, besideGap } = rivalFinder(digest);
  const groups = Map.groupBy(facts, ({ group }) => group);

  function choiceOf(fact: Fact, index: number, takesAny: boolean): Choice | undefined {
    if (fact.kind === 'missing') {
      const { kind } = fact.known!;
      const { answer } = fact.gap;
      const question = withGap({ ...fact.gap, before: withOpenArticle(fact.gap.before, language) });
      if (kind === 'year') return { question, right: answer, wrong: otherYears(answer, index), areFigures: true };
      if (kind === 'figure') return { question, right: answer, wrong: otherFigures(answer, index), areFigures: true };
      return { question, right: capitalised(answer), wrong: besideGap(fact, takesAny).map(capitalised) };
    }
    // The text tells the same of others: in the next row, or under the same label.
    if (fact.group) {
      const right = answerOf(fact);
      const others = groups.get(fact.group)!.filter((other) => other !== fact);
      const near = others.toSorted((a, b) => distance(a, fact) - distance(b, fact)).map(answerOf);
      return {
        question: toMarkdown(fact.kind === 'definition' ? `${fullTerm(fact)}?` : fact.term),
        right,
        wrong: near.filter((other) => areAlike(other, right)),
      };
    }
    if (fact.kind === 'answered') return undefined;
    const meaning = inShort(fact);
    const meanings = meaning.length > LONGEST_MEANING ? [] : meaningsBeside(fact, LONGEST_MEANING);
    if (meanings.length >= FEWEST_WRONG)
      return { question: toMarkdown(questionAbout(fact, language)), right: meaning, wrong: meanings };
    const question = `${ask.which}\n\n${toMarkdown(fact.meaning)}`;
    return { question, right: capitalised(fact.term), wrong: termsBeside(fact).map(capitalised) };
  }

  function questionOn(fact: Fact, index: number, takesAny = false): Draft<Question> | [] {
    const { question, right, wrong, areFigures } = choiceOf(fact, index, takesAny) ?? {
      question: '',
      right: '',
      wrong: [],
    };
    const others = [...new Set(wrong)].filter((text) => text !== right).slice(0, WRONG_OPTIONS);
    const isFair = others.length >= FEWEST_WRONG && !givesAway(question, right, others);
    if (!isFair || [right, ...others].some(({ length }) => length > LONGEST_OPTION)) return [];
    const mixed = others
      .map((text) => ({ text: toMarkdown(text), isCorrect: false }))
      .toSpliced(placeOfRight(index, others.length + 1), 0, { text: toMarkdown(right), isCorrect: true });
    const options = areFigures ? mixed.toSorted((a, b) => numberIn(a.text) - numberIn(b.text)) : mixed;
    return { fields: { question, options }, sentence: fact.sentence, weight: fact.weight };
  }

  /** Names and figures have their likes. What another word of the text might replace as well is asked only for want of better. */
  const isSure = (fact: Fact) => fact.kind !== 'missing' || !/thing|quality/.test(fact.known!.kind);
  const isMarked = (fact: Fact) => fact.kind === 'missing' && fact.isSure;
  const questions = facts.filter(isSure).flatMap((fact, index) => questionOn(fact, index));
  const asked = new Set(questions.map(({ sentence }) => sentence));
  /** Asks more sentences, for as long as there are too few questions. */
  function fillUp(others: Fact[], fewest: number, takesAny: boolean) {
    for (const fact of others) {
      if (questions.length >= fewest) return;
      const [question] = asked.has(fact.sentence) ? [] : [questionOn(fact, questions.length, takesAny)].flat();
      if (question) questions.push(question);
      if (question) asked.add(fact.sentence);
    }
  }
  // Where a card asks for what has no rivals, its sentence may have another word that has.
  const others = byWeight([...facts, ...spareFacts].filter(({ kind }) => kind === 'missing'));
  fillUp(others.filter(isSure), FEWEST_QUESTIONS, false);
  fillUp(others.filter(isMarked), LEAST_QUESTIONS, false);
  // A page with a poor quiz is still better off than one without.
  for (const takesAny of [false, true]) fillUp(others, LEAST_QUESTIONS, takesAny);
  return questions;
}

const distance = (one: Fact, other: Fact) => Math.abs(one.sentence.position - other.sentence.position);
