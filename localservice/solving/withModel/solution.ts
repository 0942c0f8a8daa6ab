import { z } from 'zod';
import { UnusableAnswer, type Model, type Picture, type Prompt } from '../../model/model.ts';
import { asMaterial, MATERIAL_IS_DATA } from '../../model/prompting.ts';
import { withBold } from '../../writing/withModel/soundness.ts';
import { hasFalseSum, names, valueOfSum } from './sums.ts';

/** `part` is what is left to answer of a longer question. */
export type OpenQuestion = { text: string; part?: string; subject: string; pictures?: Picture[] };

// The fields are filled in the order of the alphabet, so that thinking comes before the answer.
const solutionSchema = z.object({
  derivation: z.array(z.object({ aim: z.string(), work: z.string() })),
  expression: z.string(),
  final: z.string(),
  language: z.string(),
  terms: z.array(z.object({ concept: z.string(), meaning: z.string() })),
});

/** `value` is that of the expression, which is worked out exactly. */
export type Solution = z.infer<typeof solutionSchema> & { value?: number };

const FIELDS = `Answer with
- "derivation": the steps. Each has an "aim" of a few words, and its "work": the sum or the reason, in one or two short sentences, with formulas between dollar signs;
- "expression": if the answer is a number, the one sum that gives it, with plain numbers and the signs + - * / ^ ( ). Else it is empty;
- "final": only the answer, short, with its unit;
- "language": the code of the question's language. Write all texts in this language;
- "terms": up to three technical words that stand in your aims, with their meaning.`;

const EXAMPLES: [question: string, solution: z.infer<typeof solutionSchema>][] = [
  [
    'Ben has 12 marbles and loses 5. His sister has 3 times as many as he has left. How many does she have?',
    {
      derivation: [
        { aim: 'Find what Ben has left', work: 'He loses 5 of his 12 marbles: $12 - 5 = 7$.' },
        { aim: 'Find what his sister has', work: 'She has 3 times as many: $3 * 7 = 21$.' },
      ],
      expression: '3 * (12 - 5)',
      final: '21 marbles',
      language: 'en',
      terms: [],
    },
  ],
  [
    'Warum schwimmt Eis auf Wasser?',
    {
      derivation: [
        {
          aim: 'Die Dichte vergleichen',
          work: 'Wasser dehnt sich beim Gefrieren aus. Eis hat deshalb eine kleinere Dichte.',
        },
        { aim: 'Daraus schließen', work: 'Was eine kleinere Dichte als Wasser hat, schwimmt darauf.' },
      ],
      expression: '',
      final: 'Weil Eis eine kleinere Dichte hat als Wasser.',
      language: 'de',
      terms: [{ concept: 'Dichte', meaning: 'Die Masse, die in einem bestimmten Volumen steckt' }],
    },
  ],
];

/** One task in other words: where a model errs, it seldom errs twice in the same way. */
const TASKS = [
  'You are a patient teacher. You solve homework questions{subject} step by step.',
  'You work out the right answers to exercises{subject}. Read each one carefully, think about what each number and word stands for, and check every step.',
  'A student is stuck{subject}. You show the way from what is given to what is asked for.',
];
export const MOST_TRIES = TASKS.length;

function promptFor({ text, part, subject, pictures }: OpenQuestion, tryNumber: number): Prompt {
  const task = (TASKS[tryNumber] ?? '').replace('{subject}', subject === 'general' ? '' : ` in ${subject}`);
  const question = asMaterial(text) + (part ? `\nAnswer only this part of it:\n${asMaterial(part)}` : '');
  return {
    instructions: [task, FIELDS, MATERIAL_IS_DATA].join('\n'),
    messages: [
      ...EXAMPLES.flatMap(([asked, solution]) => [
        { role: 'user' as const, text: asMaterial(asked) },
        { role: 'assistant' as const, text: JSON.stringify(solution) },
      ]),
      { role: 'user', text: question, pictures },
    ],
    temperature: tryNumber === 0 ? 0 : 0.6,
  };
}

/** Nothing, if a sum in it is false, or its answer isn't what its own sum gives. */
export async function trySolution(model: Model, question: OpenQuestion, tryNumber: number, signal: AbortSignal) {
  try {
    const solution = await model.answer(promptFor(question, tryNumber), solutionSchema, { signal });
    return checked(solution);
  } catch (error) {
    if (error instanceof UnusableAnswer) return undefined;
    throw error;
  }
}

export function checked(written: z.infer<typeof solutionSchema>): Solution | undefined {
  const derivation = written.derivation
    .map(({ aim, work }) => ({ aim: withBold(aim), work: withBold(work) }))
    .filter(({ aim, work }) => aim && work);
  const final = withBold(written.final);
  const value = valueOfSum(written.expression);
  const isTrue = !hasFalseSum(final) && derivation.every(({ work }) => !hasFalseSum(work));
  const isItsOwn = value === undefined || names(final, value);
  const titles = derivation.map(({ aim }) => aim.toLowerCase()).join('\n');
  const terms = written.terms
    .map(({ concept, meaning }) => ({ concept: withBold(concept), meaning: withBold(meaning) }))
    .filter(
      ({ concept, meaning }) => concept && titles.includes(concept.toLowerCase()) && meaning.length > concept.length,
    );
  if (!final || derivation.length === 0 || !isTrue || !isItsOwn) return undefined;
  return { ...written, derivation, final, terms, value };
}
