import { currentRecording, publish, type HeldRecording } from '@/features/audio/recording/recordingStore';
import { deleteRecordingFile, listRecordingFiles } from '@/platform/media/recorder/recordingFiles';
import { storage } from '@/platform/storage/storage';

const KEY = '@recording_ui_state';

/** The device holds one recording. This takes the place of another user's. */
export async function holdRecording(held: HeldRecording) {
  publish({ held });
  await storage
    .set(KEY, held)
    .catch((error) => console.error('[StudySetScreen] Error saving recording UI state:', error));
}

/** Deletes the file, and forgets the held recording if it is this one. Never fails. */
export async function forgetRecording(uri: string) {
  if (currentRecording().held?.recordedAudio.uri === uri) publish({ held: null });
  try {
    // Another tab of the browser may have stored a newer one.
    if ((await storage.get(KEY))?.recordedAudio.uri === uri) await storage.remove(KEY);
  } catch (error) {
    console.error('[StudySetScreen] Error clearing recording UI state:', error);
  }
  await deleteRecordingFile(uri).catch(() => {});
}

/** Frees the room of recordings that nothing leads to: those cut short by the app's end, and those displaced. */
export async function deleteStrayRecordings(runningUri: string) {
  try {
    const uris = await listRecordingFiles();
    const held = [await storage.get(KEY), currentRecording().held];
    const kept = [runningUri, ...held.map((recording) => recording?.recordedAudio.uri)];
    // By name, since a phone spells one folder in more than one way.
    const nameOf = (uri?: string) => uri?.split('/').at(-1);
    const strays = uris.filter((uri) => !kept.some((other) => nameOf(other) === nameOf(uri)));
    await Promise.allSettled(strays.map(deleteRecordingFile));
  } catch (error) {
    console.warn('WARN - Could not tidy up old recordings:', error);
  }
}
