// "And for 30%?" asks the last question again, with something else in it.
import { remembering } from '../../language/remembering.ts';
import { isSolved, solveQuestion } from '../answerQuestion.ts';
import { accountedFor } from './accountedFor.ts';
import { weighed } from './weighing/likeliest.ts';
import { answersTo } from './weighing/readings.ts';

/** A wrong answer does more harm than none. What each word speaks for is only dropped where the weights tell against it. */
const BARS = { alone: 0.95, accountedFor: 0.35 };

/** Which of the two ways to follow, if any. `chance` is how likely the weights find the answer of the strict one, if they know it. */
export function wayOf(strict: { chance?: number } | undefined, best: { chance: number } | undefined) {
  if (strict) return (strict.chance ?? 1) >= BARS.accountedFor ? 'strict' : undefined;
  return best && best.chance >= BARS.alone ? 'weighed' : undefined;
}

const LONGEST = 100;

const variationsOf = remembering((conversation: string): [question?: string] => {
  const [question = '', message = ''] = conversation.split('\0');
  const [solved, another] = solveQuestion(question);
  if (!solved || another || !isSolved(solved) || message.length > LONGEST) return [];
  const strict = accountedFor(question, message);
  const best = weighed(question, message);
  const way = wayOf(strict === undefined ? undefined : { chance: best?.chanceOf(answersTo(strict)) }, best);
  return way === 'strict' ? [strict] : way === 'weighed' ? [best?.question] : [];
}, 200);

/** The question as it stands after the change. Nothing, if it isn't clear what is to change, or what the rest means then. */
export const variationOf = (question: string, message: string) => variationsOf(`${question}\0${message}`)[0];
