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

/** A quiz with fewer questions takes easier ones along, since an easy quiz is better than none. */
const FEW_QUESTIONS = 5;

export function quiz(digest: Digest): Draft<Question>[] {
  const { spareFacts, language } = digest;
  const facts = askedFacts(digest);
  const spare = spareFacts.filter(({ term }) => language !== ENGLISH || nounsIn(term).length > 0);
  const ask = (rivalsOf: ReturnType<typeof rivalsAmong>) =>
    facts.flatMap((fact, index) => {
      const choices = choicesFor(fact, index, rivalsOf(fact), language).map((each) => withFairOptions(each, language));
      const best = choices.toSorted((a, b) => b.fairness - a.fairness);
      const choice = best.find(({ fairness, hasHoles }) => fairness >= FAIRNESS.fair && !hasHoles) ?? best[0];
      return choice ? { fact, choice } : [];
    });
  const asked = ask(rivalsAmong(facts, spare, language));
  const reaching = (fairness: Fairness, questions = asked) =>
    questions.filter(({ choice }) => choice.fairness >= fairness);
  // Whoever pastes a list of terms means all of them.
  const isList = facts.every(({ sentence }) => sentence.entry);
  const fair = reaching(isList ? FAIRNESS.anything : FAIRNESS.fair);
  const easy = fair.length < FEW_QUESTIONS ? reaching(FAIRNESS.mixed) : fair;
  const any = easy.length > 0 ? easy : reaching(FAIRNESS.anything, ask(rivalsAmong(facts, spare, language, true)));
  return any.map(questionFrom);
}
