import type { QuizOption } from '../../../src/contract/models/studyItems.ts';
import type { Digest } from '../facts/digest.ts';
import type { Fact } from '../facts/fact.ts';
import { nounsIn } from '../text/grammar.ts';
import { ENGLISH } from '../text/languages.ts';
import { toMarkdown } from '../text/markup.ts';
import { askedFacts } from './asked.ts';
import { choicesFor } from './choices.ts';
import type { Draft } from './draft.ts';
import { FAIRNESS, withFairOptions, type Fairness } from './fairness.ts';
import { rivalsAmong } from './rivals.ts';

type Question = { question: string; options: QuizOption[] };
type FairChoice = ReturnType<typeof withFairOptions>;

/** Steps through the places in an order that doesn't repeat with every fourth question. */
const placeOfRight = (index: number, options: number) => (index + Math.floor(index / 3) + 1) % options;

function questionFrom({ fact, choice }: { fact: Fact; choice: FairChoice }, index: number): Draft<Question> {
  const mixed = choice.wrong
    .map(({ text }) => ({ text: toMarkdown(text), isCorrect: false }))
    .toSpliced(placeOfRight(index, choice.wrong.length + 1), 0, { text: toMarkdown(choice.right), isCorrect: true });
  const options = fact.kind === 'year' ? mixed.toSorted((a, b) => Number(a.text) - Number(b.text)) : mixed;
  return { fields: { question: choice.question, options }, sentence: fact.sentence, weight: fact.weight };
}

/** Of 700 judged questions, those on facts of less worth were seldom good ones, least of all among easy options. */
const LEAST_WORTH = { fair: 0.6, easy: 1.2 };
/** A quiz with fewer questions takes doubtful ones along. */
const FEW_QUESTIONS = 5;

export function quiz(digest: Digest): Draft<Question>[] {
  const { spareFacts, language } = digest;
  const facts = askedFacts(digest);
  const spare = spareFacts.filter(({ term }) => language !== ENGLISH || nounsIn(term).length > 0);
  const rivalsOf = rivalsAmong(facts, spare, language);
  const asked = facts.flatMap((fact, index) => {
    const choices = choicesFor(fact, index, rivalsOf(fact), language).map((each) => withFairOptions(each, language));
    const best = choices.toSorted((a, b) => b.fairness - a.fairness);
    const choice = best.find(({ fairness, hasHoles }) => fairness >= FAIRNESS.fair && !hasHoles) ?? best[0];
    return choice ? { fact, choice } : [];
  });
  const reaching = (fairness: Fairness) => asked.filter(({ choice }) => choice.fairness >= fairness);
  // Whoever pastes a list of terms means all of them.
  if (facts.every(({ sentence }) => sentence.entry)) return reaching(FAIRNESS.anything).map(questionFrom);
  const fair = reaching(FAIRNESS.fair);
  const good = reaching(FAIRNESS.mixed).filter(
    ({ fact, choice }) => fact.weight >= LEAST_WORTH[choice.fairness >= FAIRNESS.fair ? 'fair' : 'easy'],
  );
  if (good.length >= FEW_QUESTIONS) return good.map(questionFrom);
  const doubtful = asked.filter((each) => good.includes(each) || fair.includes(each));
  return (doubtful.length > 0 ? doubtful : reaching(FAIRNESS.mixed)).map(questionFrom);
}
