// Stand-in for the native half of the recorder.
type Settings = { extension: string; outputFormat?: string; directory?: string };
type Listener = (event: object) => void;

export const microphone = {
  /** The recorder that has it open. */
  recorder: undefined as AudioRecorder | undefined,
};

class AudioRecorder {
  uri = '';
  isRecording = false;
  settings: Settings;
  listener: Listener | undefined;

  constructor(settings: Settings) {
    this.settings = settings;
  }
  addListener(_event: string, listener: Listener) {
    this.listener = listener;
    return { remove: () => (this.listener = undefined) };
  }
  prepareToRecordAsync({ directory, extension }: Settings) {
    this.uri = `file:///${directory}/Audio/recording-${Date.now()}${extension}`;
    microphone.recorder = this;
    return Promise.resolve();
  }
  record() {
    this.isRecording = true;
  }
  pause() {
    this.isRecording = false;
  }
  getStatus() {
    return { isRecording: this.isRecording, metering: -20 };
  }
  /** Also what the "Stop" of the notification does. */
  stop() {
    this.isRecording = false;
    this.listener?.({ isFinished: true, hasError: false, error: null });
    return Promise.resolve();
  }
  release() {
    microphone.recorder = undefined;
  }
}

export const audioRecording = {
  AudioModule: { AudioRecorder },
  AudioQuality: {},
  getRecordingPermissionsAsync: () => Promise.resolve({ granted: true, canAskAgain: true }),
  requestNotificationPermissionsAsync: () => Promise.resolve({ granted: true }),
};
