import { z } from 'zod';
import { languageOf, languageOfSentence } from '../../../ground/language/languageOf.ts';
import type { Language } from '../../../ground/language/languages/language.ts';
import { fold, wordsOf } from '../../../ground/language/words.ts';
import { UnusableAnswer, type Model, type Picture, type Prompt } from '../../../models/languageModel/model.ts';
import { asMaterial, MATERIAL_IS_DATA, shortened } from '../../../models/languageModel/prompting.ts';
import { withBold } from '../../writing/withModel/soundness.ts';
import { hasFalseSum, lastValueIn, numberFor, valueOfSum } from './sums.ts';

/** `part` is what is left to answer of a longer question. */
export type OpenQuestion = { text: string; part?: string; subject: string; pictures?: Picture[] };

// The fields are filled in the order of the alphabet, so that thinking comes before the answer.
const solutionSchema = z.object({
  derivation: z.array(z.object({ aim: z.string(), work: z.string() })),
  expression: z.string(),
  final: z.string(),
  language: z.string(),
  terms: z.array(z.object({ concept: z.string(), meaning: z.string() })),
  title: z.string(),
});
const answerSchema = z.object({ because: z.string(), expression: z.string(), final: z.string() });

type WrittenSolution = z.infer<typeof solutionSchema>;

/** `number` is the one that the answer gives, if its sum could be worked out. */
export type Answer = { final: string; number?: number };
export type Solution = Pick<WrittenSolution, 'derivation' | 'language' | 'terms' | 'title'> & Answer;

const ANSWER_FIELDS = `- "expression": if the answer is a number, the one sum that gives it, with plain numbers and the signs + - * / ^ ( ). Else it is empty;
- "final": only the answer, short, with its unit`;

const SOLUTION_FIELDS = `Answer with
- "derivation": the steps. Each has an "aim" of a few words, and its "work": the sum or the reason, in one or two short sentences, with formulas between dollar signs;
${ANSWER_FIELDS};
- "language": the code of the question's language. Write all texts in this language;
- "terms": up to three technical words that stand in your aims, with their meaning;
- "title": a name for the question, in at most six words.`;

const EXAMPLES: [question: string, solution: WrittenSolution][] = [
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
      title: 'Marbles of brother and sister',
    },
  ],
  [
    'Warum klappert der Deckel, wenn das Wasser im Topf kocht?',
    {
      derivation: [
        {
          aim: 'Den Druck im Topf erklären',
          work: 'Kochendes Wasser wird zu Dampf. Der braucht viel mehr Platz, und so steigt unter dem Deckel der Druck.',
        },
        {
          aim: 'Daraus schließen',
          work: 'Der Druck hebt den Deckel an. Dampf entweicht, und der Deckel fällt zurück.',
        },
      ],
      expression: '',
      final: 'Weil der Dampf ihn immer wieder anhebt.',
      language: 'de',
      terms: [{ concept: 'Druck', meaning: 'Die Kraft, die auf jedes Stück einer Fläche wirkt' }],
      title: 'Warum der Deckel klappert',
    },
  ],
];

export const workOf = (derivation: WrittenSolution['derivation']) => derivation.map(({ work }) => work).join(' ');

/** Of what fits into a request. The examples take a quarter, and the answer another. */
const SHARES = { text: 0.3, part: 0.12 };

function promptFor(
  { contextTokens }: Model,
  { text, part, subject, pictures }: OpenQuestion,
  task: string,
  example: (of: WrittenSolution) => object,
) {
  const shown = (written: string, share: number) => asMaterial(shortened(written, contextTokens * share));
  const question =
    shown(text, SHARES.text) + (part ? `\nAnswer only this part of it:\n${shown(part, SHARES.part)}` : '');
  const about = subject === 'general' ? [] : [`The subject is ${subject}.`];
  return {
    instructions: [task, ...about, MATERIAL_IS_DATA].join('\n'),
    messages: [
      ...EXAMPLES.flatMap(([asked, solution]) => [
        { role: 'user' as const, text: asMaterial(asked) },
        { role: 'assistant' as const, text: JSON.stringify(example(solution)) },
      ]),
      { role: 'user' as const, text: question, pictures },
    ],
  } satisfies Prompt;
}

