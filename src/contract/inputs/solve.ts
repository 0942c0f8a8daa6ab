import { z } from 'zod';
import {
  MAX_SOLVE_CHAT_CONTEXT_MESSAGES,
  MAX_SOLVE_IMAGES,
  MAX_SOLVE_TEXT_LENGTH,
  SOLVE_SUBJECTS,
} from '../constants.ts';
import { distinct, emptyAsAbsent, text, trimmedText, wholeNumberFromText } from '../schemas.ts';

export const solveSubjectSchema = z.enum(SOLVE_SUBJECTS);

export const solveQuestionBodySchema = z
  .object({
    text: trimmedText(0, MAX_SOLVE_TEXT_LENGTH).transform(emptyAsAbsent).optional(),
    imageUrls: z
      .array(trimmedText(0, 4096))
      .max(MAX_SOLVE_IMAGES)
      .transform((urls) => distinct(urls.filter(Boolean)))
      .default([]),
    subject: z.string().trim().toLowerCase().transform(emptyAsAbsent).pipe(solveSubjectSchema.optional()).optional(),
    thinkingEnabled: z.boolean().default(true),
  })
  .refine(
    (question) => question.text !== undefined || question.imageUrls.length > 0,
    'Either imageUrls or text must be provided',
  );

export const solveChatMessageSchema = z.object({
  role: z.enum(['user', 'assistant']),
  content: text(0, MAX_SOLVE_TEXT_LENGTH),
});

export const chatWithSolveBodySchema = z.object({
  /** The conversation so far, the new question last. */
  messages: z
    .array(solveChatMessageSchema)
    .min(1)
    .transform((messages) => messages.slice(-MAX_SOLVE_CHAT_CONTEXT_MESSAGES)),
});

export const solveHistoryQuerySchema = z.object({ limit: wholeNumberFromText().min(1).max(100).default(100) });

export const solveParamsSchema = z.object({ solveId: z.string() });
