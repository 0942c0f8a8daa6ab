import { z } from 'zod';
import { MAX_APPENDED_NOTES_MARKDOWN_LENGTH, MAX_NOTE_TITLE_LENGTH } from '../constants.ts';
import { MAX_DOCUMENT_DEPTH } from '../gradedPapers/limits.ts';
import type { RichTextDocument, RichTextNode } from '../models/reading.ts';
import { nestingDepth } from '../rules/nestingDepth.ts';
import { text, trimmedText } from '../schemas.ts';

const nodeFields = { type: z.string().optional(), attrs: z.record(z.string(), z.unknown()).optional() };

const noteNodeSchema: z.ZodType<RichTextNode, RichTextNode> = z.lazy(() =>
  z.looseObject({
    ...nodeFields,
    text: z.string().optional(),
    marks: z.array(z.looseObject(nodeFields)).optional(),
    content: z.array(noteNodeSchema).optional(),
  }),
);

// Depth comes first: reading the tree recurses, and a deep document would overflow the stack.
const notesDocumentSchema = z
  .custom<RichTextDocument>((tree) => nestingDepth(tree) <= MAX_DOCUMENT_DEPTH, 'Document is nested too deeply')
  .pipe(z.looseObject({ type: z.literal('doc'), content: z.array(noteNodeSchema).optional() }));

export const getStudySetNotesQuerySchema = z.object({ format: z.enum(['tiptap', 'markdown']).optional() });
export const updateStudySetNotesBodySchema = z.object({
  content: notesDocumentSchema.optional(),
  title: text(0, MAX_NOTE_TITLE_LENGTH).optional(),
});
export const appendStudySetNotesBodySchema = z.object({ markdown: trimmedText(1, MAX_APPENDED_NOTES_MARKDOWN_LENGTH) });
export const getPodcastLiveSessionParamsSchema = z.object({ sessionId: text(1, 100) });
