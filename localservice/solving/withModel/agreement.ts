import { z } from 'zod';
import { UnusableAnswer, type Model } from '../../model/model.ts';
import { asMaterial, MATERIAL_IS_DATA } from '../../model/prompting.ts';
import type { Solution } from './solution.ts';
import { names } from './sums.ts';

const comparison = z.object({ contradict: z.boolean() });

/** Of longer answers, whether they differ in what they say is a question for the model. */
const SHORT = 4;

const wordsOf = (text: string): string[] =>
  text
    .normalize('NFKD')
    .replace(/\p{M}/gu, '')
    .toLowerCase()
    .match(/[\p{L}\p{N}]+/gu) ?? [];

/** Whether two solutions of a question come to the same answer. */
export async function agree(model: Model, question: string, a: Solution, b: Solution, signal: AbortSignal) {
  if (a.value !== undefined && b.value !== undefined) return isSame(a.value, b.value);
  if (a.value !== undefined) return names(b.final, a.value);
  if (b.value !== undefined) return names(a.final, b.value);

  const [shorter, longer] = [wordsOf(a.final), wordsOf(b.final)].sort((x, y) => x.length - y.length);
  if (!shorter || !longer || shorter.length === 0) return false;
  if (shorter.every((word) => longer.includes(word))) return true;
  return shorter.length > SHORT && !(await contradict(model, question, a.final, b.final, signal));
}

const isSame = (a: number, b: number) => Math.abs(a - b) <= 1e-6 * Math.max(1, Math.abs(a), Math.abs(b));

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
