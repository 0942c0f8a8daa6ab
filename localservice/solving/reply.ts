import type { KeyTerm, SolveAnswer } from '../../src/contract/models/solve.ts';
import { answersOf, isSolved, solveQuestion } from './answerQuestion.ts';
import { explainedTerms } from './declining/explainedTerms.ts';
import { guessIn, verdictOn } from './questions/guesses.ts';
import { keyTermsIn } from './topics.ts';

/** `earlier` holds the follow-up questions so far. */
export type Conversation = { question: string; answers: SolveAnswer[]; earlier: string[] };

const ORDINALS = ['first', 'second', 'third', 'fourth', 'fifth', 'sixth', 'seventh', 'eighth', 'ninth', 'tenth'];
const NUMBERS = ['one', 'two', 'three', 'four', 'five', 'six', 'seven', 'eight', 'nine', 'ten'];
const RECENT_QUESTIONS = 20;
const TERM_QUESTION = /^(?:what(?:['’]?s| is| are| does| do)|define|explain) (?:an? |the )?([a-z ]+?)(?: mean)?[?.]?$/i;

const WHAT_I_DO =
  'I can go through a step again ("Explain step 2"), check your own answer ("Is x = 5 right?"), say what a term means, or work out a new problem.';

/** What can be worked out exactly: a new problem, or whether the student's own answer is right. */
export function workOut(question: string, conversation: Conversation): string | undefined {
  const guess = guessIn(question);
  const verdict =
    guess && latestOf(conversation).flatMap(({ problem, result }) => verdictOn(guess, problem, result) ?? []);
  if (verdict?.length === 1) return verdict.join();

  const outcomes = solveQuestion(question);
  return outcomes.some(isSolved) ? answersOf(outcomes, question).map(writtenOut).join('\n\n---\n\n') : undefined;
}

export function writeReply(question: string, conversation: Conversation): string {
  const workedOut = workOut(question, conversation);
  if (workedOut) return workedOut;

  const stepNumber = numberOf('step', question);
  if (stepNumber !== undefined)
    return explainStep(stepNumber, numberOf('(?:question|problem)', question), conversation);

  const asked = TERM_QUESTION.exec(question.trim())?.[1]?.toLowerCase();
  const term = keyTermsIn([asked ?? '']).find((each) => each.term === asked);
  if (term) return defined(term);
  const [explained] = explainedTerms(question);
  if (explained) return explained.paragraph;

  const reason = solveQuestion(question)
    .flatMap((outcome) => (isSolved(outcome) ? [] : outcome.message))
    .find(Boolean);
  return `${reason ? `I can't solve this as it stands. ${reason}` : "I can't answer that."}\n\n${WHAT_I_DO}`;
}

/** What was solved last. */
function latestOf({ question, earlier }: Conversation) {
  return (
    [question, ...earlier.slice(-RECENT_QUESTIONS)]
      .map((each) => solveQuestion(each).filter(isSolved))
      .findLast((solved) => solved.length > 0) ?? []
  );
}

const defined = ({ term, definition }: KeyTerm) => `**${term}**: ${definition}`;

function writtenOut({ finalAnswer, solvingSteps }: SolveAnswer) {
  if (solvingSteps.length === 0) return finalAnswer;
  const steps = solvingSteps.map(({ step, title, explanation }) => `**Step ${step}: ${title}**\n\n${explanation}`);
  return [...steps, `**Answer:** ${finalAnswer}`].join('\n\n');
}

/** The number in "step 2", "step two", "the second step" or "the 2nd step". The last one is -1. */
function numberOf(noun: string, text: string) {
  const after = new RegExp(String.raw`\b${noun}\s*(?:#|no\.?|number)?\s*(\d+|${NUMBERS.join('|')})\b`, 'i');
  const before = new RegExp(String.raw`\b(\d+(?:st|nd|rd|th)|last|final|${ORDINALS.join('|')})\s+${noun}\b`, 'i');
  const word = (after.exec(text) ?? before.exec(text))?.[1]?.toLowerCase();
  if (word === undefined) return undefined;
  if (word === 'last' || word === 'final') return -1;
  return /^\d/.test(word) ? parseInt(word) : Math.max(NUMBERS.indexOf(word), ORDINALS.indexOf(word)) + 1;
}

const pick = <Item>(items: Item[], number: number) => (number === -1 ? items.at(-1) : items[number - 1]);

/** "Step 2" is of what was solved last, and "step 2 of question 1" is of the question that opened the conversation. */
function explainStep(stepNumber: number, questionNumber: number | undefined, { answers, earlier }: Conversation) {
  const latest = earlier.slice(-RECENT_QUESTIONS).findLast((each) => solveQuestion(each).some(isSolved));
  const choice = latest && questionNumber === undefined ? answersOf(solveQuestion(latest), latest) : answers;
  const answer =
    questionNumber === undefined ? choice.find((each) => each.solvingSteps.length > 0) : pick(choice, questionNumber);
  const steps = answer?.solvingSteps ?? [];
  if (!answer || steps.length === 0) return `I have no steps for that question.\n\n${WHAT_I_DO}`;

  const named = pick(steps, stepNumber);
  if (!named) return `That solution has steps 1 to ${steps.length}. Which of them shall I go through?`;

  const ofQuestion = choice.length > 1 ? ` of question ${choice.indexOf(answer) + 1}` : '';
  const before = steps[named.step - 2]?.explanation.match(/\$\$\n.*\n\$\$/g);
  return [
    `**Step ${named.step}${ofQuestion}: ${named.title}**`,
    ...(before ? ['The step before it left us with:', ...before] : []),
    named.explanation,
    ...keyTermsIn([named.title]).map(defined),
  ].join('\n\n');
}
