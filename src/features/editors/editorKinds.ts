import {
  MAX_FILL_IN_THE_BLANK_ANSWER_LENGTH,
  MAX_FILL_IN_THE_BLANK_HINT_LENGTH,
  MAX_FILL_IN_THE_BLANK_TEXT_LENGTH,
  MAX_FLASHCARD_SIDE_LENGTH,
  MAX_QUIZ_QUESTION_LENGTH,
  MAX_WRITTEN_TEST_MODEL_ANSWER_LENGTH,
  MAX_WRITTEN_TEST_QUESTION_LENGTH,
  type ProgressMethod,
} from '@/contract/constants';
import type { MessageKey } from '@/core/localisation/translate';
import {
  checkFillInTheBlank,
  checkFlashcard,
  checkQuestion,
  checkWrittenTest,
  type Check,
  type FormPlace,
  type ItemForm,
} from '@/features/editors/form/formRules';
import type { DraftOf, ItemOf } from '@/features/study/items/itemKinds';
import { FeatureType } from '@/ui/sheets/featureType';

/** Without a `height` the input grows with its text. */
type FieldLook = { placeholder: MessageKey; height?: number };
type Field = { label: MessageKey; maxLength: number } & Record<FormPlace, FieldLook>;

type Failure = { log: string; message: MessageKey };
export type Change = 'add' | 'save' | 'delete';

/** All of an editor that doesn't depend on its items' type. */
export type EditorLook = {
  title: MessageKey;
  /** The first is the text on the item's card. */
  fields: readonly Field[];
  newOptionCount: number;
  check: Check;
  /** Of the fields in a card, which share it out. Options take what they need of it, and scroll when that is more. */
  inlineHeight: number;
  addSheet: { title: MessageKey; button: MessageKey; cancelsOnPressIn?: true };
  empty: { title: MessageKey; subtitle: MessageKey; button: MessageKey };
  noMatch: { title: MessageKey; subtitle: MessageKey };
  /** In place of the item hook's own text. */
  loadFailure?: MessageKey;
  failures: Record<Change, Failure>;
  deleteType: FeatureType;
  skeleton: { kind: 'flashcard' | 'question'; onPhone: number };
  /** What the add icons do when the sheet opens: the header's springs round, or they pop. */
  addIconMotion: 'spring' | 'popWhenEmpty' | 'pop';
  /** The ways into selection mode that drop an open edit. */
  editEndsWith: readonly ('longPress' | 'button')[];
  /**
   * Saves and deletions change the list without a reload, so its cards stay and are locked meanwhile.
   * Only the question editor works like this.
   */
  changesInPlace?: true;
};

type EditorKind<Method extends ProgressMethod> = EditorLook & {
  formOf: (item: ItemOf<Method>) => ItemForm;
  draftOf: (form: ItemForm) => DraftOf<Method>;
};

const SOMETHING_WENT_WRONG = 'Something went wrong. Please try again.';

function field(
  label: MessageKey,
  maxLength: number,
  placeholder: MessageKey,
  heights: Partial<Record<FormPlace, number>>,
): Field {
  return {
    label,
    maxLength,
    sheet: { placeholder, height: heights.sheet },
    card: { placeholder, height: heights.card },
  };
}

const SHORT = { sheet: 90, card: 90 };

