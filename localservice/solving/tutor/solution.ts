import { z } from 'zod';
import type { SolveAnswer } from '../../../src/contract/models/solve.ts';
import type { Model, Picture } from '../../model/model.ts';
import { asMaterial, MATERIAL_IS_DATA } from '../../model/prompting.ts';
import { hasFalseSum, names, valueOfSum } from './sums.ts';

/** Some servers fill the fields in the order of the alphabet, so that thinking comes before the answer. */
const solutionSchema = z.object({
  derivation: z.array(z.object({ aim: z.string(), work: z.string() })),
  expression: z.string(),
  final: z.string(),
  language: z.string(),
});
type Solution = z.infer<typeof solutionSchema>;
type Attempt = Solution & { value?: number };

export type OpenQuestion = { text: string; subject: string; pictures?: Picture[] };

const FIELDS = `Fill in:
- derivation: the steps, each with an aim of a few words and its work in one or two short sentences. Formulas stand between dollar signs.
- expression: if the answer is a number, the one sum that gives it, in plain numbers with + - * / ^ ( ), such as (12 - 5) * 3. Otherwise leave it empty.
- final: only the answer, short, with its unit.
- language: the two-letter code of the language of the question.
Write derivation and final in the language of the question.`;

const EXAMPLE = `Example: "Ben has 12 marbles and loses 5. His sister has 3 times as many as he has left. How many has she?"
{"derivation":[{"aim":"Find what Ben has left","work":"He loses 5 of 12 marbles: $12 - 5 = 7$."},{"aim":"Find what his sister has","work":"She has 3 times as many: $7 * 3 = 21$."}],"expression":"(12 - 5) * 3","final":"21 marbles","language":"en"}`;

/** The same task in other words: where a model errs, it seldom errs twice in the same way. */
const TASKS = [
  (subject: string) => `You are a patient teacher. Solve the student's question${subject} step by step.`,
  (subject: string) =>
    `Work out the right answer to this homework question${subject}. Read it carefully, think about what each number stands for, and check each step.`,
  (subject: string) =>
    `A pupil is stuck on this exercise${subject}. Explain how to get to the answer, from what is given to what is asked for.`,
];

async function tryOnce(
  model: Model,
  { text, subject, pictures }: OpenQuestion,
  at: number,
  signal: AbortSignal,
): Promise<Attempt | undefined> {
  const task = TASKS[at]?.(subject === 'general' ? '' : ` in ${subject}`) ?? '';
  const prompt = {
    instructions: [task, MATERIAL_IS_DATA, FIELDS, EXAMPLE].join('\n\n'),
    messages: [{ role: 'user' as const, text: asMaterial(text), pictures }],
    temperature: at === 0 ? 0 : 0.7,
  };
  const solution = await model.answer(prompt, solutionSchema, { signal });
  const value = solution.expression ? valueOfSum(solution.expression) : undefined;
  const isWhole = solution.final.trim() !== '' && solution.derivation.some(({ work }) => work.trim() !== '');
  const isTrue =
    !solution.derivation.some(({ work }) => hasFalseSum(work)) && (value === undefined || names(solution.final, value));
  return isWhole && isTrue ? { ...solution, value } : undefined;
}
export { tryOnce };
