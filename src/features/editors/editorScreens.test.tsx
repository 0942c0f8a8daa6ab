import { answer, press, pressText, refuse, sent, settle } from '@/features/study/testing/renderMode';
import { act, cleanup, fireEvent, screen } from '@testing-library/react';
import type { ComponentProps } from 'react';
import type { ProgressMethod } from '@/contract/constants';
import {
  EditFillInTheBlankScreen,
  EditFlashcardsScreen,
  EditQuestionsScreen,
  EditWrittenTestScreen,
} from '@/features/editors/editorScreens';
import { STUDY_METHOD_LABELS } from '@/features/library/model/studyMethods';
import { showAlert } from '@/platform/view/alert';
import { control, passTime } from '@/ui/testing/renderWithKit';
import { renderWithSheets } from '@/ui/testing/renderWithSheets';

jest.mock('@/platform/view/alert');

const EDIT = 'study_set.edit_item_card.edit_button';
const SAVE = 'study_set.edit_item_card.save_edit_button';
const ADD = 'study_set.edit.add_item_sheet.add_button';
const SELECT = 'study_set.edit.select_to_delete_button';
const CARD = 'study_set.edit_item_card.item_card';
const DELETE = 'study_set.edit.bulk_delete_button';

const ITEM = {
  _id: 'a',
  status: 'learning',
  front: 'Stored _',
  question: 'Stored _',
  text: 'Stored _',
  back: 'Answer',
  answer: 'Answer',
  modelAnswer: 'Answer',
  options: ['One', 'Two', 'Three'].map((text, index) => ({ text, isCorrect: index > 0 })),
};

const EDITORS = {
  flashcards: { Screen: EditFlashcardsScreen, list: 'flashcards' },
  quiz: { Screen: EditQuestionsScreen, list: 'questions' },
  writtenTests: { Screen: EditWrittenTestScreen, list: 'writtenTests' },
  fillInTheBlank: { Screen: EditFillInTheBlankScreen, list: 'fillInTheBlankQuestions' },
};

async function openEditor(method: ProgressMethod, item: object = ITEM) {
  const { Screen, list } = EDITORS[method];
  // Each test has its own set, since what it leaves half typed outlasts its editor.
  const studySetData = { _id: expect.getState().currentTestName };
  const props = { route: { params: { studySetData } } } as ComponentProps<typeof Screen>;
  renderWithSheets(<Screen {...props} />);
  await answer(`studyMethods.${method}.list`, { [list]: [item] });
}

const input = (name: string) => screen.getByRole<HTMLTextAreaElement>('textbox', { name });
const type = (field: HTMLElement, value: string) => fireEvent.change(field, { target: { value } });
const choose = (name: string) => fireEvent.click(screen.getByRole('radio', { name }));
const lastAlert = () => jest.mocked(showAlert).mock.lastCall;

describe.each([
  ['flashcards', 'Something went wrong', 'MAX_FLASHCARDS_REACHED', 'flashcard', 'flashcards'],
  ['quiz', 'Something went wrong', 'MAX_QUESTIONS_REACHED', 'question', 'questions'],
  ['writtenTests', 'Something went wrong', 'MAX_TESTS_REACHED', 'test', 'tests'],
  ['fillInTheBlank', 'Failed to add the fill-in-the-blank question', 'MAX_QUESTIONS_REACHED', 'question', 'questions'],
] as const)('when the service refuses, the editor of %s says so', (method, addFailure, codeWhenFull, one, many) => {
  test('and keeps a new item, which a double tap sent once and as typed', async () => {
    await openEditor(method);
    await press('study_set.edit.add_item_button');
    for (const field of screen.getAllByRole('textbox')) type(field, ' New _ ');
    if (method === 'quiz') choose('Option 2');
    act(() => [control(ADD), control(ADD)].forEach((button) => button.click()));
    await refuse(`studyMethods.${method}.add`);

    expect(sent(`studyMethods.${method}.add`).map((body) => Object.values(body as object)[1] as unknown)).toEqual([
      ' New _ ',
    ]);
    expect(lastAlert()).toEqual(['Error', expect.stringContaining(addFailure)]);
    expect(input('Question').value).toBe(' New _ ');
  });

  test('and, when the method is full, how many it holds', async () => {
    await openEditor(method);
    await press('study_set.edit.add_item_button');
    for (const field of screen.getAllByRole('textbox')) type(field, 'New _');
    if (method === 'quiz') choose('Option 2');
    await press(ADD);
    await refuse(`studyMethods.${method}.add`, codeWhenFull);
    expect(lastAlert()).toEqual([STUDY_METHOD_LABELS[method], '500 of 500 added']);
  });

  test('and reopens the card with what was typed', async () => {
    await openEditor(method);
    await press(EDIT);
    type(input('Question'), ' Mended _ ');
    await press(SAVE);
    expect(screen.queryByRole('textbox')).toBeNull();
    expect(JSON.stringify(sent(`studyMethods.${method}.edit`))).toContain('"Mended _"');

    await refuse(`studyMethods.${method}.edit`);
    expect(lastAlert()).toEqual(['Error', `Failed to update ${one}. Please try again.`]);
    expect(input('Question').value).toBe(' Mended _ ');
  });

  test('and keeps the selection', async () => {
    await openEditor(method);
    await press(SELECT);
    await press(CARD);
    await press(DELETE);
    await press('sheets.delete_sheet.confirm_button');
    await refuse(`studyMethods.${method}.removeMany`);

    expect(lastAlert()).toEqual(['Error', `Failed to delete ${many}. Please try again.`]);
    expect(screen.getByText('1 Selected')).toBeTruthy();
  });
});

