import { z } from 'zod';
import type { Model, Picture } from '../../../models/languageModel/model.ts';
import { MATERIAL_IS_DATA } from '../../../models/languageModel/prompting.ts';

const reading = z.object({ question: z.string() });

const INSTRUCTIONS = `You copy the homework question from photos, word for word and in its own language. Write formulas in TeX, between dollar signs, with all their powers, fractions and signs. Put each numbered problem on a line of its own, with its number. Don't solve anything. If there is nothing to read, the question is empty. ${MATERIAL_IS_DATA}`;

export async function readPhotos(model: Model, pictures: Picture[], signal: AbortSignal) {
  const messages = [{ role: 'user' as const, text: 'Copy the question from these photos.', pictures }];
  return (await model.answer({ instructions: INSTRUCTIONS, messages }, reading, { signal })).question.trim();
}
