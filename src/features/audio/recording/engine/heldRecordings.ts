import { currentRecording, publish, type HeldRecording } from '@/features/audio/recording/recordingStore';
import {
  deleteRecordingFile,
  isStillGrowing,
  listRecordingFiles,
  measureRecording,
} from '@/platform/media/recorder/recordingFiles';
import { getFileInfo } from '@/platform/storage/files';
import { storage } from '@/platform/storage/storage';

const KEY = '@recording_ui_state';

let saving: Promise<unknown> = Promise.resolve();

/** Changes the list here and on the device, where another tab of the browser may have added to it. Never fails. */
function changeHeld(change: (held: HeldRecording[]) => HeldRecording[]) {
  async function save() {
    const held = change((await storage.get(KEY)) ?? []);
    await (held.length > 0 ? storage.set(KEY, held) : storage.remove(KEY));
  }
  publish({ held: change(currentRecording().held) });
  saving = saving
    .then(save)
    .catch((error) => console.error('[StudySetScreen] Error saving recording UI state:', error));
  return saving;
}

const without = (held: HeldRecording[], uri: string) => held.filter(({ recordedAudio }) => recordedAudio.uri !== uri);

export const holdRecording = (recording: HeldRecording) =>
  changeHeld((held) => [recording, ...without(held, recording.recordedAudio.uri)]);

/** Deletes the file, and forgets the recording if it is held. Never fails. */
export async function forgetRecording(uri: string) {
  await changeHeld((held) => without(held, uri));
  await deleteRecordingFile(uri).catch(() => {});
}

/** For a user who will never return. */
export async function forgetRecordingsOf(userId: string) {
  const own = currentRecording().held.filter((held) => held.userId === userId);
  await Promise.all(own.map(({ recordedAudio }) => forgetRecording(recordedAudio.uri)));
}

/** Holds the recording that the app's end cut short, as far as it had reached the disk. Never fails. */
export async function holdCutShortRecording() {
  try {
    const cutShort = await storage.get('@global_recording_state');
    // Another tab of the browser may be recording it.
    if (!cutShort || (await isStillGrowing(cutShort.recordingUri))) return;
    const { userId, recordingUri: uri } = cutShort;
    const { size = 0 } = await getFileInfo(uri);
    // A length that can't be found must not cost the lecture.
    const duration = (await measureRecording(uri).catch(() => 0)) || cutShort.duration;
    if (size > 0) await holdRecording({ userId, recordedAudio: { uri, duration } });
    await storage.remove('@global_recording_state');
  } catch (error) {
    console.error('[Recording] could not bring back a recording that was cut short:', error);
  }
}

/** Frees the room of recordings that nothing leads to, such as what a failed start has left. */
export async function deleteStrayRecordings(runningUri: string) {
  try {
    const uris = await listRecordingFiles();
    const held = [...((await storage.get(KEY)) ?? []), ...currentRecording().held];
    const kept = [runningUri, ...held.map(({ recordedAudio }) => recordedAudio.uri)];
    // By name, since a phone spells one folder in more than one way.
    const nameOf = (uri: string) => uri.split('/').at(-1);
    const strays = uris.filter((uri) => !kept.some((other) => nameOf(other) === nameOf(uri)));
    await Promise.allSettled(strays.map(deleteRecordingFile));
  } catch (error) {
    console.warn('WARN - Could not tidy up old recordings:', error);
  }
}
