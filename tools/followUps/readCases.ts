// Reads its share of the cases, since each of them takes dozens of questions to be solved.
import { parentPort, workerData } from 'node:worker_threads';
import { isSolved, solveQuestion } from '../../localservice/solving/answerQuestion.ts';
import { accountedFor } from '../../localservice/solving/variations/accountedFor.ts';
import { measuresOf, measuresOfNone, type Measures } from '../../localservice/solving/variations/weighing/measures.ts';
import { answersTo, readingsOf } from '../../localservice/solving/variations/weighing/readings.ts';
import { wordsIn } from '../../localservice/solving/variations/weighing/words.ts';
import { CASES } from './cases.ts';

export type ReadCase = {
  question: string;
  said: string;
  source: string;
  wanted: string;
  none: Measures;
  /** What comes of the way that accounts for every word. */
  strict?: { answer: string; isRight: boolean };
  options: { measures: Measures; answer: string; isRight: boolean; question: string }[];
};

/** In how many questions' follow-ups a word has to stand. */
const LEAST_QUESTIONS = 3;

const questionsWith = new Map<string, Set<string>>();
for (const { question, said } of CASES)
  for (const { stem } of wordsIn(said)) questionsWith.set(stem, (questionsWith.get(stem) ?? new Set()).add(question));

export const commonWords = () =>
  [...questionsWith].filter(([, questions]) => questions.size >= LEAST_QUESTIONS).map(([stem]) => stem);

function read({ question, said, answer, source, isRight }: (typeof CASES)[number]): ReadCase[] {
  const [solved, another] = solveQuestion(question);
  if (!solved || another || !isSolved(solved)) return [];
  const { context, options, own } = readingsOf(question, said, solved);
  // What is said only after this question would be learnt by heart.
  const isCommon = (stem: string) => {
    const questions = questionsWith.get(stem);
    return questions !== undefined && questions.size - Number(questions.has(question)) >= LEAST_QUESTIONS;
  };
  const known = { ...context, isCommon };
  const strict = accountedFor(question, said);
  const found = strict === undefined ? undefined : answersTo(strict);
  return [
    {
      question,
      said,
      source,
      wanted: answer,
      none: measuresOfNone(known),
      strict: found === undefined ? undefined : { answer: found, isRight: isRight(found) },
      options: options.map((option) => ({
        measures: measuresOf(option.edit, known, option.answer !== own),
        answer: option.answer,
        isRight: isRight(option.answer),
        question: option.edit.question,
      })),
    },
  ];
}

if (parentPort) {
  const { share, shares } = workerData as { share: number; shares: number };
  parentPort.postMessage(CASES.filter((_, at) => Math.floor(at / 7) % shares === share).flatMap(read));
}
