import { z } from 'zod';
import type { Model } from '../../model/model.ts';
import { asMaterial, MATERIAL_IS_DATA, shortened } from '../../model/prompting.ts';
import type { FieldsOf } from '../itemKinds.ts';
import type { Verdict } from './verdict.ts';

const INSTRUCTIONS = `You compare a student's answer with the model answer to a question.
Students write briefly, in their own words and with spelling mistakes. That never counts against them.
"contradicts": does the student's answer claim something that the model answer denies?
"says_main_point": does the student's answer say the main point of the model answer, in whatever words?
${MATERIAL_IS_DATA}`;

const weighed = z.object({ contradicts: z.boolean(), says_main_point: z.boolean() });

const MAX_TOKENS = 700;

/** Two plain questions to a language model. Asked for a mark, a small one finds nearly everything partly right. */
export async function weighAnswer(
  model: Model,
  { question, modelAnswer }: FieldsOf['writtenTests'],
  typed: string,
  signal: AbortSignal,
): Promise<Verdict> {
  const part = (name: string, text: string) => `${name}:\n${asMaterial(shortened(text, MAX_TOKENS))}`;
  const text = [part('Question', question), part('Model answer', modelAnswer), part("Student's answer", typed)].join(
    '\n\n',
  );
  const prompt = { instructions: INSTRUCTIONS, messages: [{ role: 'user' as const, text }] };
  const { contradicts, says_main_point } = await model.answer(prompt, weighed, { signal });
  return says_main_point && !contradicts ? 'right' : 'wrong';
}
