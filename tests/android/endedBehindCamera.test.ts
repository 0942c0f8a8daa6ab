import './support/phone';
import { fireEvent, screen, waitFor } from '@testing-library/react-native';
import { Alert } from 'react-native';
import { rootNavigationRef } from '@/core/navigation/rootNavigationRef';
import { api } from '@/service/api';
import { control, createUser, expectScreen, launchAs, PATIENCE, restart, see, service, tap } from './support/app';
import { otherApps } from './support/otherApps';

/** The user takes or chooses a photo, behind whose picker the phone ends the app, and comes back. */
async function loseAppWhile(endsAppBehind: 'in good order' | 'at once', openPicker: () => Promise<unknown>) {
  Object.assign(otherApps, {
    endsAppBehind,
    nextPick: [{ name: 'shot.jpeg', mimeType: 'image/jpeg', content: 'jpg' }],
  });
  await openPicker();
  await waitFor(() => expect(otherApps.nextPick).toEqual([]), PATIENCE);
  await restart();
  otherApps.endsAppBehind = 'never';
}

test('a photo behind whose picker the phone has ended the app is found where it was to go', async () => {
  const complaints = jest.spyOn(console, 'error');
  const alerts = jest.spyOn(Alert, 'alert');
  const user = await createUser();
  const added = await service.testSwitch('study/set', { userId: user.id, notes: { content: 'All about cells' } });
  expect(added.ok).toBe(true);
  await launchAs(user);

  await tap('library.study_set_card.open_card');
  await tap('study_set.header.chat_button');
  await loseAppWhile('in good order', () => tap('tutor.chat_sheet.attach_button'));
  await control('tutor.chat_sheet.remove_attachment_button');
  await control('tutor.chat_sheet.send_button');
  await tap('tutor.chat_sheet.close_button');
  await see('All about cells');

  rootNavigationRef.goBack();
  await fireEvent.press(await screen.findByRole('tab', { name: 'Solve' }, PATIENCE));
  await loseAppWhile('in good order', () => tap('solve.camera.gallery_button'));
  await control('solve.camera.confirm_crop_button');

  await tap('solve.camera.discard_button');
  await loseAppWhile('at once', () => tap('solve.camera.gallery_button'));
  await control('solve.camera.capture_button');

  rootNavigationRef.navigate('Account');
  await loseAppWhile('at once', async () => {
    await tap('settings.account.photo_button');
    void alerts.mock.lastCall?.[2]?.find(({ text }) => text === 'Take Photo')?.onPress?.();
  });
  await expectScreen('Account');
  await waitFor(async () => expect((await api.users.getProfile()).profilePicture).toBeTruthy(), PATIENCE);

  rootNavigationRef.goBack();
  await tap('library.create_menu.open_button');
  await loseAppWhile('at once', () => tap('library.create_menu.option_item', { option: 'camera' }));
  await see(/^image_\d+\w*\.jpg$/);
  await control('library.upload_dialog.confirm_button');

  expect(complaints.mock.calls).toEqual([]);
});
