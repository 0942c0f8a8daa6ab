import { z } from 'zod';
import { MAX_APPENDED_NOTES_MARKDOWN_LENGTH, MAX_NOTE_TITLE_LENGTH } from '../constants.ts';
import { acknowledgement, contractBuilder, result, route } from '../contractBuilder.ts';
import { MAX_DOCUMENT_DEPTH } from '../gradedPapers/limits.ts';
import type { LiveAudioConfig, LiveAvailability, LiveSession, StudySetPodcast } from '../models/podcast.ts';
import type { RichTextDocument, RichTextNode, StudySetNotes, TutorLesson } from '../models/reading.ts';
import { nestingDepth } from '../rules/nestingDepth.ts';
import { idParamsSchema, text, trimmedText, withId } from '../schemas.ts';
import { studyItemGroups } from './studyItems.ts';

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

export const studyMethodsContract = contractBuilder.prefix('/studysets').router({
  ...studyItemGroups,
  notes: {
    get: route('GET', '/{id}/notes').input(withId(getStudySetNotesQuerySchema)).output(result<StudySetNotes>()),
    update: route('PUT', '/{id}/notes', { invalidInputErrorCode: 'INVALID_NOTES' })
      .input(withId(updateStudySetNotesBodySchema))
      .output(acknowledgement),
    append: route('POST', '/{id}/notes/append', { invalidInputErrorCode: 'INVALID_NOTES' })
      .input(withId(appendStudySetNotesBodySchema))
      .output(acknowledgement),
  },
  tutor: {
    getLesson: route('GET', '/{id}/tutor').input(idParamsSchema).output(result<{ lesson: TutorLesson }>()),
  },
  podcast: {
    get: route('GET', '/{id}/podcast').input(idParamsSchema).output(result<StudySetPodcast>()),
    liveConfig: route('GET', '/podcast/live/config').output(result<LiveAudioConfig>()),
    liveSession: route('GET', '/podcast/live/session/{sessionId}')
      .input(getPodcastLiveSessionParamsSchema)
      .output(result<LiveSession>()),
    liveAvailability: route('GET', '/{id}/podcast/live/availability')
      .input(idParamsSchema)
      .output(result<LiveAvailability>()),
  },
});
