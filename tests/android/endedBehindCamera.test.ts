import './support/phone';
import { takeCameraPhoto } from '@/features/creation/uploads/pickers';
import { control, createUser, launchAs, see } from './support/app';
import { otherApps } from './support/otherApps';

test('a photo for a study set is there when the phone has ended the app behind the camera', async () => {
  const complaints = jest.spyOn(console, 'error');
  const user = await createUser();

  // An earlier life of the app, which never hears of the photo.
  otherApps.endsAppBehind = true;
  otherApps.nextPick = [{ name: 'shot.jpeg', mimeType: 'image/jpeg', content: 'picture' }];
  void takeCameraPhoto();
  while (otherApps.files.size === 0) await new Promise(setImmediate);

  await launchAs(user);
  await see(/^image_\d+\.jpg$/);
  await control('library.upload_dialog.confirm_button');
  expect(complaints.mock.calls).toEqual([]);
});
