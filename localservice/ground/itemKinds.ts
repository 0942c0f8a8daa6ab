/*
 * Says, for each progress method, how a study item is picked out of a call's input and put into
 * words. Each entry of the table has one function that checks and picks the fields, and two that
 * turn those fields into a question and its answer as plain text. The types are mapped over
 * ProgressMethod, so a new method doesn't compile until ItemOf and the table both have it.
 */
import type { ProgressMethod } from '../../src/contract/constants.ts';
import type { ApiErrorCode } from '../../src/contract/errorCodes.ts';
import type {
  FillInTheBlankQuestion,
  Flashcard,
  QuizQuestion,
  StudyItem,
  WrittenTest,
} from '../../src/contract/models/studyItems.ts';
import { failure } from './failures.ts';

export type ItemOf = {
  flashcards: Flashcard;
  quiz: QuizQuestion;
  writtenTests: WrittenTest;
  fillInTheBlank: FillInTheBlankQuestion;
};

/** What an item has besides its id, status and topic. `source` is the passage that it was written from. */
export type FieldsOf = {
  [Method in ProgressMethod]: Omit<ItemOf[Method], keyof StudyItem> & { source?: string; explanation?: string };
};

type Kind<Fields> = {
  name: string;
  codeWhenFull: ApiErrorCode;
  /** Takes the item's own fields out of a call's input. */
  fieldsOf: (input: Fields) => Fields;
  asks: (fields: Fields) => string;
  answer: (fields: Fields) => string;
};

export const ITEM_KINDS: { [Method in ProgressMethod]: Kind<FieldsOf[Method]> } = {
  flashcards: {
    name: 'Flashcard',
    codeWhenFull: 'MAX_FLASHCARDS_REACHED',
    // Naming the fields leaves out whatever else the input carries, such as a `source`.
    fieldsOf: ({ front, back }) => ({ front, back }),
    asks: ({ front }) => front,
    answer: ({ back }) => back,
  },
  quiz: {
    name: 'Question',
    codeWhenFull: 'MAX_QUESTIONS_REACHED',
    // An empty list of options is refused too, since `some` finds nothing in it.
    fieldsOf({ question, options }) {
      if (options.some(({ isCorrect }) => isCorrect)) return { question, options };
      throw failure(400, 'NO_CORRECT_ANSWER', 'No option is marked as correct');
    },
    asks: ({ question }) => question,
    // Several correct options make one text: with A and C marked out of A, B and C, it is "A, C".
    answer: ({ options }) => options.flatMap(({ text, isCorrect }) => (isCorrect ? [text] : [])).join(', '),
  },
  writtenTests: {
    name: 'Written test',
    codeWhenFull: 'MAX_TESTS_REACHED',
    fieldsOf: ({ question, modelAnswer }) => ({ question, modelAnswer }),
    asks: ({ question }) => question,
    answer: ({ modelAnswer }) => modelAnswer,
  },
  fillInTheBlank: {
    name: 'Question',
    codeWhenFull: 'MAX_QUESTIONS_REACHED',
    // An empty hint becomes undefined, the same as none.
    fieldsOf: ({ text, answer, hint }) => ({ text, answer, hint: hint || undefined }),
    asks: ({ text }) => text,
    answer: ({ answer }) => answer,
  },
};

/** Of a question with options; any other item has none. */
export function wrongOptionsOf(fields: FieldsOf[ProgressMethod]) {
  return 'options' in fields ? fields.options.flatMap(({ text, isCorrect }) => (isCorrect ? [] : [text])) : [];
}
