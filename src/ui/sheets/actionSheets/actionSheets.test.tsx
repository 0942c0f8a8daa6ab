import { act, fireEvent, screen } from '@testing-library/react';
import { FOLDERS_KEY, withFolderId } from '@/service/queries/folders';
import { FeatureType } from '@/ui/sheets/featureType';
import { control, passTime } from '@/ui/testing/renderWithKit';
import { renderWithSheets } from '@/ui/testing/renderWithSheets';

let app: ReturnType<typeof renderWithSheets>;
beforeEach(() => {
  jest.useFakeTimers();
  app = renderWithSheets();
});
afterEach(() => jest.useRealTimers());

const isOpen = () => app.routeNames().includes('ActionSheet');
const isDisabled = (label: string) => control(`sheets.${label}`).getAttribute('aria-disabled') === 'true';
const type = (value: string, role = 'textbox') => fireEvent.change(screen.getByRole(role), { target: { value } });

async function press(label: string) {
  fireEvent.click(control(`sheets.${label}`));
  await passTime(0);
}

test.each([
  [FeatureType.STUDY_SET, undefined, 'Delete study set'],
  [FeatureType.FILL_IN_THE_BLANK, 1, 'Delete question'],
  [FeatureType.WRITTEN_TEST, 2, 'Delete 2 written tests'],
  ['Podcast' as FeatureType, 3, 'Delete 3 items'],
])('deleting %s × %s is titled "%s"', async (kind, count, title) => {
  await app.open('delete', { type: kind, count, onDelete() {} });
  expect(screen.getByRole('heading').textContent).toBe(title);
});

test('a double tap deletes once, and a failure can be tried again', async () => {
  const logged = jest.spyOn(console, 'error').mockImplementation();
  const failure = new Error('offline');
  const onDelete = jest.fn().mockRejectedValueOnce(failure);
  await app.open('delete', { type: FeatureType.FOLDER, onDelete });

  act(() => [1, 2].forEach(() => control('sheets.delete_sheet.confirm_button').click()));
  expect(isDisabled('delete_sheet.cancel_button')).toBe(true);
  await passTime(0);

  expect(onDelete).toHaveBeenCalledTimes(1);
  expect(logged).toHaveBeenCalledWith('ERROR - Error during delete:', failure);
  expect(screen.getByText('Something went wrong. Please try again.')).toBeTruthy();
  await press('delete_sheet.confirm_button');
  expect(isOpen()).toBe(false);
});

test.each([
  ['rename', 'save_button', { type: FeatureType.FOLDER, id: 'f1', title: 'Old', isRenaming: true, onRename() {} }],
  ['delete', 'confirm_button', { type: FeatureType.FOLDER, isDeleting: true, onDelete() {} }],
  ['reset', 'confirm_button', { isResetting: true, onReset() {} }],
] as const)("an opener's busy flag disables only the main button of %s", async (sheet, button, props) => {
  await app.open(sheet, props);
  expect(isDisabled(`${sheet}_sheet.${button}`)).toBe(true);
  await press(`${sheet}_sheet.cancel_button`);
  expect(isOpen()).toBe(false);
});

test.each([
  [' Old ', []],
  ['  ', []],
  [' New ', [['New']]],
])('return with "%s" closes the rename sheet after %j', async (text, renames) => {
  const onRename = jest.fn();
  await app.open('rename', { type: FeatureType.FOLDER, id: 'f1', title: 'Old', onRename });
  type(text);
  fireEvent.keyDown(screen.getByRole('textbox'), { key: 'Enter' });
  await passTime(0);

  expect(onRename.mock.calls).toEqual(renames);
  expect(isOpen()).toBe(false);
});

test.each([
  ['a usual name', 100],
  ['a longer one that came from elsewhere '.repeat(4), 200],
])('"%s" can be mended up to a length of %i', async (title, limit) => {
  await app.open('rename', { type: FeatureType.STUDY_SET, id: 's1', title, onRename() {} });
  expect(screen.getByRole<HTMLInputElement>('textbox').maxLength).toBe(limit);
});

test('a successful reset stays busy for its opener to close', async () => {
  await app.open('reset', { onReset() {} });
  await press('reset_sheet.confirm_button');
  expect(screen.getByText('Resetting...')).toBeTruthy();
});

test.each([
  [' a@b ', true],
  ['nothing', true],
  ['c@d', false],
])('a prompt with "%s" is disabled: %s', async (text, disabled) => {
  const isValid = (value: string) => value.includes('@');
  await app.open('textPrompt', { title: 'Email', initialValue: 'a@b', confirmText: 'Go', isValid, onConfirm() {} });
  type(text);
  expect(isDisabled('text_prompt_sheet.confirm_button')).toBe(disabled);
});

test('an edited folder can be saved only once it has a name and differs', async () => {
  const onSubmit = jest.fn();
  await app.open('folder', { folder: { id: 'f1', name: 'Maths', color: '#FF8E53' }, onSubmit });
  expect(isDisabled('folder_sheet.save_button')).toBe(true);
  fireEvent.click(screen.getByRole('radio', { name: 'Mint' }));
  type('  ');
  expect(isDisabled('folder_sheet.save_button')).toBe(true);
  type('Maths');
  await press('folder_sheet.save_button');
  expect(onSubmit).toHaveBeenCalledWith('Maths', '#81ECEC');
});

test('only the first choice of a folder counts, 350 ms later, even if the sheet has gone', async () => {
  const folders = ['a', 'b'].map((_id) => withFolderId({ _id, name: _id, color: '#FF8E53', studySetCount: 1 }));
  app.queries.setQueryData(FOLDERS_KEY, { folders, totalStudySetCount: 2 });
  const onMoveToFolder = jest.fn();
  await app.open('moveToFolder', { studySetName: 'Cells', currentFolderId: 'all', onMoveToFolder });

  act(() => screen.getAllByRole('radio').forEach((row) => row.click()));
  act(app.hideModal);
  await passTime(349);
  expect(onMoveToFolder).not.toHaveBeenCalled();
  await passTime(1);
  expect(onMoveToFolder.mock.calls).toEqual([['a']]);
});

test.each([
  [' CESTINA ', ['Čeština']],
  ['greek', ['Ελληνικά']],
  ['el', ['Ελληνικά']],
  ['  ', ['Čeština', 'Ελληνικά']],
  ['zulu', []],
])('searching "%s" finds %j', async (query, labels) => {
  const options = [
    { id: 'cs', label: 'Čeština' },
    { id: 'el', label: 'Ελληνικά', searchAlias: 'Greek' },
  ];
  await app.open('select', { title: 'Language', options, searchable: true, onSelect() {} });
  type(query, 'searchbox');
  expect(screen.queryAllByRole('radio').map((row) => row.textContent)).toEqual(labels);
  expect(screen.queryByText(`No results found for "${query}"`) !== null).toBe(labels.length === 0);
});

test('every topic together counts fewer items than no topic at all', async () => {
  const items = [{ topic: 'Cells' }, { topic: 'Cells' }, { topic: 'Genes' }, {}];
  const topics = ['Cells', 'Genes'];
  await app.open('topicFilter', { topics, selectedTopics: topics, items, itemType: 'writtenTests', onApply() {} });
  expect(screen.getByText('Show 3 tests')).toBeTruthy();
  await press('topic_filter_sheet.clear_button');
  expect(screen.getByText('Show 4 tests')).toBeTruthy();
});
