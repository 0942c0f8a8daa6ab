// A solution as a message of the conversation.
import type { SolveAnswer, SolvingStep } from '../../../src/contract/models/solve.ts';

export const stepText = ({ step, title, explanation }: SolvingStep) => `**Step ${step}: ${title}**\n\n${explanation}`;

function answerText({ finalAnswer, solvingSteps }: SolveAnswer) {
  if (solvingSteps.length === 0) return finalAnswer;
  return [...solvingSteps.map(stepText), ...(finalAnswer ? [`**Answer:** ${finalAnswer}`] : [])].join('\n\n');
}

export const writtenOut = (answers: SolveAnswer[]) => answers.map(answerText).join('\n\n---\n\n');
