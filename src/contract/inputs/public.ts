import { z } from 'zod';
import { text, trimmedText, wholeNumberFromText } from '../schemas.ts';

export const listPublicStudySetsQuerySchema = z.object({
  page: wholeNumberFromText().min(1).default(1),
  subject: trimmedText(0, 100).optional(),
  search: trimmedText(0, 200).optional(),
});
export const publicStudySetParamsSchema = z.object({ subject: z.string(), slug: text(1, 300) });
