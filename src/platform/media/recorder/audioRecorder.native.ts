import { AudioModule, AudioQuality, requestNotificationPermissionsAsync, type RecordingOptions } from 'expo-audio';
import type { AudioRecorder, RecorderReport } from '@/platform/media/recorder/audioRecorder.types';
import { RECORDING_FORMAT } from '@/platform/media/recorder/recordingFormat.native';
import { createStopwatch } from '@/platform/media/recorder/stopwatch';

// A stream of ADTS frames has no header to be mended at the end, so its pieces can be sent while it grows.
const SETTINGS: RecordingOptions = {
  // The system may empty the cache at any time.
  directory: 'document',
  isMeteringEnabled: true,
  extension: RECORDING_FORMAT.extension,
  sampleRate: 22_050,
  numberOfChannels: 1,
  bitRate: 32_000,
  android: { outputFormat: 'aac_adts', audioEncoder: 'aac' },
  ios: { audioQuality: AudioQuality.MEDIUM },
  web: {},
};

/** Asks for the notification that stands while the phone records with its screen off. */
export async function allowBackgroundRecording(): Promise<boolean> {
  return (await requestNotificationPermissionsAsync()).granted;
}

export function createAudioRecorder(onReport: (report: RecorderReport) => void): AudioRecorder {
  // Unlike `prepareToRecordAsync`, the constructor wants the platform's settings at the top.
  const recorder = new AudioModule.AudioRecorder({ ...SETTINGS, ...SETTINGS.android });
  // The engine forgets its time when it stops, which the "Stop" of its notification does behind our back.
  const stopwatch = createStopwatch();
  let uri: string | null = null;
  let hasEnded = false;

  const subscription = recorder.addListener('recordingStatusUpdate', ({ isFinished, error }) => {
    if (isFinished) stopwatch.halt();
    onReport({ hasEnded: isFinished, error: error ?? undefined });
  });

  return {
    get uri() {
      return uri;
    },
    async prepare() {
      await recorder.prepareToRecordAsync(SETTINGS);
      uri = recorder.uri || null;
    },
    record() {
      recorder.record();
      stopwatch.run();
    },
    pause() {
      recorder.pause();
      stopwatch.halt();
    },
    async stop() {
      hasEnded = true;
      stopwatch.halt();
      subscription.remove();
      try {
        await recorder.stop();
      } finally {
        recorder.release();
      }
    },
    getStatus() {
      const { isRecording = false, metering } = hasEnded ? {} : recorder.getStatus();
      return { isRecording, metering, durationMillis: stopwatch.elapsed() };
    },
  };
}
