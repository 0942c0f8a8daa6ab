// "And for 30%?" asks the last question again, with something else in it.
import { remembering } from '../../language/remembering.ts';
import { isSolved, solveQuestion } from '../answerQuestion.ts';
import { accountedFor } from './accountedFor.ts';
import { weighed } from './weighing/likeliest.ts';
import { answersTo } from './weighing/readings.ts';

/** A wrong answer does more harm than none. What each word speaks for is only dropped where the weights tell against it. */
export const BARS = { alone: 0.95, accountedFor: 0.2 };
const LONGEST = 100;

const variationsOf = remembering((conversation: string): [question?: string] => {
  const [question = '', message = ''] = conversation.split('\0');
  const [solved, another] = solveQuestion(question);
  if (!solved || another || !isSolved(solved) || message.length > LONGEST) return [];
  const strict = accountedFor(question, message);
  const best = weighed(question, message);
  if (strict) return (best?.chanceOf(answersTo(strict)) ?? 1) >= BARS.accountedFor ? [strict] : [];
  return best && best.chance >= BARS.alone ? [best.question] : [];
}, 200);

/** The question as it stands after the change. Nothing, if it isn't clear what is to change, or what the rest means then. */
export const variationOf = (question: string, message: string) => variationsOf(`${question}\0${message}`)[0];
