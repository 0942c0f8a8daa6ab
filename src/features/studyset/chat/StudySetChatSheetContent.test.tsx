import { fireEvent, screen } from '@testing-library/react';
import { dropUnsentTextsOfOthers } from '@/core/unsentTexts';
import { menuPosition } from '@/features/studyset/chat/menu/menuPosition';
import { StudySetChatSheetContent } from '@/features/studyset/chat/StudySetChatSheetContent';
import { nextStream, refusal, serviceId, SET_ID, setHistory, stored } from '@/features/studyset/chat/testing/fakeChat';
import { pickPhotos } from '@/platform/media/images';
import { fakeService, sent, waitingCall } from '@/service/testing/fakeService';
import { UploadService } from '@/service/uploads/UploadService';
import { control, passTime, queryControl, renderWithKit } from '@/ui/testing/renderWithKit';

jest.mock('@/service/api');
jest.mock('@/platform/media/images');

beforeEach(() => {
  dropUnsentTextsOfOthers('the next student');
  jest.useFakeTimers();
  jest.spyOn(console, 'error').mockImplementation(() => {});
});
afterEach(() => jest.useRealTimers());

const part = (name: string) => control(`tutor.chat_sheet.${name}`);
const field = () => part('message_input') as HTMLTextAreaElement;
const type = (value: string) => fireEvent.change(field(), { target: { value } });
const thumbnailCount = () => screen.queryAllByLabelText('Remove image').length;
const isEditing = () => queryControl('tutor.chat_sheet.cancel_edit_button') !== null;

async function tap(name: string) {
  fireEvent.click(part(name));
  await passTime(200);
}

async function openChat(...history: string[]) {
  if (history.length > 0) setHistory(stored(...history));
  else fakeService.studySetChat.get.mockRejectedValue(refusal(500));
  const onNotesAppended = jest.fn();
  const { unmount } = renderWithKit(
    <StudySetChatSheetContent
      {...{ studySetId: SET_ID, studySetName: 'Cells', activeItemContextSource: null, onNotesAppended }}
      currentTab="notes"
      onClose={() => {}}
    />,
  );
  await passTime(20);
  return { onNotesAppended, close: unmount };
}

/** Pictures called "broken" fail to upload. Each takes a second. */
async function attach(...names: string[]) {
  const photos = names.map((name) => ({ uri: `blob:${name}`, fileName: name, width: 1, height: 1 }));
  jest.mocked(pickPhotos).mockResolvedValueOnce(photos);
  jest.spyOn(UploadService, 'uploadFile').mockImplementation(async ({ name }) => {
    await new Promise((resolve) => setTimeout(resolve, 1000));
    if (name === 'broken') throw new Error('Upload failed');
    return `https://files.test/${name}`;
  });
  await tap('attach_button');
}

async function editFirstMessage() {
  fireEvent.contextMenu(part('message_bubble'));
  await passTime(20);
  await tap('context_menu.edit_item');
}

test('a question that is refused comes back with its pictures, also where the history could not be read', async () => {
  await openChat();
  await attach('a', 'broken', 'removed');
  type(' Why? ');
  fireEvent.click(screen.getAllByLabelText('Remove image')[2]!);
  await tap('send_button');
  expect(sent('studySetChat.send')).toEqual([]);
  await passTime(1000);
  screen.getAllByText('Image upload failed');

  await tap('send_button');
  expect([field().value, thumbnailCount()]).toEqual(['', 0]);
  expect(sent('studySetChat.send')).toMatchObject([{ message: 'Why?', imageUrls: ['https://files.test/a'] }]);
  waitingCall('studySetChat.send').fail(refusal(500));
  await passTime(20);
  expect([field().value, thumbnailCount()]).toEqual([' Why? ', 1]);

  await attach();
  expect(pickPhotos).toHaveBeenLastCalledWith(4, 0.8);
});

test('what was typed is there when the chat opens again, and Enter sends it', async () => {
  const { close } = await openChat('Q1', 'A2');
  await editFirstMessage();
  type('Q1, I mean');
  close();
  await openChat('Q1', 'A2');
  expect([field().value, isEditing()]).toEqual(['Q1, I mean', true]);

  fireEvent.keyDown(field(), { key: 'Enter', shiftKey: true });
  expect(sent('studySetChat.send')).toEqual([]);
  fireEvent.keyDown(field(), { key: 'Enter' });
  await passTime(20);
  expect(sent('studySetChat.send')).toMatchObject([{ message: 'Q1, I mean', editedMessageId: serviceId(1) }]);
  expect(field().value).toBe('');
});

test.each([
  ['comes back as an edit', '', 'Q1, I mean', true],
  ['leaves a new question alone', 'And now?', 'And now?', false],
])('a refused edit %s', async (_, typedMeanwhile, text, staysAnEdit) => {
  await openChat('Q1', 'A2');
  await editFirstMessage();
  type('Q1, I mean');
  await tap('send_button');
  type(typedMeanwhile);
  waitingCall('studySetChat.send').fail(refusal(500));
  await passTime(20);
  expect([field().value, isEditing()]).toEqual([text, staysAnEdit]);
});

test("an edit chosen while the reply streams goes out with the service's id and the uploaded pictures", async () => {
  await openChat();
  const emit = nextStream();
  await attach('a');
  await passTime(1000);
  type('Q1');
  await tap('send_button');
  await editFirstMessage();
  emit({ done: true, messages: stored('Q1', 'A2') });
  await passTime(20);

  await tap('send_button');
  expect(sent('studySetChat.send')[1]).toMatchObject({
    message: 'Q1',
    editedMessageId: serviceId(1),
    imageUrls: ['https://files.test/a'],
  });
});

test('a double tap adds a reply to the notes once, and a failure can be tried again', async () => {
  const { onNotesAppended } = await openChat('Q1', 'A2');
  await tap('add_to_notes_button');
  await tap('add_to_notes_button');
  waitingCall('studyMethods.notes.append').fail(refusal(500));
  await passTime(20);
  screen.getAllByText('Failed to add to notes');

  fakeService.studyMethods.notes.append.mockResolvedValue({});
  await tap('add_to_notes_button');
  await tap('add_to_notes_button');
  expect(sent('studyMethods.notes.append')).toEqual(Array(2).fill({ id: SET_ID, markdown: 'A2' }));
  expect(onNotesAppended).toHaveBeenCalledTimes(1);
});

test.each([
  [
    { pageX: 200, pageY: 100, width: 150, height: 40 },
    { top: 148, left: 130 },
  ],
  [
    { pageX: 300, pageY: 760, width: 90, height: 40 },
    { top: 620, left: 158 },
  ],
  [
    { pageX: 0, pageY: 100, width: 100, height: 40 },
    { top: 148, left: 12 },
  ],
])("a message's menu stays inside the window", (layout, position) => {
  expect(menuPosition(layout, { width: 390, height: 800 })).toEqual(position);
});
