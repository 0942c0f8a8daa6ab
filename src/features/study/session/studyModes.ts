import type { ProgressMethod } from '@/contract/constants';
import { msg, type MessageKey } from '@/core/localisation/translate';
import type { ChatContextItem } from '@/features/study/chatContext/StudySetChatProvider';
import type { ItemOf } from '@/features/study/items/itemKinds';
import { sendRating, type StatusWrite } from '@/service/ratings';

/** Every item of the method, or only those that pass the topic filter. */
type Scope = 'items' | 'sessionItems';

type StudyMode<Method extends ProgressMethod> = {
  /** How the labels of its controls begin. */
  analyticsArea: string;
  inputType: 'self_graded' | 'selected' | 'typed';
  chatContextType: ChatContextItem['type'];
  editorRoute: 'EditFlashcards' | 'EditQuestions' | 'EditFillInTheBlank' | 'EditWrittenTest';
  hasEditPen: boolean;

  /** Only where the device grades. A typed answer is stored by the call that checks it. */
  saveStatus?: (itemId: string, write: StatusWrite) => Promise<unknown>;
  /** What a screen reader is told after a wrong answer. */
  solutionOf?: (item: ItemOf<Method>) => string;
  countsOver: Scope;
  masteryOver: Scope;
  /** Which answers end the round by themselves, without a press of "Next". */
  endsRoundAtOnce: (answer: { completesMastery: boolean; isLast: boolean }) => boolean;
  /** Whether the forward arrow on the last item, once that is answered, ends the round instead of wrapping. */
  arrowEndsRound: boolean;
  reloadsForNextRound: boolean;
  /** Whether what was typed outlasts a visit to another screen, if the same item comes back. */
  keepsAnswerOnReturn: boolean;

  loadFailure: { text: MessageKey; offersRetry: boolean };
  empty: { title: MessageKey; severalTopicsTitle: MessageKey; subtitle: MessageKey; button: MessageKey };
};

/** Every point in which the sessions of the four answer modes differ. */
export const STUDY_MODES: { [Method in ProgressMethod]: StudyMode<Method> } = {
  flashcards: {
    analyticsArea: 'flashcards',
    inputType: 'self_graded',
    chatContextType: 'flashcard',
    editorRoute: 'EditFlashcards',
    hasEditPen: true,
    saveStatus: (itemId, write) => sendRating({ method: 'flashcards', itemId, ...write }),
    countsOver: 'items',
    masteryOver: 'sessionItems',
    endsRoundAtOnce: ({ completesMastery, isLast }) => completesMastery || isLast,
    arrowEndsRound: false,
    reloadsForNextRound: true,
    keepsAnswerOnReturn: false,
    loadFailure: { text: msg('Error loading flashcards'), offersRetry: false },
    empty: {
      title: msg('No flashcards yet'),
      severalTopicsTitle: msg('No flashcards for the selected topics'),
      subtitle: msg('Create flashcards to help memorize key concepts and ace your studies'),
      button: msg('Add Flashcard'),
    },
  },
  quiz: {
    analyticsArea: 'quiz',
    inputType: 'selected',
    chatContextType: 'multipleChoiceQuestion',
    editorRoute: 'EditQuestions',
    hasEditPen: true,
    saveStatus: (itemId, write) => sendRating({ method: 'quiz', itemId, ...write }),
    solutionOf: ({ options }) => options.flatMap(({ text, isCorrect }) => (isCorrect ? [text] : [])).join('; '),
    countsOver: 'items',
    masteryOver: 'sessionItems',
    endsRoundAtOnce: ({ completesMastery }) => completesMastery,
    arrowEndsRound: false,
    reloadsForNextRound: true,
    keepsAnswerOnReturn: false,
    loadFailure: { text: msg('Error loading questions'), offersRetry: false },
    empty: {
      title: msg('No Quiz Questions Yet'),
      severalTopicsTitle: msg('No Questions Match Filters'),
      subtitle: msg('Add multiple choice questions to test your knowledge and track your progress'),
      button: msg('Add Question'),
    },
  },
  fillInTheBlank: {
    analyticsArea: 'fill_in_the_blank',
    inputType: 'typed',
    chatContextType: 'fillInTheBlankQuestion',
    editorRoute: 'EditFillInTheBlank',
    hasEditPen: true,
    solutionOf: ({ answer }) => answer,
    countsOver: 'sessionItems',
    masteryOver: 'sessionItems',
    endsRoundAtOnce: () => false,
    arrowEndsRound: false,
    reloadsForNextRound: false,
    keepsAnswerOnReturn: false,
    loadFailure: { text: msg('Failed to load fill-in-the-blank questions. Please try again.'), offersRetry: true },
    empty: {
      title: msg('No fill-in-the-blank questions yet'),
      severalTopicsTitle: msg('No questions for the selected topics'),
      subtitle: msg('Create fill-in-the-blank exercises to practice recalling important information'),
      button: msg('Add Question'),
    },
  },
  writtenTests: {
    analyticsArea: 'written_test',
    inputType: 'typed',
    chatContextType: 'writtenTestQuestion',
    editorRoute: 'EditWrittenTest',
    hasEditPen: false,
    solutionOf: ({ modelAnswer }) => modelAnswer,
    countsOver: 'items',
    masteryOver: 'items',
    endsRoundAtOnce: ({ completesMastery }) => completesMastery,
    arrowEndsRound: true,
    reloadsForNextRound: false,
    keepsAnswerOnReturn: true,
    loadFailure: { text: msg('Failed to load tests. Please try again later.'), offersRetry: true },
    empty: {
      title: msg('No Written Tests Yet'),
      severalTopicsTitle: msg('No tests match your selected filters'),
      subtitle: msg('Create written test questions to practice your writing skills and deepen your understanding'),
      button: msg('Add Question'),
    },
  },
};
