// All that a message could mean after a question, each with its answer.
import { languageOfSentence } from '../../../language/languageOf.ts';
import { fold } from '../../../language/words.ts';
import { isSolved, solveQuestion, type Solved } from '../../answerQuestion.ts';
import { answerOf } from '../../problem.ts';
import { unitNamed } from '../../quantities/units.ts';
import type { Edit } from './edit.ts';
import { editsOf } from './edits.ts';
import type { Context } from './measures.ts';
import { messageText, questionText } from './text.ts';

/** Each takes some milliseconds to be solved, and the likelier ones come first. */
const MOST_EDITS = 120;

/** An edit whose question can be answered. */
export type Option = { edit: Edit; answer: string };
export type Reading = { context: Omit<Context, 'isCommon'>; options: Option[]; own: string };

export const answersTo = (question: string) => {
  const outcomes = solveQuestion(question);
  return outcomes.every(isSolved) ? outcomes.map(({ result }) => answerOf(result)).join('; ') : '';
};

/** "1.2 kg", if the answer is a number with a unit. */
function measuredIn(answer: string) {
  const [, number, unit = ''] = /^\$(-?[\d.]+)\\,\\text\{(.*)$/.exec(answer) ?? [];
  const name = unit.replace(/\}(?:\^\{(\d)\})?\$.*$/, '$1');
  return number && unitNamed(name) ? `${number} ${name}` : undefined;
}

/** All that a message could mean after a question with one answer. */
export function readingsOf(written: string, message: string, { problem, result }: Solved): Reading {
  const language = languageOfSentence(written);
  const own = answerOf(result);
  const question = questionText(written, language, (other) => answersTo(other) === own);
  const said = messageText(message, question, language);
  const options = editsOf(question, said, problem, measuredIn(own))
    .slice(0, MOST_EDITS)
    .flatMap((edit) => {
      const answer = answersTo(edit.question);
      return answer ? { edit, answer } : [];
    });
  const isSmall: Context['isSmall'] = ({ text }) => language.smallWords.has(fold(text));
  return { context: { question, message: said, problem, isSmall }, options, own };
}
