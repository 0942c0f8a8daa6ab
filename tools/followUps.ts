// Fits the weights by which a message after a solution is understood, and prints how they judge questions that they haven't seen.
import { writeFileSync } from 'node:fs';
import { join } from 'node:path';
import { isSolved, solveQuestion } from '../localservice/solving/answerQuestion.ts';
import { accountedFor } from '../localservice/solving/variations/accountedFor.ts';
import { meantBy, measuresOfOutcome, type Weights } from '../localservice/solving/variations/weighing/chances.ts';
import { readingOf } from '../localservice/solving/variations/weighing/readings.ts';
import { wordsIn } from '../localservice/solving/variations/weighing/words.ts';
import { answersFor } from './followUps/answers.ts';
import { CASES, type Case } from './followUps/cases.ts';
import { fitChoices, type Choice } from './followUps/fitChoices.ts';
import { ROOT } from './lib/folders.ts';

const FILE = join(ROOT, 'localservice/solving/variations/weighing/weights.json');
const FOLDS = 5;
/** Holds the weights back, so that none of them learns a question by heart. */
const RESTRAINT = 0.3;
const LEAST_WEIGHT = 0.02;
/** In how many questions' follow-ups a word has to stand. */
const LEAST_QUESTIONS = 3;

const questionsWith = new Map<string, Set<string>>();
for (const { question, said } of CASES)
  for (const { stem } of wordsIn(said)) questionsWith.set(stem, (questionsWith.get(stem) ?? new Set()).add(question));
const words = [...questionsWith].filter(([, { size }]) => size >= LEAST_QUESTIONS).map(([stem]) => stem);

const readings = CASES.flatMap((each) => {
  const [solved, another] = solveQuestion(each.question);
  if (!solved || another || !isSolved(solved)) return [];
  // What is said only after this question would be learnt by heart.
  const isCommon = (stem: string) => {
    const questions = questionsWith.get(stem);
    return questions !== undefined && questions.size - Number(questions.has(each.question)) >= LEAST_QUESTIONS;
  };
  return [
    {
      ...each,
      reading: readingOf(each.question, each.said, solved, isCommon),
      strict: accountedFor(each.question, each.said),
    },
  ];
});
type Read = (typeof readings)[number];

const answers = await answersFor(
  new Set(
    readings.flatMap(({ meant = '', strict = '', reading }) => [
      meant,
      strict,
      ...reading.options.map(({ edit }) => edit.question),
    ]),
  ),
);
const answersTo = (question: string) => answers.get(question) ?? '';

const bare = (text: string) => text.toLowerCase().replace(/[^\p{L}\d²³:/=+*<>-]/gu, '');
/** What can't be answered may be right too, if it is the question that was meant. */
function isRight({ answer: wanted, meant = '', agrees }: Case, question: string) {
  const found = answersTo(question);
  if (!wanted) return false;
  return found ? found === answersTo(meant) || agrees(found) : bare(question) === bare(meant);
}

function choiceOf({ reading, ...each }: Read): Choice {
  const options = reading.options.map(({ edit, measures }) => ({
    measures: new Map([
      ...measures,
      ...measuresOfOutcome(edit, answersTo(edit.question), reading.own).map((name) => [name, 1] as const),
    ]),
    isRight: isRight(each, edit.question),
  }));
  return { options: [{ measures: reading.none, isRight: options.every((option) => !option.isRight) }, ...options] };
}

function fit(known: Read[]): Weights {
  const telling = Object.entries(fitChoices(known.map(choiceOf), RESTRAINT)).filter(
    ([, weight]) => Math.abs(weight) >= LEAST_WEIGHT,
  );
  return Object.fromEntries(telling.map(([name, weight]) => [name, Number(weight.toFixed(2))]));
}

const questions = [...new Set(readings.map(({ question }) => question))];
const foldOf = new Map(questions.map((question, at) => [question, at % FOLDS]));
const judged = Array.from({ length: FOLDS }, (_, fold) => {
  const weights = fit(readings.filter(({ question }) => foldOf.get(question) !== fold));
  return readings
    .filter(({ question }) => foldOf.get(question) === fold)
    .map((each) => ({ ...each, given: meantBy(each.reading, weights, answersTo, each.strict) }));
}).flat();

for (const [source, own] of Map.groupBy(judged, (each) => each.source)) {
  const given = own.filter((each) => each.given !== undefined);
  const right = given.filter((each) => isRight(each, each.given!)).length;
  const answerable = own.filter(({ answer }) => answer !== '').length;
  console.log(`${source}: ${right} of ${answerable} answered right, ${given.length - right} answers wrong`);
}
if (process.argv.includes('--wrong'))
  for (const { given, ...each } of judged)
    if (given && !isRight(each, given))
      console.log(`${each.question}\n  ${each.said}\n  ${answersTo(given)} instead of ${each.answer || 'none'}`);

writeFileSync(FILE, `${JSON.stringify({ words, weights: fit(readings) }, null, 2)}\n`);
