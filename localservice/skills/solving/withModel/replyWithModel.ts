import { z } from 'zod';
import type { SolveAnswer, SolveTurn } from '../../../../src/contract/models/solve.ts';
import type { Model } from '../../../models/languageModel/model.ts';
import { asMaterial, MATERIAL_IS_DATA, shortened, tokensOf } from '../../../models/languageModel/prompting.ts';
import { hasFalseSum } from './sums.ts';
import { warningBeside } from './warning.ts';

// The fields are filled in the order of the alphabet.
const replySchema = z.object({ language: z.string(), reply: z.string() });

const INSTRUCTIONS = `You are a patient teacher. A student has a question about a homework problem and its solution, which stand below. Answer the last message in its own language, in at most 120 words. Explain a step in simpler words rather than repeat it. Write formulas between dollar signs.
"language" is the code of that language, and "reply" is your answer.
${MATERIAL_IS_DATA}`;

/** How the room of a request is shared out. The rest is for the answer. */
const SHARES = { solution: 0.35, turns: 0.25, question: 0.15 };

const solutionText = ({ finalAnswer, solvingSteps }: SolveAnswer) =>
  [
    ...solvingSteps.map(({ step, title, explanation }) => `Step ${step}: ${title}\n${explanation}`),
    `Answer: ${finalAnswer}`,
  ].join('\n');

type Setting = { problem: string; answers: SolveAnswer[]; turns: SolveTurn[] };

const FEWEST_WORDS = 5;
const numbersIn = (text: string) => text.match(/\d+(?:[.,]\d+)*/g) ?? [];

/** The next problem comes as a message too. It is told in words, and most of its numbers are its own. */
export function isNewProblem(message: string, { problem, answers, turns }: Setting) {
  const told = [problem, ...answers.map(solutionText), ...turns.map(({ content }) => content)].join('\n');
  const [known, numbers] = [new Set(numbersIn(told)), numbersIn(message)];
  const own = numbers.filter((number) => !known.has(number));
  const words = message.match(/\p{L}{3,}/gu) ?? [];
  return own.length > 1 && own.length > numbers.length / 2 && words.length >= FEWEST_WORDS;
}

/** An answer with a false sum in it is asked for once more, and then says that it may be wrong. */
export async function replyWithModel(
  model: Model,
  question: string,
  { problem, answers, turns }: Setting,
  signal: AbortSignal,
) {
  const solution = shortened(
    [problem, ...answers.map(solutionText)].join('\n\n'),
    SHARES.solution * model.contextTokens,
  );
  const recent: { role: 'user' | 'assistant'; text: string }[] = [];
  let room = SHARES.turns * model.contextTokens;
  for (const { role, content } of turns.toReversed()) {
    if (role === 'quiz') continue;
    room -= tokensOf(content);
    if (room < 0) break;
    recent.unshift({ role, text: content });
  }
  const prompt = {
    instructions: `${INSTRUCTIONS}\n${asMaterial(solution)}`,
    messages: [...recent, { role: 'user' as const, text: shortened(question, SHARES.question * model.contextTokens) }],
  };
  const first = await model.answer(prompt, replySchema, { signal });
  if (!hasFalseSum(first.reply)) return first.reply;
  const second = await model.answer({ ...prompt, temperature: 0.6 }, replySchema, { signal });
  return hasFalseSum(second.reply)
    ? `${second.reply}\n\n**${warningBeside(second.reply, second.language)}**`
    : second.reply;
}
