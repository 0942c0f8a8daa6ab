// What the app knows of its one recording. The engine, which loads with the recorder's sheet, fills it in.
import { createListeners } from '@/core/createListeners';
import { storage, type StoredValue } from '@/platform/storage/storage';

/** Times are in whole seconds without the pauses, but for `startTime`, a moment in milliseconds. */
export type RecordingState = StoredValue<'@global_recording_state'>;
export type HeldRecording = StoredValue<'@recording_ui_state'>[number];
export type RecordedAudio = HeldRecording['recordedAudio'];

/** What was said in one go, with the seconds of the recording at its end and at that of the one before. */
export type TranscriptSegment = { text: string; timestamp: number; startTimestamp: number };

/** The service's copy. Once it is "ready", every byte of the recording lies at `persistedAudioUrl`. */
export type RecordingPersistence = {
  sessionId: string | null;
  status: 'idle' | 'starting' | 'recording' | 'finalizing' | 'ready' | 'error';
  persistedAudioUrl: string | null;
  error: string | null;
};

export type Recording = {
  /** The running recording, or the last one that was stopped in this run of the app. */
  recordingState: RecordingState | null;
  isStopping: boolean;
  transcriptSegments: TranscriptSegment[];
  /** Not final yet. */
  interimTranscript: string;
  persistence: RecordingPersistence;
  /** Finished recordings that are no study set yet, the newest first. Each waits for its owner, and shows only to them. */
  held: HeldRecording[];
};

export const IDLE: Omit<Recording, 'held'> = {
  recordingState: null,
  isStopping: false,
  transcriptSegments: [],
  interimTranscript: '',
  persistence: { sessionId: null, status: 'idle', persistedAudioUrl: null, error: null },
};

/** Also while it is paused. */
export const isRecordingActive = ({ recordingState }: Recording) => !!recordingState?.isRecording;
export const isPaused = (recording: Recording) => isRecordingActive(recording) && !!recording.recordingState?.isPaused;

const { subscribe, notify } = createListeners();
let recording: Recording = { ...IDLE, held: [] };
let setAside: (() => Promise<void>) | undefined;

export const subscribeToRecording = subscribe;
export const currentRecording = () => recording;

export function publish(news: Partial<Recording>) {
  recording = { ...recording, ...news };
  notify();
}

export async function restoreHeldRecordings() {
  try {
    const stored = (await storage.getIntact('@recording_ui_state')) ?? [];
    const isNew = ({ recordedAudio }: HeldRecording) =>
      !recording.held.some((known) => known.recordedAudio.uri === recordedAudio.uri);
    publish({ held: [...recording.held, ...stored.filter(isNew)] });
  } catch (error) {
    console.error('[StudySetScreen] Error loading recording UI state:', error);
  }
}

/** For the engine, once it has loaded. */
export function linkRecorder(setRecordingAside: () => Promise<void>) {
  setAside = setRecordingAside;
}

/** Closes the microphone, if it is open, and keeps what was recorded for its owner. */
export const setRecordingAsideIfLoaded = () => setAside?.();
