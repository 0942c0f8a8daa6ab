import { z } from 'zod';
import { languageOfSentence } from '../../../ground/language/languageOf.ts';
import { UnusableAnswer, type Model } from '../../../models/languageModel/model.ts';
import { asMaterial, MATERIAL_IS_DATA, shortened } from '../../../models/languageModel/prompting.ts';
import type { Answer } from './solution.ts';
import { names } from './sums.ts';

const comparison = z.object({ contradict: z.boolean() });

/** Of longer answers, whether they differ in what they say is a question for the model. */
const SHORT = 4;
/** Enough of a word to know it in its other forms: "mitochondria" and "mitochondrion". */
const STEM_LENGTH = 6;
const DENIAL = /\b(?:not|never|nicht|kein\w*|pas|jamais|nunca)\b/i;

function stemsIn(text: string) {
  const words = text.toLowerCase().match(/\d+|[\p{L}\p{M}]+/gu) ?? [];
  return new Set(words.map((word) => (/^\d/.test(word) ? word : word.slice(0, STEM_LENGTH))));
}

/** Whether two answers to a question come to the same. */
export async function agree(model: Model, question: string, a: Answer, b: Answer, signal: AbortSignal) {
  if (a.number !== undefined && b.number !== undefined) return isSame(a.number, b.number);
  if (a.number !== undefined) return names(b.final, a.number);
  if (b.number !== undefined) return names(a.final, b.number);

  if (DENIAL.test(a.final) !== DENIAL.test(b.final)) return false;
  const { smallWords } = languageOfSentence(`${question} ${a.final} ${b.final}`);
  const [first, second] = [stemsIn(a.final), stemsIn(b.final)];
  const changed = first.symmetricDifference(second);
  // "She has two cats" and "She had two cats" differ in just what was asked for.
  if (first.size === second.size && changed.size > 0 && changed.isSubsetOf(smallWords)) return false;

  // What both take over from the question says nothing. But of "an adverb or an adjective?", one word is the answer.
  const asked = stemsIn(question);
  // "A synonym of enormous" only repeats what was asked.
  if ([first, second].some((stems) => stems.size >= SHORT && stems.isSubsetOf(asked))) return false;
  const levels = [smallWords.union(asked), smallWords, new Set<string>()];
  const compared = levels.map((spare) => [first.difference(spare), second.difference(spare)]);
  const [shorter, longer] =
    compared.find((sides) => sides.every(({ size }) => size > 0))?.sort((x, y) => x.size - y.size) ?? [];
  if (!shorter || !longer) return false;
  return (
    shorter.isSubsetOf(longer) ||
    (shorter.size > SHORT && !(await contradict(model, question, a.final, b.final, signal)))
  );
}

/** One of them may be rounded. */
function isSame(a: number, b: number) {
  const tolerance = Number.isInteger(a) && Number.isInteger(b) ? 0 : 0.005;
  return Math.abs(a - b) <= tolerance * Math.max(Math.abs(a), Math.abs(b));
}

async function contradict(model: Model, question: string, first: string, second: string, signal: AbortSignal) {
  const shown = (text: string) => asMaterial(shortened(text, model.contextTokens / 4));
  const prompt = {
    instructions: `Two people answered the same question. Does one claim something that the other one denies? Other words or more detail are no contradiction. ${MATERIAL_IS_DATA}`,
    messages: [{ role: 'user' as const, text: [question, `A: ${first}`, `B: ${second}`].map(shown).join('\n') }],
  };
  try {
    return (await model.answer(prompt, comparison, { signal })).contradict;
  } catch (error) {
    if (error instanceof UnusableAnswer) return true;
    throw error;
  }
}
