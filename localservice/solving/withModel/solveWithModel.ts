import type { KeyTerm, SolveAnswer } from '../../../src/contract/models/solve.ts';
import type { Model } from '../../model/model.ts';
import { agree } from './agreement.ts';
import { answerAgain, workOf, writeSolution, type OpenQuestion } from './solution.ts';
import { warningBeside } from './warning.ts';

export type ModelAnswer = { title: string; answer: SolveAnswer; keyTerms: KeyTerm[] };

/** Sure only if a second answer in other words comes to the same. Nothing, if no solution holds up to the checks. */
export async function solveWithModel(
  model: Model,
  question: OpenQuestion,
  signal: AbortSignal,
): Promise<ModelAnswer | undefined> {
  const solution =
    (await writeSolution(model, question, { signal })) ??
    (await writeSolution(model, question, { isAgain: true, signal }));
  if (!solution) return undefined;

  const { derivation, final, language, terms, title } = solution;
  const other = await answerAgain(model, question, signal);
  const isSure = other && (await agree(model, question.part ?? question.text, solution, other, signal));
  return {
    title,
    answer: {
      finalAnswer: isSure ? final : `${final}\n\n**${warningBeside(workOf(derivation), language)}**`,
      solvingSteps: derivation.map(({ aim, work }, at) => ({ step: at + 1, title: aim, explanation: work })),
    },
    keyTerms: terms.map(({ concept, meaning }) => ({ term: concept, definition: meaning })),
  };
}
