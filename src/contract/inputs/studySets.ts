import { z } from 'zod';
import {
  DEFAULT_STUDY_SET_SORT,
  DIFFICULTIES,
  MAX_BULK_STUDY_SETS,
  MAX_CUSTOM_INSTRUCTIONS_LENGTH,
  MAX_STUDY_SET_NAME_LENGTH,
  MAX_STUDY_SET_SEARCH_LENGTH,
  PODCAST_LENGTHS,
  PROGRESS_METHODS,
  QUESTION_COUNTS,
  READING_LENGTHS,
  STUDY_METHODS,
  VIEW_TRACKED_METHODS,
} from '../constants.ts';
import {
  distinct,
  objectIdList,
  objectIdSchema,
  studySetSortSchema,
  text,
  trimmedText,
  wholeNumberFromText,
} from '../schemas.ts';

const sortQueryFields = {
  sortBy: studySetSortSchema.shape.sortBy.default(DEFAULT_STUDY_SET_SORT.sortBy),
  sortDirection: studySetSortSchema.shape.sortDirection.default(DEFAULT_STUDY_SET_SORT.sortDirection),
};

export const listStudySetsQuerySchema = z.object({
  ...sortQueryFields,
  /** The page begins with the set that follows this one. */
  after: objectIdSchema.optional(),
  page: wholeNumberFromText().positive().optional(),
});

export const searchStudySetsQuerySchema = z.object({
  ...sortQueryFields,
  query: text(1, MAX_STUDY_SET_SEARCH_LENGTH),
  folderId: objectIdSchema.optional(),
});

export const viewTrackedMethodParamsSchema = z.object({ method: z.enum(VIEW_TRACKED_METHODS) });
export const studyMethodParamsSchema = z.object({ component: z.enum(STUDY_METHODS) });

export const reorderStudySetBodySchema = z.object({
  /** Null orders the whole library. */
  folderId: objectIdSchema.nullable().default(null),
  position: z.enum(['before', 'after']),
  targetId: objectIdSchema,
});

export const renameStudySetBodySchema = z.object({ name: trimmedText(1, MAX_STUDY_SET_NAME_LENGTH) });
export const resetStudySetBodySchema = z.object({ method: z.enum(PROGRESS_METHODS).optional() });

export const studySetIdsSchema = objectIdList(MAX_BULK_STUDY_SETS);
export const resetStudySetsBodySchema = z.object({ studySetIds: studySetIdsSchema });
export const deleteStudySetsBodySchema = resetStudySetsBodySchema;

/** A value outside the list reads as absent instead of refusing the input. */
const optionValue = <const Values extends readonly string[]>(values: Values) =>
  z.enum(values).optional().catch(undefined);

const customInstructions = z
  .string()
  .trim()
  .overwrite((value) => value.slice(0, MAX_CUSTOM_INSTRUCTIONS_LENGTH))
  .nullish();
const speaker = text(0, 50).nullish();
const itemOptions = z
  .object({ questionCount: optionValue(QUESTION_COUNTS), difficulty: optionValue(DIFFICULTIES), customInstructions })
  .optional();
const readingOptions = z.object({ length: optionValue(READING_LENGTHS), customInstructions }).optional();

export const studyMethodOptionsSchema = z.object({
  flashcards: itemOptions,
  quiz: itemOptions,
  writtenTests: itemOptions,
  fillInTheBlank: itemOptions,
  notes: readingOptions,
  personalTutor: readingOptions,
  podcast: z
    .object({ speaker1: speaker, speaker2: speaker, length: z.enum(PODCAST_LENGTHS).nullish(), customInstructions })
    .optional(),
});
export type StudyMethodOptions = z.output<typeof studyMethodOptionsSchema>;

export const generateStudyMethodsBodySchema = z.object({
  methods: z.array(z.enum(STUDY_METHODS)).min(1).max(STUDY_METHODS.length).transform(distinct),
  language: trimmedText(0, 50).nullish(),
  options: studyMethodOptionsSchema.nullish(),
});
