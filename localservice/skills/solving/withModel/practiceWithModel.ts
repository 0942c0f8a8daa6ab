import { z } from 'zod';
import type { SolveAnswer, SolveMcq } from '../../../../src/contract/models/solve.ts';
import { UnusableAnswer, type Model } from '../../../models/languageModel/model.ts';
import { asMaterial, MATERIAL_IS_DATA, shortened } from '../../../models/languageModel/prompting.ts';
import { withBold } from '../../writing/withModel/soundness.ts';
import { hasFalseSum, numberFor, valueOfSum } from './sums.ts';

// The fields are filled in the order of the alphabet.
const quizSchema = z.object({
  questions: z.array(
    z.object({
      asked: z.string(),
      because: z.string(),
      calculation: z.string(),
      correct: z.string(),
      distractors: z.array(z.string()),
    }),
  ),
});
const picksSchema = z.object({ notes: z.string(), picks: z.array(z.string()) });

const LABELS = ['A', 'B', 'C', 'D'];

const WRITE = `A student has just solved a homework question with your help. Write five new questions to practise the same thing, in the language of the homework question. Each has
- "asked": the question, which can be understood by itself;
- "because": why the right answer is right, in one or two sentences;
- "calculation": if the answer is a number, the one sum that gives it, with plain numbers and the signs + - * / ^ ( ). Else it is empty;
- "correct": the right answer, short;
- "distractors": three wrong answers of the same kind, as a student might get them by a slip.
${MATERIAL_IS_DATA}`;

const PICK = `Answer each multiple-choice question. "notes" has your thoughts, in short. "picks" has the letter of the right option of each question, in their order. ${MATERIAL_IS_DATA}`;

/** Questions whose marked option the model also picks when nobody tells it. */
export async function practiceWithModel(
  model: Model,
  { problem, answers, subject }: { problem: string; answers: SolveAnswer[]; subject: string },
  signal: AbortSignal,
): Promise<SolveMcq[]> {
  const solved = shortened(
    [problem, ...answers.map(({ finalAnswer }) => finalAnswer)].join('\n\n'),
    model.contextTokens / 4,
  );
  const about = subject === 'general' ? '' : `The subject is ${subject}.\n`;
  const prompt = { instructions: WRITE, messages: [{ role: 'user' as const, text: about + asMaterial(solved) }] };
  const { questions } = await model.answer(prompt, quizSchema, { signal });
  const written = questions.flatMap(asMcq);
  const sheet = written.map(
    ({ question, options }, at) =>
      `${at + 1}. ${question}\n${options.map(({ label, text }) => `${label}) ${text}`).join('\n')}`,
  );
  const test = { instructions: PICK, messages: [{ role: 'user' as const, text: asMaterial(sheet.join('\n\n')) }] };
  const { picks } = written.length > 0 ? await model.answer(test, picksSchema, { signal }) : { picks: [] };
  const held = written.filter(({ correctAnswer }, at) => picks[at]?.trim().toUpperCase().startsWith(correctAnswer));
  if (held.length === 0) throw new UnusableAnswer('None of the questions by the language model holds up.');
  return held;
}

type Written = z.infer<typeof quizSchema>['questions'][number];

/** Where a question gives several numbers and asks for another one, that has to be what its own sum gives. */
function isWorkedOut({ asked, calculation, correct }: Written) {
  const value = valueOfSum(calculation);
  const isSumAsked = /\d/.test(correct) && (asked.match(/\d+/g) ?? []).length > 1;
  if (isSumAsked && !/\d.*[-+*/^]/.test(calculation)) return false;
  return value === undefined ? !isSumAsked : numberFor(correct, value) !== undefined;
}

/** Nothing, if its options aren't four different ones, or a sum in it is false. */
function asMcq(written: Written, at: number): SolveMcq[] {
  const { asked, because, correct, distractors } = written;
  const right = withBold(correct);
  const wrong = distractors.map(withBold).slice(0, LABELS.length - 1);
  const texts = [...wrong.slice(0, at % LABELS.length), right, ...wrong.slice(at % LABELS.length)];
  const areDifferent = new Set(texts.map((text) => text.toLowerCase().replace(/\W*$/, ''))).size === LABELS.length;
  if (!asked.trim() || !areDifferent || texts.some((text) => !text) || hasFalseSum(because) || !isWorkedOut(written))
    return [];
  return [
    {
      question: withBold(asked),
      options: LABELS.map((label, index) => ({ label, text: texts[index] ?? '' })),
      correctAnswer: LABELS[at % LABELS.length] ?? '',
      explanation: withBold(because),
    },
  ];
}