/** The four editors are one frame. This is all that differs between them. */
export const EDITOR_KINDS: { [Method in ProgressMethod]: EditorKind<Method> } = {
  flashcards: {
    title: 'Edit Cards',
    fields: [
      {
        label: 'Question',
        maxLength: MAX_FLASHCARD_SIDE_LENGTH,
        sheet: { placeholder: 'Enter your question' },
        card: { placeholder: 'Enter question' },
      },
      {
        label: 'Answer',
        maxLength: MAX_FLASHCARD_SIDE_LENGTH,
        sheet: { placeholder: 'Enter your answer' },
        card: { placeholder: 'Enter answer' },
      },
    ],
    newOptionCount: 0,
    formOf: ({ front, back }) => ({ texts: [front, back], options: [] }),
    draftOf: ({ texts: [front = '', back = ''] }) => ({ front, back }),
    check: checkFlashcard,
    inlineHeight: 280,
    addSheet: { title: 'Add New Flashcard', button: 'Add Card', cancelsOnPressIn: true },
    empty: {
      title: 'No Flashcards Yet',
      subtitle: 'Create flashcards to help memorize key concepts and ace your studies',
      button: 'Add New Flashcard',
    },
    noMatch: { title: 'No Flashcards Match Filters', subtitle: 'No flashcards match the selected status filters' },
    loadFailure: 'Failed to load flashcards. Please try again.',
    failures: {
      add: { log: 'ERROR - adding flashcard:', message: SOMETHING_WENT_WRONG },
      save: { log: 'Error updating flashcard:', message: 'Failed to update flashcard. Please try again.' },
      delete: { log: 'Error deleting flashcards:', message: 'Failed to delete flashcards. Please try again.' },
    },
    deleteType: FeatureType.FLASHCARD,
    skeleton: { kind: 'flashcard', onPhone: 4 },
    addIconMotion: 'spring',
    editEndsWith: [],
  },

  quiz: {
    title: 'Edit Questions',
    fields: [field('Question', MAX_QUIZ_QUESTION_LENGTH, 'Enter your question', { sheet: 90 })],
    newOptionCount: 4,
    formOf: ({ question, options }) => ({ texts: [question], options }),
    draftOf: ({ texts: [question = ''], options }) => ({ question, options }),
    check: checkQuestion,
    inlineHeight: 520,
    addSheet: { title: 'Add New Question', button: 'Add' },
    empty: {
      title: 'No Quiz Questions Yet',
      subtitle: 'Add multiple choice questions to test your knowledge and track your progress',
      button: 'Add Question',
    },
    noMatch: { title: 'No Questions Match Filters', subtitle: 'No questions match the selected status filters' },
    failures: {
      add: { log: 'ERROR - adding question:', message: SOMETHING_WENT_WRONG },
      save: { log: 'Error updating question:', message: 'Failed to update question. Please try again.' },
      delete: { log: 'ERROR - deleting selected questions:', message: 'Failed to delete questions. Please try again.' },
    },
    deleteType: FeatureType.MULTIPLE_CHOICE,
    skeleton: { kind: 'question', onPhone: 7 },
    addIconMotion: 'pop',
    editEndsWith: ['longPress', 'button'],
    changesInPlace: true,
  },

  writtenTests: {
    title: 'Edit Written Tests',
    fields: [
      field('Question', MAX_WRITTEN_TEST_QUESTION_LENGTH, 'Enter your question', SHORT),
      field('Model Answer', MAX_WRITTEN_TEST_MODEL_ANSWER_LENGTH, 'Enter the model answer', { sheet: 120, card: 120 }),
    ],
    newOptionCount: 0,
    formOf: ({ question, modelAnswer }) => ({ texts: [question, modelAnswer], options: [] }),
    draftOf: ({ texts: [question = '', modelAnswer = ''] }) => ({ question, modelAnswer }),
    check: checkWrittenTest,
    inlineHeight: 280,
    addSheet: { title: 'Add New Written Test', button: 'Add' },
    empty: {
      title: 'No Written Tests Yet',
      subtitle: 'Create written test questions to practice your writing skills and deepen your understanding',
      button: 'Add Written Test',
    },
    noMatch: { title: 'No Tests Match Filters', subtitle: 'No tests match your selected filters' },
    failures: {
      add: { log: 'ERROR - adding test:', message: SOMETHING_WENT_WRONG },
      save: { log: 'Error updating test:', message: 'Failed to update test. Please try again.' },
      delete: { log: 'Error deleting tests:', message: 'Failed to delete tests. Please try again.' },
    },
    deleteType: FeatureType.WRITTEN_TEST,
    skeleton: { kind: 'question', onPhone: 4 },
    addIconMotion: 'popWhenEmpty',
    editEndsWith: ['longPress'],
  },

  fillInTheBlank: {
    title: 'Edit Questions',
    fields: [
      field('Question', MAX_FILL_IN_THE_BLANK_TEXT_LENGTH, 'Question (include _ for blank space)', SHORT),
      field('Answer', MAX_FILL_IN_THE_BLANK_ANSWER_LENGTH, 'Answer', SHORT),
      field('Hint', MAX_FILL_IN_THE_BLANK_HINT_LENGTH, 'Hint', SHORT),
    ],
    newOptionCount: 0,
    formOf: ({ text, answer, hint }) => ({ texts: [text, answer, hint ?? ''], options: [] }),
    draftOf: ({ texts: [text = '', answer = '', hint = ''] }) => ({ text, answer, hint }),
    check: checkFillInTheBlank,
    inlineHeight: 380,
    addSheet: { title: 'Add New Question', button: 'Add' },
    empty: {
      title: 'No Fill-in-the-Blank Questions Yet',
      subtitle: 'Create fill-in-the-blank exercises to practice recalling important information',
      button: 'Add Question',
    },
    noMatch: { title: 'No Questions Match Filters', subtitle: 'No questions match your selected filters' },
    failures: {
      add: {
        log: 'ERROR - adding fill in the blank question:',
        message: 'Failed to add the fill-in-the-blank question',
      },
      save: {
        log: 'Error updating fill in the blank question:',
        message: 'Failed to update question. Please try again.',
      },
      delete: {
        log: 'Error deleting fill in the blank questions:',
        message: 'Failed to delete questions. Please try again.',
      },
    },
    deleteType: FeatureType.FILL_IN_THE_BLANK,
    skeleton: { kind: 'flashcard', onPhone: 4 },
    addIconMotion: 'spring',
    editEndsWith: ['longPress'],
  },
};

export function blankForm({ fields, newOptionCount }: EditorLook): ItemForm {
  return {
    texts: fields.map(() => ''),
    options: Array.from({ length: newOptionCount }, () => ({ text: '', isCorrect: false })),
  };
}
