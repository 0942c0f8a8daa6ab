import { currentRecording, isPaused, publish, type RecordingState } from '@/features/audio/recording/recordingStore';
import type { AudioRecorder } from '@/platform/media/recorder/audioRecorder.types';
import { storage } from '@/platform/storage/storage';
import { onAppStateChange } from '@/platform/system/appState';

const SILENCE_DB = -160;
const TICK_MS = 100;
const TICKS = { second: 10, correction: 30, save: 60 };

let level = SILENCE_DB;

/** In decibels. It is no state: whoever draws it asks at their own pace. */
export const getMeteringLevel = () => level;

export function changeRecordingState(news: Partial<RecordingState>) {
  const { recordingState } = currentRecording();
  if (recordingState) publish({ recordingState: { ...recordingState, ...news } });
}

export function storeRecordingState() {
  const { recordingState } = currentRecording();
  if (recordingState) storage.set('@global_recording_state', recordingState).catch(() => {});
}

export function readStatus(recorder: AudioRecorder) {
  try {
    return recorder.getStatus();
  } catch {
    return undefined;
  }
}

/** Counts the seconds, and now and then takes the recorder's own time instead. Answers the way to stop. */
export function startTicker(recorder: AudioRecorder): () => void {
  let ticks = 0;

  function takeRecorderTime(status = readStatus(recorder)) {
    if (!status?.isRecording || status.durationMillis <= 0) return false;
    changeRecordingState({ duration: Math.floor(status.durationMillis / 1000) });
    return true;
  }

  function tick() {
    ticks += 1;
    const status = readStatus(recorder);
    level = status?.metering ?? level;
    const recording = currentRecording();

    if (ticks % TICKS.correction === 0 && takeRecorderTime(status)) {
      if (ticks % TICKS.save === 0) storeRecordingState();
    } else if (ticks % TICKS.second === 0 && !isPaused(recording)) {
      changeRecordingState({ duration: (recording.recordingState?.duration ?? 0) + 1 });
    }
  }

  const timer = setInterval(tick, TICK_MS);
  // Timers rest in the background.
  const stopWatching = onAppStateChange((state) => state === 'active' && takeRecorderTime());

  return () => {
    clearInterval(timer);
    stopWatching();
    level = SILENCE_DB;
  };
}
