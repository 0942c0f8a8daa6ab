// Runs the app's one recording, whichever screen is showing. Screens follow it through `useRecording`.
import {
  deleteStrayRecordings,
  forgetRecording,
  holdCutShortRecording,
  holdRecording,
} from '@/features/audio/recording/engine/heldRecordings';
import { openMicrophone, type Microphone } from '@/features/audio/recording/engine/microphone';
import { startServerCopy, type ServerCopy } from '@/features/audio/recording/engine/serverCopy';
import {
  changeRecordingState,
  readStatus,
  startTicker,
  storeRecordingState,
} from '@/features/audio/recording/engine/ticker';
import {
  currentRecording,
  IDLE,
  linkRecorder,
  publish,
  type RecordedAudio,
} from '@/features/audio/recording/recordingStore';
import type { RecorderReport } from '@/platform/media/recorder/audioRecorder.types';
import { storage } from '@/platform/storage/storage';

type Take = Microphone & { userId: string; uri: string; stopTicker: () => void };

let starting: AbortController | undefined;
/** While the recorder runs, and until its stop has begun. */
let take: Take | undefined;
let stopping: Promise<RecordedAudio> | undefined;
/** From the start until the recording is cleared or set aside. */
let serverCopy: ServerCopy | undefined;

/**
 * Only checks the permission: asking is the caller's business. Does nothing while a start or a stop runs, nor when it
 * finds a recording that the app's end had cut short: that one waits to be dealt with first.
 */
export async function startRecording(userId: string): Promise<void> {
  if (starting || stopping) return;
  const { signal } = (starting = new AbortController());
  let microphone: Microphone | undefined;
  try {
    if (take) await clearRecording(take);
    await holdCutShortRecording();
    if (currentRecording().held.some((held) => held.userId === userId)) return;
    microphone = await openMicrophone(followRecorder, signal);
    const { uri } = microphone.recorder;
    if (!uri || signal.aborted) throw new Error('Failed to create recording');
    begin(microphone, userId, uri);
  } catch (error) {
    await microphone?.close();
    if (!signal.aborted) throw error;
  } finally {
    if (starting?.signal === signal) starting = undefined;
  }
}

function begin(microphone: Microphone, userId: string, uri: string) {
  const startTime = Date.now();
  serverCopy?.discard();
  publish({
    ...IDLE,
    recordingState: {
      userId,
      isRecording: true,
      recordingId: `recording_${startTime}`,
      startTime,
      duration: 0,
      recordingUri: uri,
    },
  });
  take = { ...microphone, userId, uri, stopTicker: startTicker(microphone.recorder) };
  serverCopy = startServerCopy(uri);
  storeRecordingState();
  void deleteStrayRecordings(uri);
}

/** A recorder that the system has ended counts as stopped, or the time would run on while nothing is recorded. */
function followRecorder({ error, hasEnded }: RecorderReport) {
  if (error) console.error('[Recording] status error:', error);
  if (hasEnded) void stopRecording();
}

function setPaused(isPaused: boolean) {
  if (!take) return;
  try {
    if (isPaused) take.recorder.pause();
    else take.recorder.record();
  } catch (error) {
    return console.warn(`[Recording] could not ${isPaused ? 'pause' : 'resume'}:`, error);
  }
  changeRecordingState({ isPaused });
}

export const pauseRecording = () => setPaused(true);
export const resumeRecording = () => setPaused(false);

async function endTake(ending: Take) {
  take = undefined;
  ending.stopTicker();
  await ending.close();
}

const forgetRunning = () => storage.remove('@global_recording_state').catch(() => {});

async function finish(ending: Take): Promise<RecordedAudio> {
  const copy = serverCopy;
  const counted = currentRecording().recordingState?.duration ?? 0;
  publish({ isStopping: true });
  await endTake(ending);

  const millis = readStatus(ending.recorder)?.durationMillis;
  const recordedAudio = { uri: ending.uri, duration: millis ? Math.round(millis / 1000) : counted };
  await holdRecording({ userId: ending.userId, recordedAudio });
  void forgetRunning();
  changeRecordingState({ isRecording: false, duration: recordedAudio.duration });
  publish({ isStopping: false });
  void copy?.finalize();
  return recordedAudio;
}

/** Holds the recording for its owner. Never fails. Null when nothing records, as while a start or another stop runs. */
export function stopRecording(): Promise<RecordedAudio | null> {
  if (starting || !take) return Promise.resolve(null);
  return (stopping = finish(take).finally(() => (stopping = undefined)));
}

/** Discards that recording for good: its file and its session on the service. Never fails. */
export async function clearRecording({ uri }: { uri: string }) {
  const closing = take?.uri === uri && endTake(take);
  if (currentRecording().recordingState?.recordingUri === uri) {
    serverCopy?.discard();
    serverCopy = undefined;
    publish(IDLE);
  }
  if (closing) await closing.then(forgetRunning);
  await forgetRecording(uri);
}

/** For a user who leaves. At once nothing of their recording shows, and it is held for their return. */
async function setRecordingAside() {
  starting?.abort();
  starting = undefined;
  void stopRecording();
  serverCopy?.abandon();
  serverCopy = undefined;
  publish(IDLE);
  await stopping;
}

linkRecorder(setRecordingAside);
