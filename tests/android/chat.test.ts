import './support/phone';
import { userEvent, waitFor } from '@testing-library/react-native';
import { storage } from '@/platform/storage/storage';
import { api } from '@/service/api';
import { control, createUser, fill, launchAs, PATIENCE, see, service, tap } from './support/app';
import { otherApps } from './support/otherApps';

test('a student asks with a photo, comes back to the reply, edits the question and adds the answer to the notes', async () => {
  const complaints = jest.spyOn(console, 'error');
  const user = await createUser();
  const userId = user.id;
  const material = 'Osmosis is the movement of water.\n\nA ribosome is a particle that builds proteins.';
  const added = await service.testSwitch('study/set', { userId, material, notes: { content: 'All about cells' } });
  const { id } = (await added.json()) as { id: string };

  await launchAs(user);
  await tap('library.study_set_card.open_card');
  await see('All about cells');

  await tap('study_set.header.chat_button');
  await see('Ask anything');
  otherApps.nextPick = [{ name: 'Board.jpg', mimeType: 'image/jpeg', content: 'picture' }];
  await tap('tutor.chat_sheet.attach_button');
  await control('tutor.chat_sheet.remove_attachment_button');
  await fill('tutor.chat_sheet.message_input', 'What is osmosis?');
  await service.testSwitch('study/chat/hold', { userId, pieces: 0 });
  await tap('tutor.chat_sheet.send_button');
  const streamKey = `active-mobile-stream:studyset-chat:${id}` as const;
  await waitFor(async () => expect(await storage.get(streamKey)).not.toBeNull(), PATIENCE);

  await tap('tutor.chat_sheet.close_button');
  await see('All about cells');
  await tap('study_set.header.chat_button');
  await see('Thinking…');
  await service.testSwitch('study/chat/release', { userId });
  await see(/movement of water/);
  await control('tutor.chat_sheet.copy_message_button');

  await userEvent.longPress(await control('tutor.chat_sheet.message_bubble'));
  await tap('tutor.chat_sheet.context_menu.edit_item');
  await control('tutor.chat_sheet.cancel_edit_button');
  await fill('tutor.chat_sheet.message_input', 'What is a ribosome?');
  await tap('tutor.chat_sheet.send_button');
  await see(/builds proteins/);
  await tap('tutor.chat_sheet.add_to_notes_button');
  await see('Added to notes');
  await tap('tutor.chat_sheet.close_button');
  await see('All about cells');
  await see(/builds proteins/);

  expect((await api.studySetChat.get({ id })).messages).toMatchObject([
    { content: [{ type: 'image' }, { text: 'What is a ribosome?' }] },
    { role: 'assistant' },
  ]);
  expect(complaints.mock.calls).toEqual([]);
});
