import { z } from 'zod';
import { SCHOOL_LEVELS } from '../constants.ts';
import {
  exceedsPaperLimits,
  MAX_DOCUMENT_DEPTH,
  MAX_DOCUMENT_JSON_LENGTH,
  MAX_GRADED_PAPER_TEXT_LENGTH,
  MAX_GRADING_CONTEXT_LENGTH,
  SUGGESTION_STATUSES,
} from '../gradedPapers/limits.ts';
import type { PaperNode } from '../models/gradedPaper.ts';
import { nestingDepth } from '../rules/nestingDepth.ts';
import { emptyAsAbsent, trimmedText } from '../schemas.ts';

const documentOf = <Node extends z.ZodType>(node: Node) =>
  z.looseObject({ type: z.literal('doc'), content: z.array(node).optional() });

const paperNodeSchema: z.ZodType<PaperNode, PaperNode> = z.lazy(() =>
  z.looseObject({ type: z.string(), text: z.string().optional(), content: z.array(paperNodeSchema).optional() }),
);

// Depth comes first: measuring the size and reading the tree both recurse, and a deep document would overflow the stack.
const paperDocumentSchema = documentOf(z.custom<PaperNode>())
  .refine((tree) => nestingDepth(tree) <= MAX_DOCUMENT_DEPTH, { error: 'Document is nested too deeply', abort: true })
  .refine((tree) => JSON.stringify(tree).length <= MAX_DOCUMENT_JSON_LENGTH, {
    error: 'Document is too large',
    abort: true,
  })
  .pipe(documentOf(paperNodeSchema));

const gradingContext = trimmedText(0, MAX_GRADING_CONTEXT_LENGTH).transform(emptyAsAbsent).optional();

export const createGradedPaperBodySchema = z.object({
  paper: trimmedText(1, MAX_GRADED_PAPER_TEXT_LENGTH),
  rubric: gradingContext,
  assignmentPrompt: gradingContext,
  schoolLevel: z.enum(SCHOOL_LEVELS).optional(),
});
export const regradePaperBodySchema = z.object({ document: paperDocumentSchema });
export const saveRevisionBodySchema = z.object({
  paragraphs: z.array(z.string()).refine((paragraphs) => !exceedsPaperLimits(paragraphs), 'Paper is too long'),
  document: paperDocumentSchema,
  suggestionStatuses: z.record(z.string(), z.enum(SUGGESTION_STATUSES)),
});
