// Every way in which a message could change a question. Which of them is meant is weighed (`measures.ts`).
import { statementOf } from '../../problem.ts';
import type { Edit } from './edit.ts';
import type { Context } from './measures.ts';
import { amountAndWord, otherAmounts } from './otherAmounts.ts';
import { otherFormulas, otherSigns } from './otherFormulas.ts';
import { otherLists } from './otherLists.ts';
import { otherTasks } from './otherTasks.ts';
import { otherQuestion, otherUnits, otherWords } from './otherWords.ts';

/** `found` is the answer to the question, if that has a unit. */
export function editsOf({ question, message, problem, isSmall }: Context, found?: string): Edit[] {
  const tasks = otherTasks(problem, message).map(({ problem: other, ...edit }) => ({
    ...edit,
    changes: [],
    question: statementOf(other),
  }));
  return [
    ...otherAmounts(question, message),
    ...otherLists(question, message),
    ...otherFormulas(question, message),
    ...otherSigns(question, message),
    ...tasks.filter((task) => task.question !== statementOf(problem)),
    ...otherUnits(message, found),
    ...otherQuestion(question, message),
    ...otherWords(question, message, isSmall),
    ...amountAndWord(question, message),
  ].filter((edit) => edit.question !== question.text);
}
