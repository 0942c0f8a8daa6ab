/** `metering` is in decibels, 0 being the loudest. The duration leaves pauses out, and stays after a stop. */
type RecorderStatus = { isRecording: boolean; durationMillis: number; metering?: number };

/** `hasEnded`: the system has stopped the recorder, as when the microphone is pulled or the disk is full. */
export type RecorderReport = { hasEnded: boolean; error?: string };

/** Records the microphone once, into a file that grows while it runs and outlasts the app. */
export type AudioRecorder = {
  /** Null until it is prepared. */
  readonly uri: string | null;
  prepare: () => Promise<void>;
  /** Starts, or goes on after a pause. */
  record: () => void;
  pause: () => void;
  /** Frees the microphone, also when it fails. Resolves once the file is whole. */
  stop: () => Promise<void>;
  getStatus: () => RecorderStatus;
};

export type RecordingFormat = { mimeType: 'audio/aac' | 'audio/webm'; extension: string };

/** An address that holds until it is released. */
export type BorrowedFile = { uri: string; release: () => Promise<void> };
