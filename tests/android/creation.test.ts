import './support/phone';
import { fireEvent, screen, userEvent, waitFor } from '@testing-library/react-native';
import { rootNavigationRef } from '@/core/navigation/rootNavigationRef';
import type { RootStackParams } from '@/core/navigation/routes';
import { storage } from '@/platform/storage/storage';
import { api } from '@/service/api';
import { control, createUser, expectScreen, launchAs, PATIENCE, see, tap } from './support/app';
import { browser } from './support/browser';
import { otherApps, shareWithApp } from './support/otherApps';

const NOTES = 'Osmosis is the movement of water across a membrane. A ribosome is a particle that builds proteins.';

const handout = { name: 'Week 2: cells', mimeType: 'text/markdown', content: '# Cells' };
const photo = { name: 'Board.jpg', mimeType: 'image/jpeg', content: 'picture' };

const goes = (text: string) => waitFor(() => expect(screen.queryAllByText(text).length).toBe(0), PATIENCE);

async function chooseInCreateMenu(name: string) {
  await tap('library.create_menu.open_button');
  await userEvent.press(await see(name));
  await goes(name);
}

async function addFrom(name: string) {
  await tap('library.upload_dialog.add_more_button');
  await userEvent.press(await see(name));
}

/** For half a second after one picker, the app opens no other. */
async function pick(file: typeof photo, open: () => Promise<void>, name = file.name) {
  otherApps.nextPick = [file];
  while (otherApps.nextPick.length > 0) await open();
  await see(name);
}

/** The sources of the set that has opened, which is then left. */
async function leaveNewSet() {
  await expectScreen('StudySet');
  const { studySetData } = rootNavigationRef.getCurrentRoute()?.params as RootStackParams['StudySet'];
  rootNavigationRef.goBack();
  await waitFor(() => expect(screen.queryAllByTestId('screen.StudySet').length).toBe(0), PATIENCE);
  return api.studySets.content({ id: studySetData._id });
}

test('a student makes sets from shared content, from picked files and from text', async () => {
  const complaints = jest.spyOn(console, 'error');
  const user = await createUser();

  // The share sheet starts the app, and nobody is signed in yet.
  otherApps.shared = [handout];
  // Or the prompt that follows a first study set would come after the test's end.
  await storage.set('app_rating_shown', true);
  await launchAs(user);
  await see('Week 2_ cells.md');
  await control('library.upload_dialog.confirm_button');

  await shareWithApp([photo]);
  await waitFor(() => expect(otherApps.shared).toEqual([]), PATIENCE);
  expect(screen.queryByText('Board.jpg')).toBeNull();
  await tap('library.upload_dialog.close_button');
  await see('Board.jpg');

  const cloud = Promise.withResolvers<void>();
  otherApps.handOver = cloud.promise;
  // Older phones have no type for it.
  await pick({ name: 'Notes.md', mimeType: 'application/octet-stream', content: NOTES }, () => addFrom('Files'));
  await see('Loading document...');
  await control('library.upload_dialog.close_button');
  cloud.resolve();
  // The picker turns it into JPEG, but still calls it WebP.
  await pick({ ...photo, name: 'Page.webp', mimeType: 'image/webp' }, () => addFrom('Photos'), 'Page.jpg');
  await addFrom('Google Drive');
  await browser.submit('Allow', { file: 'plate-tectonics' });
  await see('4 of 10 added');
  await tap('library.upload_dialog.confirm_button');
  const urls = [(await leaveNewSet()).sourceUrl ?? []].flat();
  const contents = await Promise.all(urls.map(async (url) => (await fetch(url)).text()));
  expect(contents).toEqual(['picture', NOTES, 'picture', expect.stringContaining('lithosphere')]);

  await pick({ ...photo, name: 'Shot.jpg' }, () => chooseInCreateMenu('Camera'));
  await see('Your photos');
  await tap('library.upload_dialog.close_button');
  await goes('Your photos');

  await chooseInCreateMenu('Text');
  await fireEvent.changeText(await screen.findByPlaceholderText('Paste your content here...', {}, PATIENCE), NOTES);
  await tap('upload.study_set_dialog.generate_button');
  expect((await leaveNewSet()).content).toBe(NOTES);

  expect(complaints.mock.calls).toEqual([]);
});