type Asking = { isAgain?: boolean; signal: AbortSignal };
/** Warm enough to say it in other words. */
const OTHER_WORDS = 0.6;

/** The steps and the answer. Nothing, if a sum in them is false, or the answer isn't what its own sum gives. */
export async function writeSolution(model: Model, question: OpenQuestion, { isAgain, signal }: Asking) {
  const task = `You are a patient teacher. You solve homework questions step by step.\n${SOLUTION_FIELDS}`;
  const prompt = {
    ...promptFor(model, question, task, (solution) => solution),
    temperature: isAgain ? OTHER_WORDS : 0,
  };
  const written = await usable(model.answer(prompt, solutionSchema, { signal }));
  const solution = written && checkedSolution(written);
  return solution && isInLanguageOf(question.part ?? question.text, solution) ? solution : undefined;
}

/** Whether it is told in the question's language, or in both where they have two, as a translation does. */
function isInLanguageOf(question: string, { derivation }: Solution) {
  const work = derivation.map(({ aim, work }) => `${aim}. ${work}`).join(' ');
  const [asked, told] = [languageOfSentence(question), languageOf(work)];
  if (asked === told || !asked.code || !told.code) return true;
  const hasWordsOf = (text: string, own: Language, other: Language) =>
    wordsOf(text)
      .map(fold)
      .some((word) => own.smallWords.has(word) && !other.smallWords.has(word));
  return hasWordsOf(question, told, asked) || hasWordsOf(work, asked, told);
}

/** Another answer to the same question, in other words: where a model errs, it seldom errs twice in the same way. */
export async function answerAgain(
  model: Model,
  question: OpenQuestion,
  { temperature = OTHER_WORDS, ...work }: { temperature?: number; isJob?: boolean; signal: AbortSignal },
) {
  const task = `You check exercises. Work out the right answer: read the question carefully, and mind what each number and word stands for.
Answer with
- "because": how you find it, in short;
${ANSWER_FIELDS}.`;
  const prompt = promptFor(model, question, task, ({ derivation, expression, final }) => ({
    because: workOf(derivation),
    expression,
    final,
  }));
  const written = await usable(model.answer({ ...prompt, temperature }, answerSchema, work));
  return written && checkedAnswer(written, written.because);
}

async function usable<Written>(answer: Promise<Written>) {
  try {
    return await answer;
  } catch (error) {
    if (error instanceof UnusableAnswer) return undefined;
    throw error;
  }
}

function checkedSolution(written: WrittenSolution): Solution | undefined {
  const derivation = written.derivation
    .map(({ aim, work }) => ({ aim: withBold(aim), work: withBold(work) }))
    .filter(({ aim, work }) => aim && work);
  const answer = checkedAnswer(written, workOf(derivation));
  if (!answer || derivation.length === 0) return undefined;

  const titles = derivation.map(({ aim }) => aim.toLowerCase()).join('\n');
  const terms = written.terms
    .map(({ concept, meaning }) => ({ concept: withBold(concept), meaning: withBold(meaning) }))
    .filter(
      ({ concept, meaning }) => concept && titles.includes(concept.toLowerCase()) && meaning.length > concept.length,
    );
  return { ...answer, derivation, terms, language: written.language, title: withBold(written.title) };
}

function checkedAnswer(
  { expression, final: written }: { expression: string; final: string },
  work: string,
): Answer | undefined {
  const final = withBold(written);
  if (!final || hasFalseSum(final) || hasFalseSum(work)) return undefined;
  const value = valueOfSum(expression);
  // "Nitrogen", for which a model noted its 78 %, is no number.
  if (value === undefined || !/\d/.test(final)) return { final };
  // A sum in the steps may say better what the answer stands on.
  const [number] = [value, lastValueIn(work)].flatMap((each) =>
    each === undefined ? [] : (numberFor(final, each) ?? []),
  );
  return number === undefined ? undefined : { final, number };
}
