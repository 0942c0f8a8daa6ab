import type { ProgressMethod } from '@/contract/constants';
import type {
  FillInTheBlankQuestion,
  Flashcard,
  QuizQuestion,
  SessionPosition,
  WrittenTest,
} from '@/contract/models/studyItems';
import { msg, type MessageKey } from '@/core/localisation/translate';
import { api } from '@/service/api';

export type ItemOf<Method extends ProgressMethod> = {
  flashcards: Flashcard;
  quiz: QuizQuestion;
  fillInTheBlank: FillInTheBlankQuestion;
  writtenTests: WrittenTest;
}[Method];

/** What a student writes of an item. */
export type DraftOf<Method extends ProgressMethod> = {
  flashcards: Pick<Flashcard, 'front' | 'back'>;
  quiz: Pick<QuizQuestion, 'question' | 'options'>;
  fillInTheBlank: Pick<FillInTheBlankQuestion, 'text' | 'answer' | 'hint'>;
  writtenTests: Pick<WrittenTest, 'question' | 'modelAnswer'>;
}[Method];

export type ItemChange = 'add' | 'edit' | 'remove' | 'removeMany';

/** Every `id` is the study set's. */
type ItemKind<Method extends ProgressMethod> = {
  list: (input: { id: string; randomize: 'true' | 'false' }) => Promise<SessionPosition & { items: ItemOf<Method>[] }>;
  add: (id: string, draft: DraftOf<Method>) => Promise<unknown>;
  edit: (id: string, itemId: string, draft: DraftOf<Method>) => Promise<unknown>;
  remove: (id: string, itemId: string) => Promise<unknown>;
  removeMany: (id: string, itemIds: string[]) => Promise<unknown>;
  /** These changes are done only once the list has been read again. */
  reloadsAfter: readonly ItemChange[];
  loadFailure: MessageKey;
  /** What the log calls one item, the whole list, and a selection from it. */
  logNames: { item: string; list: string; selection: string };
};

const { flashcards, quiz, fillInTheBlank, writtenTests } = api.studyMethods;

/** How each kind of study item is read and changed on the service. */
export const ITEM_KINDS: { [Method in ProgressMethod]: ItemKind<Method> } = {
  flashcards: {
    list: (input) => flashcards.list(input).then((list) => ({ ...list, items: list.flashcards })),
    add: (id, draft) => flashcards.add({ id, ...draft }),
    edit: (id, flashcardId, draft) => flashcards.edit({ id, flashcardId, ...draft }),
    remove: (id, flashcardId) => flashcards.remove({ id, flashcardId }),
    removeMany: (id, flashcardIds) => flashcards.removeMany({ id, flashcardIds }),
    reloadsAfter: [],
    loadFailure: msg('Failed to load flashcards'),
    logNames: { item: 'flashcard', list: 'flashcards', selection: 'flashcards' },
  },
  quiz: {
    list: (input) => quiz.list(input).then((list) => ({ ...list, items: list.questions })),
    add: (id, draft) => quiz.add({ id, ...draft }),
    edit: (id, questionId, draft) => quiz.edit({ id, questionId, ...draft }),
    remove: (id, questionId) => quiz.remove({ id, questionId }),
    removeMany: (id, questionIds) => quiz.removeMany({ id, questionIds }),
    reloadsAfter: ['add'],
    loadFailure: msg('Failed to load questions'),
    logNames: { item: 'multiple choice question', list: 'multiple choice questions', selection: 'questions' },
  },
  fillInTheBlank: {
    list: (input) => fillInTheBlank.list(input).then((list) => ({ ...list, items: list.fillInTheBlankQuestions })),
    add: (id, draft) => fillInTheBlank.add({ id, ...draft }),
    edit: (id, questionId, draft) => fillInTheBlank.edit({ id, questionId, ...draft }),
    remove: (id, questionId) => fillInTheBlank.remove({ id, questionId }),
    removeMany: (id, questionIds) => fillInTheBlank.removeMany({ id, questionIds }),
    reloadsAfter: [],
    loadFailure: msg('Failed to fetch fill-in-the-blank questions'),
    logNames: {
      item: 'fill in the blank question',
      list: 'fill in the blanks',
      selection: 'fill in the blank questions',
    },
  },
  writtenTests: {
    list: (input) => writtenTests.list(input).then((list) => ({ ...list, items: list.writtenTests })),
    add: (id, draft) => writtenTests.add({ id, ...draft }),
    edit: (id, testId, draft) => writtenTests.edit({ id, testId, ...draft }),
    remove: (id, testId) => writtenTests.remove({ id, testId }),
    removeMany: (id, testIds) => writtenTests.removeMany({ id, testIds }),
    reloadsAfter: ['add', 'removeMany'],
    loadFailure: msg('Failed to load written tests'),
    logNames: { item: 'written test', list: 'written tests', selection: 'written tests' },
  },
};
