import { z } from 'zod';
import {
  MAX_FILL_IN_THE_BLANK_ANSWER_LENGTH,
  MAX_FILL_IN_THE_BLANK_GUESS_LENGTH,
  MAX_FILL_IN_THE_BLANK_HINT_LENGTH,
  MAX_FILL_IN_THE_BLANK_TEXT_LENGTH,
  MAX_FLASHCARD_SIDE_LENGTH,
  MAX_QUIZ_OPTION_LENGTH,
  MAX_QUIZ_OPTIONS,
  MAX_QUIZ_QUESTION_LENGTH,
  MAX_STUDY_ITEMS_PER_METHOD,
  MAX_TOPIC_LENGTH,
  MAX_WRITTEN_TEST_ANSWER_LENGTH,
  MAX_WRITTEN_TEST_MODEL_ANSWER_LENGTH,
  MAX_WRITTEN_TEST_QUESTION_LENGTH,
  STUDY_STATUSES,
} from '../constants.ts';
import { objectIdList, text, trimmedText } from '../schemas.ts';

export const studyStatusSchema = z.enum(STUDY_STATUSES);

const startingStatus = { status: studyStatusSchema.default('unfamiliar') };
const topic = trimmedText(0, MAX_TOPIC_LENGTH).optional();
const currentIndex = z.int().nonnegative().optional();
const itemIds = objectIdList(MAX_STUDY_ITEMS_PER_METHOD);

export const getStudyItemsQuerySchema = z.object({
  randomize: z
    .enum(['true', 'false'])
    .transform((value) => value === 'true')
    .optional(),
});
export const updateStudyItemStatusBodySchema = z.object({ status: studyStatusSchema, currentIndex });

const flashcardSide = trimmedText(1, MAX_FLASHCARD_SIDE_LENGTH);
export const editFlashcardBodySchema = z.object({ front: flashcardSide, back: flashcardSide, topic });
export const addFlashcardBodySchema = editFlashcardBodySchema.extend(startingStatus);
export const deleteFlashcardsBodySchema = z.object({ flashcardIds: itemIds });

const quizOption = z.object({ text: trimmedText(0, MAX_QUIZ_OPTION_LENGTH), isCorrect: z.boolean() });
export const editQuizQuestionBodySchema = z.object({
  question: trimmedText(1, MAX_QUIZ_QUESTION_LENGTH),
  options: z.array(quizOption).min(2).max(MAX_QUIZ_OPTIONS),
  topic,
});
export const addQuizQuestionBodySchema = editQuizQuestionBodySchema.extend(startingStatus);
export const deleteQuizQuestionsBodySchema = z.object({ questionIds: itemIds });

export const editWrittenTestBodySchema = z.object({
  question: trimmedText(1, MAX_WRITTEN_TEST_QUESTION_LENGTH),
  modelAnswer: trimmedText(1, MAX_WRITTEN_TEST_MODEL_ANSWER_LENGTH),
  topic,
});
export const addWrittenTestBodySchema = editWrittenTestBodySchema.extend(startingStatus);
export const deleteWrittenTestsBodySchema = z.object({ testIds: itemIds });
export const validateWrittenTestAnswerBodySchema = z.object({
  answer: text(0, MAX_WRITTEN_TEST_ANSWER_LENGTH),
  currentIndex,
});

export const addFillInTheBlankBodySchema = z.object({
  text: trimmedText(1, MAX_FILL_IN_THE_BLANK_TEXT_LENGTH),
  answer: trimmedText(1, MAX_FILL_IN_THE_BLANK_ANSWER_LENGTH),
  hint: trimmedText(0, MAX_FILL_IN_THE_BLANK_HINT_LENGTH).optional(),
  topic,
});
export const editFillInTheBlankBodySchema = addFillInTheBlankBodySchema;
export const deleteFillInTheBlanksBodySchema = deleteQuizQuestionsBodySchema;
export const validateFillInTheBlankAnswerBodySchema = z.object({
  answer: trimmedText(1, MAX_FILL_IN_THE_BLANK_GUESS_LENGTH),
  currentIndex,
});
