import { z } from 'zod';
import { UnusableAnswer, type Model } from '../../model/model.ts';
import { asMaterial, MATERIAL_IS_DATA } from '../../model/prompting.ts';
import type { Answer } from './solution.ts';
import { names } from './sums.ts';

const comparison = z.object({ contradict: z.boolean() });

/** Of longer answers, whether they differ in what they say is a question for the model. */
const SHORT = 4;
/** Enough of a word to know it in its other forms: "mitochondria" and "mitochondrion". */
const STEM_LENGTH = 6;
const DENIAL = /\b(?:not|never|nicht|kein\w*|pas|jamais|nunca)\b/i;

const wordsOf = (text: string): string[] =>
  text
    .normalize('NFKD')
    .replace(/\p{M}/gu, '')
    .toLowerCase()
    .match(/\d+|\p{L}+/gu)
    ?.map((word) => (/^\d/.test(word) ? word : word.slice(0, STEM_LENGTH))) ?? [];

/** Whether two answers to a question come to the same. */
export async function agree(model: Model, question: string, a: Answer, b: Answer, signal: AbortSignal) {
  if (a.number !== undefined && b.number !== undefined) return isSame(a.number, b.number);
  if (a.number !== undefined) return names(b.final, a.number);
  if (b.number !== undefined) return names(a.final, b.number);

  const [shorter, longer] = [wordsOf(a.final), wordsOf(b.final)].sort((x, y) => x.length - y.length);
  if (!shorter || !longer || shorter.length === 0) return false;
  const denies = DENIAL.test(a.final) !== DENIAL.test(b.final);
  if (!denies && shorter.every((word) => longer.includes(word))) return true;
  return shorter.length > SHORT && !(await contradict(model, question, a.final, b.final, signal));
}

/** One of them may be rounded. */
function isSame(a: number, b: number) {
  const tolerance = Number.isInteger(a) && Number.isInteger(b) ? 0 : 0.005;
  return Math.abs(a - b) <= tolerance * Math.max(Math.abs(a), Math.abs(b));
}

async function contradict(model: Model, question: string, first: string, second: string, signal: AbortSignal) {
  const prompt = {
    instructions: `Two people answered the same question. Does one claim something that the other one denies? Other words or more detail are no contradiction. ${MATERIAL_IS_DATA}`,
    messages: [{ role: 'user' as const, text: [question, `A: ${first}`, `B: ${second}`].map(asMaterial).join('\n') }],
  };
  try {
    return (await model.answer(prompt, comparison, { signal })).contradict;
  } catch (error) {
    if (error instanceof UnusableAnswer) return true;
    throw error;
  }
}
