import { phone } from './support/phone';
import { screen, userEvent, waitFor } from '@testing-library/react-native';
import { addSetFromText } from '../support/jobs.ts';
import { bringToFront, createUser, launchAs, PATIENCE, service, tap } from './support/app';
import { goBehind } from './support/foreground';
import { sound } from './support/players';

const playing = () => sound.onLockScreen?.playing;
const becomes = (wanted: object) =>
  waitFor(() => expect({ plays: playing(), quietsOthers: sound.hasFocus }).toEqual(wanted));

const HEARD = { plays: true, quietsOthers: true };
const SILENT = { plays: false, quietsOthers: false };

test('with the screen off, a podcast obeys its buttons and makes way for a call', async () => {
  const complaints = jest.spyOn(console, 'error');
  const user = await createUser();
  await addSetFromText(service, user, { name: 'Statistics', methods: ['podcast'] });
  await launchAs(user);
  await userEvent.press(await screen.findByLabelText('Statistics', {}, PATIENCE));
  await tap('podcast.player.play_pause_button');
  await waitFor(() => expect(playing()).toBe(true), PATIENCE);

  // Paused just before the screen goes dark.
  await tap('podcast.player.play_pause_button');
  goBehind();
  await becomes(SILENT);

  sound.pressMediaButton();
  await becomes(HEARD);
  sound.pressMediaButton();
  await becomes(SILENT);
  sound.pressMediaButton();
  await becomes(HEARD);

  sound.ring();
  await becomes(SILENT);
  sound.hangUp();
  await becomes(HEARD);

  sound.reachEnd();
  await becomes(SILENT);

  // Swiped away while it played, the app has a new window.
  phone.orientation = '';
  await bringToFront();
  expect(phone.orientation).toBe('upright');
  await screen.findByRole('switch', { checked: false }, PATIENCE);
  expect(complaints.mock.calls).toEqual([]);
});