test.each([
  ['a half-mended card', EDIT],
  ['half a new one', 'study_set.edit.add_item_button'],
])('%s is there again after its editor was left by a stray tap', async (text, opener) => {
  await openEditor('flashcards');
  await press(opener);
  type(input('Question'), text);
  cleanup();

  await openEditor('flashcards');
  if (opener !== EDIT) await press(opener);
  expect(input('Question').value).toBe(text);
});

test('a question keeps all of its correct options until one is chosen', async () => {
  const marks = () => sent('studyMethods.quiz.edit').map((body) => JSON.stringify(body).match(/true|false/g));
  await openEditor('quiz');
  await press(EDIT);
  type(input('Question'), 'No typo');
  await press(SAVE);
  await answer('studyMethods.quiz.edit');

  await press(EDIT);
  choose('Option 1');
  await press(SAVE);
  await refuse('studyMethods.quiz.edit');
  await press(SAVE);
  expect(marks().map(String)).toEqual(['false,true,true', 'true,false,false', 'true,false,false']);
});

test('a text that is too long stays as it was pasted, and takes the focus instead of being sent', async () => {
  await openEditor('flashcards');
  await press('study_set.edit.add_item_button');
  type(input('Question'), 'Q');
  type(input('Answer'), `${'x'.repeat(1043)} `);
  await press(ADD);
  expect(screen.getByRole('alert').textContent).toBe('Length: 1,043 / 1,000');
  expect(document.activeElement).toBe(input('Answer'));
  input('Question').focus();
  await press(ADD);
  expect(document.activeElement).toBe(input('Answer'));

  type(input('Answer'), `${'x'.repeat(1000)} `);
  await press(ADD);
  expect(sent('studyMethods.flashcards.add')).toHaveLength(1);
});

test('an unknown status counts as unfamiliar, and the filter keeps its last status', async () => {
  await openEditor('flashcards', { ...ITEM, status: 'new' });
  expect(screen.getByText('Stored _')).toBeTruthy();

  await press('study_set.edit.filter_button');
  for (const status of ['Unfamiliar', 'Learning', 'Familiar', 'Mastered']) await pressText(status);
  expect(screen.getByRole('checkbox', { checked: true }).textContent).toBe('Mastered');
  expect(screen.getByText('No Flashcards Match Filters')).toBeTruthy();
});

test('a selection made during a slow save can be deleted only after it', async () => {
  await openEditor('flashcards');
  await press(EDIT);
  await press(SAVE);
  fireEvent.mouseDown(control(CARD));
  await passTime(400);
  fireEvent.mouseUp(control(CARD));
  await settle();
  expect(screen.getByText('1 Selected')).toBeTruthy();
  expect(control(DELETE)).toHaveProperty('disabled', true);

  await answer('studyMethods.flashcards.edit');
  await answer('studyMethods.flashcards.list', { flashcards: [ITEM] } as never);
  expect(control(DELETE)).toHaveProperty('disabled', false);
});
