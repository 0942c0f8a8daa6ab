import { prepareRecordingAudioSession } from '@/features/audio/session/prepareRecordingAudioSession';
import { microphonePermission } from '@/platform/media/microphone';
import { allowBackgroundRecording, createAudioRecorder } from '@/platform/media/recorder/audioRecorder';
import type { AudioRecorder, RecorderReport } from '@/platform/media/recorder/audioRecorder.types';
import { pause } from '@/service/pause';

const RETRY_MS = 300;

/** A running recorder with its lease of the audio session. `close` ends both, and never fails. */
export type Microphone = { recorder: AudioRecorder; close: () => Promise<void> };

/** The system has not handed the microphone over yet, which a moment later it may have. */
function isNotReady(error: unknown) {
  const { code, message } = (error ?? {}) as { code?: unknown; message?: string };
  return code === 'E_AUDIO_RECORDERNOTCREATED' || !!message?.includes('recorder not prepared');
}

async function askForBackgroundRecording() {
  try {
    if (await allowBackgroundRecording()) return;
    console.warn('[Recording] POST_NOTIFICATIONS denied; background recording will fail on Android 13+');
  } catch (error) {
    console.warn('[Recording] failed to request notification permission:', error);
  }
}

/** A failure, and an abort on the way, leave neither a recorder nor a lease behind. */
export async function openMicrophone(onReport: (report: RecorderReport) => void, signal: AbortSignal) {
  if (!(await microphonePermission.get()).granted) throw new Error('Audio recording permission not granted');
  await askForBackgroundRecording();

  async function attempt(): Promise<Microphone> {
    const lease: { current: (() => void) | null } = { current: null };
    let recorder: AudioRecorder | undefined;

    async function close() {
      await recorder?.stop().catch((error) => console.warn('[Recording] stop failed:', error));
      lease.current?.();
    }

    try {
      await prepareRecordingAudioSession(lease);
      if (!signal.aborted) recorder = createAudioRecorder(onReport);
      await recorder?.prepare();
      if (!recorder || signal.aborted) throw new Error('Failed to create recording');
      recorder.record();
      return { recorder, close };
    } catch (error) {
      await close();
      throw error;
    }
  }

  return attempt().catch(async (error: unknown) => {
    if (!isNotReady(error)) throw error;
    await pause(RETRY_MS);
    return attempt();
  });
}
