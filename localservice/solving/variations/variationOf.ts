// "And for 30%?" asks the last question again, with something else in it.
import { remembering } from '../../language/remembering.ts';
import { isSolved, solveQuestion } from '../answerQuestion.ts';
import { accountedFor } from './accountedFor.ts';
import { meantBy } from './weighing/chances.ts';
import { answersTo, readingOf } from './weighing/readings.ts';
import learnt from './weighing/weights.json' with { type: 'json' };

const LONGEST = 100;
const common = new Set(learnt.words);
const isCommon = (stem: string) => common.has(stem);

const variationsOf = remembering((conversation: string): [question?: string] => {
  const [question = '', message = ''] = conversation.split('\0');
  const [solved, another] = solveQuestion(question);
  if (!solved || another || !isSolved(solved) || message.length > LONGEST) return [];
  const reading = readingOf(question, message, solved, isCommon);
  return [meantBy(reading, learnt.weights, answersTo, accountedFor(question, message))];
}, 200);

/** The question as it stands after the change. Nothing, if it isn't clear what is to change, or what the rest means then. */
export const variationOf = (question: string, message: string) => variationsOf(`${question}\0${message}`)[0];
