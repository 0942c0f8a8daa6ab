import './support/phone';
import { screen, userEvent, waitFor } from '@testing-library/react-native';
import { addSetFromText } from '../support/jobs.ts';
import { control, createUser, launchAs, PATIENCE, see, service, tap } from './support/app';
import { audioGraph } from './support/audioGraph';
import { goBehind } from './support/foreground';
import './support/socket';
import { sound } from './support/players';

const until = (check: () => void) => waitFor(check, PATIENCE);
const voices = () => [...audioGraph.sounding].filter(({ loop }) => !loop);

test('a student raises a hand, talks over the speaker, ends the call, and the episode plays on', async () => {
  const complaints = jest.spyOn(console, 'error');
  const user = await createUser();
  await addSetFromText(service, user, { name: 'Statistics', methods: ['podcast'] });
  await launchAs(user);
  await userEvent.press(await screen.findByLabelText('Statistics', {}, PATIENCE));
  await tap('podcast.player.play_pause_button');
  await until(() => expect(sound.played).toHaveLength(1));
  await control('podcast.player.play_pause_button');

  await tap('podcast.live_controls.raise_hand_button');
  await see('Looks like we have a question, how can I help?');
  await until(() => expect([audioGraph.microphones.size, voices().length]).toEqual([1, 1]));
  await until(() => expect(sound.mode).toMatchObject({ allowsRecording: true }));

  audioGraph.hear(0, 2);
  audioGraph.hear(0.2, 40);
  audioGraph.hear(0, 20);
  await see(/spoke for 2 seconds/);
  await see(/I can't understand your words/);
  await see('Speaking...');
  expect(voices()).not.toEqual([]);

  audioGraph.hear(0.2, 5);
  await see('Listening...');
  expect(voices()).toEqual([]);

  await tap('podcast.live_controls.end_call_button');
  await until(() => expect(sound.played).toHaveLength(2));
  expect([audioGraph.microphones.size, audioGraph.sounding.size, audioGraph.openContexts]).toEqual([0, 0, 0]);
  await until(() => expect(sound.mode).toMatchObject({ allowsRecording: false }));

  // The phone is locked in the middle of a call. Nobody must go on hearing the student.
  await tap('podcast.live_controls.raise_hand_button');
  await until(() => expect(audioGraph.microphones.size).toBe(1));
  goBehind();
  await until(() => expect(sound.played).toHaveLength(3));
  await until(() => expect(sound.mode).toMatchObject({ allowsRecording: false, shouldPlayInBackground: true }));
  expect([audioGraph.microphones.size, audioGraph.sounding.size, audioGraph.openContexts]).toEqual([0, 0, 0]);
  expect(complaints.mock.calls).toEqual([]);
});
