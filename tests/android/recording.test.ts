import './support/phone';
import { screen, userEvent, waitFor } from '@testing-library/react-native';
import { rootNavigationRef } from '@/core/navigation/rootNavigationRef';
import type { RootStackParams } from '@/core/navigation/routes';
import { storage } from '@/platform/storage/storage';
import { api } from '@/service/api';
import { bringToFront, control, createUser, expectScreen, launchAs, PATIENCE, see, tap } from './support/app';
import { goBehind } from './support/foreground';
import { otherApps } from './support/otherApps';
import { sound } from './support/players';
import { microphone } from './support/recorder';

type NativeRequest = { start: (url: string) => Promise<void> };
const { NativeRequest } = globalThis.expo.modules.ExpoFetchModule as unknown as {
  NativeRequest: { prototype: NativeRequest };
};

/** What the phone's end leaves of another user's lecture of one minute. */
async function leaveCutShortLecture() {
  const recordingUri = 'file:///document/Audio/recording-1.aac';
  otherApps.files.set(recordingUri, 'x'.repeat(249_000));
  const recording = { userId: 'noor', isRecording: true, recordingId: 'recording_1', startTime: 1, duration: 6 };
  await storage.set('@global_recording_state', { ...recording, recordingUri });
  return { userId: 'noor', recordedAudio: { uri: recordingUri, duration: 60 } };
}

test('a student records a lecture, stops it from the notification and makes a set of it', async () => {
  const complaints = jest.spyOn(console, 'error');
  const requests = jest.spyOn(NativeRequest.prototype, 'start');
  const user = await createUser();
  const cutShort = await leaveCutShortLecture();
  await launchAs(user);

  await tap('library.create_menu.open_button');
  await userEvent.press(await see('Record'));
  await control('library.record_dialog.stop_button');
  const recorder = microphone.recorder!;
  expect(recorder.settings).toMatchObject({ outputFormat: 'aac_adts', audioEncoder: 'aac', bitRate: 32_000 });
  expect(sound.mode).toMatchObject({ allowsBackgroundRecording: true });

  otherApps.files.set(recorder.uri, 'The first half, ');
  await tap('library.record_dialog.pause_toggle');
  await see('Paused');
  expect(recorder.isRecording).toBe(false);
  await tap('library.record_dialog.pause_toggle');
  rootNavigationRef.goBack();
  await control('app.floating_recording_indicator.restore_button');

  // The phone goes into a pocket for a while.
  goBehind();
  for (const news of [/\/storage\/chunks\//, /\/heartbeat$/]) {
    await waitFor(
      () => expect(requests.mock.calls).toContainEqual(expect.arrayContaining([expect.stringMatching(news)])),
      PATIENCE,
    );
  }
  await bringToFront();

  otherApps.files.set(recorder.uri, 'The first half, and the second.');
  await recorder.stop();
  await tap('app.completed_recording_indicator.restore_button');
  expect(microphone.recorder).toBeUndefined();
  await tap('library.record_dialog.playback_toggle');
  await waitFor(() => expect(sound.played).toEqual([recorder.uri]), PATIENCE);
  expect(sound.lockScreen).toMatchObject({ title: 'Your recording' });

  await tap('library.record_dialog.confirm_button');
  await expectScreen('StudySet');
  const { studySetData } = rootNavigationRef.getCurrentRoute()?.params as RootStackParams['StudySet'];
  const audio = await fetch(String((await api.studySets.content({ id: studySetData._id })).sourceUrl));
  expect([await audio.text(), audio.headers.get('Content-Type')]).toEqual([
    'The first half, and the second.',
    'audio/aac',
  ]);
  expect([...otherApps.files.keys()]).toEqual([cutShort.recordedAudio.uri]);
  expect(await storage.get('@recording_ui_state')).toEqual([cutShort]);

  await userEvent.press(await see('Content'));
  await tap('study_set.recording_player.play_pause_button');
  await screen.findByRole('switch', { checked: true }, PATIENCE);
  await userEvent.press(await see('Add'));
  await userEvent.press(await screen.findByLabelText(/^Now playing: /, { includeHiddenElements: true }, PATIENCE));
  await screen.findByRole('tab', { name: 'Content', selected: true }, PATIENCE);
  rootNavigationRef.goBack();
  await waitFor(() => expect(sound.mode?.interruptionMode).toBe('mixWithOthers'), PATIENCE);

  expect(complaints.mock.calls).toEqual([]);
});
