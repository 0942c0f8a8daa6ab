import type { HTTPPath } from '@orpc/contract';
import { z } from 'zod';
import { acknowledgement, checked, result, route, SLOW } from '../contractBuilder.ts';
import type { ApiErrorCode } from '../errorCodes.ts';
import {
  addFillInTheBlankBodySchema,
  addFlashcardBodySchema,
  addQuizQuestionBodySchema,
  addWrittenTestBodySchema,
  deleteFillInTheBlanksBodySchema,
  deleteFlashcardsBodySchema,
  deleteQuizQuestionsBodySchema,
  deleteWrittenTestsBodySchema,
  editFillInTheBlankBodySchema,
  editFlashcardBodySchema,
  editQuizQuestionBodySchema,
  editWrittenTestBodySchema,
  getStudyItemsQuerySchema,
  updateStudyItemStatusBodySchema,
  validateFillInTheBlankAnswerBodySchema,
  validateWrittenTestAnswerBodySchema,
} from '../inputs/studyItems.ts';
import type {
  AnswerValidation,
  FillInTheBlankQuestion,
  Flashcard,
  QuizQuestion,
  SessionPosition,
  WrittenTest,
} from '../models/studyItems.ts';
import { idParamsSchema, withId } from '../schemas.ts';

type Fields = z.ZodRawShape;
type Body<Shape extends Fields> = () => z.ZodObject<Shape>;

/** The routes that the four kinds of study items share; `itemId` names the one path field of an item. */
function itemRoutes<ItemId extends string>(segment: string, itemId: ItemId, invalidInputErrorCode: ApiErrorCode) {
  const items: HTTPPath = `/{id}/${segment}`;
  const item: HTTPPath = `${items}/{${itemId}}`;
  const params = () => withId(z.object({ [itemId]: z.string() } as Record<ItemId, z.ZodString>));
  const withParams = <Shape extends Fields>(body: Body<Shape>) => checked(() => params().extend(body().shape));

  return {
    list: <List>() =>
      route('GET', items)
        .input(checked(() => withId(getStudyItemsQuerySchema)))
        .output(result<List & SessionPosition>()),
    changes: <Add extends Fields, Edit extends Fields, RemoveMany extends Fields>(
      add: Body<Add>,
      edit: Body<Edit>,
      removeMany: Body<RemoveMany>,
    ) => ({
      add: route('POST', items, { successStatus: 201, invalidInputErrorCode })
        .input(checked(() => withId(add())))
        .output(acknowledgement),
      edit: route('PUT', item, { invalidInputErrorCode }).input(withParams(edit)).output(acknowledgement),
      updateStatus: route('PATCH', item, { invalidInputErrorCode: 'INVALID_STATUS' })
        .input(withParams(() => updateStudyItemStatusBodySchema))
        .output(acknowledgement),
      remove: route('DELETE', item).input(checked(params)).output(acknowledgement),
      removeMany: route('DELETE', items)
        .input(checked(() => withId(removeMany())))
        .output(acknowledgement),
    }),
    validateAnswer: <Shape extends Fields>(body: Body<Shape>) =>
      route('POST', `${item}/validate`, SLOW).input(withParams(body)).output(result<AnswerValidation>()),
    explain: route('GET', `${item}/explanation`, SLOW).input(checked(params)).output(result<{ explanation: string }>()),
  };
}

// A session's segment is not always that of its items.
const resetSession = (segment: string) =>
  route('POST', `/{id}/${segment}/reset-session`)
    .input(checked(() => idParamsSchema))
    .output(acknowledgement);

const flashcards = itemRoutes('flashcards', 'flashcardId', 'INVALID_FLASHCARD');
const quiz = itemRoutes('questions', 'questionId', 'INVALID_QUIZ_QUESTION');
const writtenTests = itemRoutes('tests', 'testId', 'INVALID_WRITTEN_TEST');
const fillInTheBlank = itemRoutes('fill-in-the-blank', 'questionId', 'INVALID_FILL_IN_THE_BLANK');

export const studyItemGroups = {
  flashcards: {
    list: flashcards.list<{ flashcards: Flashcard[] }>(),
    ...flashcards.changes(
      () => addFlashcardBodySchema,
      () => editFlashcardBodySchema,
      () => deleteFlashcardsBodySchema,
    ),
    resetSession: resetSession('flashcards'),
  },
  quiz: {
    list: quiz.list<{ questions: QuizQuestion[] }>(),
    ...quiz.changes(
      () => addQuizQuestionBodySchema,
      () => editQuizQuestionBodySchema,
      () => deleteQuizQuestionsBodySchema,
    ),
    explain: quiz.explain,
    resetSession: resetSession('quiz'),
  },
  writtenTests: {
    list: writtenTests.list<{ writtenTests: WrittenTest[] }>(),
    ...writtenTests.changes(
      () => addWrittenTestBodySchema,
      () => editWrittenTestBodySchema,
      () => deleteWrittenTestsBodySchema,
    ),
    validateAnswer: writtenTests.validateAnswer(() => validateWrittenTestAnswerBodySchema),
    explain: writtenTests.explain,
    resetSession: resetSession('written-tests'),
  },
  fillInTheBlank: {
    list: fillInTheBlank.list<{ fillInTheBlankQuestions: FillInTheBlankQuestion[] }>(),
    ...fillInTheBlank.changes(
      () => addFillInTheBlankBodySchema,
      () => editFillInTheBlankBodySchema,
      () => deleteFillInTheBlanksBodySchema,
    ),
    validateAnswer: fillInTheBlank.validateAnswer(() => validateFillInTheBlankAnswerBodySchema),
    explain: fillInTheBlank.explain,
    resetSession: resetSession('fill-in-the-blank'),
  },
};
