import { RecordingPersistenceService } from '@/features/audio/recording/engine/RecordingPersistenceService';
import {
  currentRecording,
  type RecordedAudio,
  type RecordingPersistence,
} from '@/features/audio/recording/recordingStore';
import { RECORDING_FORMAT } from '@/platform/media/recorder/recordingFormat';
import { pause } from '@/service/pause';
import { UploadService } from '@/service/uploads/UploadService';

const CHECK_MS = 300;
const PATIENCE_MS = 300_000;

export const NO_AUDIO = 'NO_AUDIO';

export const hasUsableSession = ({ sessionId, status }: RecordingPersistence) => !!sessionId && status !== 'error';

async function waitForServerCopy(signal: AbortSignal) {
  const deadline = Date.now() + PATIENCE_MS;
  for (;;) {
    const { persistence } = currentRecording();
    if (persistence.persistedAudioUrl) return persistence.persistedAudioUrl;
    if (!hasUsableSession(persistence) || signal.aborted || Date.now() > deadline) return undefined;
    await pause(CHECK_MS, signal);
  }
}

/** The address of a finished recording on the service: that of its copy, or else of an upload of the whole file. */
export async function storedAudioUrl(
  { uri }: RecordedAudio,
  onProgress: (percent: number) => void,
  signal: AbortSignal,
) {
  const copyUrl = await waitForServerCopy(signal);
  if (copyUrl) return copyUrl;

  const size = await RecordingPersistenceService.getFileSize(uri);
  if (size === 0 || signal.aborted) throw new Error(NO_AUDIO);
  const { extension, mimeType: type } = RECORDING_FORMAT;
  return UploadService.uploadFile(
    { uri, name: `recording_${Date.now()}${extension}`, type, size },
    onProgress,
    'study-set',
  );
}
