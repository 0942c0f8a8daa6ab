import type { AudioRecorder, RecorderReport } from '@/platform/media/recorder/audioRecorder.types';
import { createRecordingFile } from '@/platform/media/recorder/growingFile.web';
import { RECORDING_FORMAT } from '@/platform/media/recorder/recordingFormat.web';
import { createStopwatch } from '@/platform/media/recorder/stopwatch';

const SLICE_MS = 1000;
const SILENCE_DB = -160;
const ENCODING = { mimeType: `${RECORDING_FORMAT.mimeType};codecs=opus`, audioBitsPerSecond: 32_000 };
// What cleans up a call would take a distant lecturer for noise.
const INPUT = { channelCount: 1, echoCancellation: false, noiseSuppression: false };

/** A page records on while it is hidden, without asking. */
export function allowBackgroundRecording(): Promise<boolean> {
  return Promise.resolve(true);
}

function createLevelMeter(stream: MediaStream) {
  const context = new AudioContext();
  // Long enough to hold all the sound between two readings.
  const analyser = new AnalyserNode(context, { fftSize: 8192 });
  const samples = new Float32Array(analyser.fftSize);
  context.createMediaStreamSource(stream).connect(analyser);

  return {
    read() {
      analyser.getFloatTimeDomainData(samples);
      const peak = samples.reduce((loudest, sample) => Math.max(loudest, Math.abs(sample)), 0);
      return Math.max(SILENCE_DB, 20 * Math.log10(peak));
    },
    close: () => void context.close().catch(() => {}),
  };
}

/** Leaving the page would end the recording for good, so the browser is to ask first. */
const askBeforeLeaving = (event: Event) => event.preventDefault();

export function createAudioRecorder(onReport: (report: RecorderReport) => void): AudioRecorder {
  const stopwatch = createStopwatch();
  let stream: MediaStream | undefined;
  let recorder: MediaRecorder | undefined;
  let meter: ReturnType<typeof createLevelMeter> | undefined;
  let file: Awaited<ReturnType<typeof createRecordingFile>> | undefined;
  let lastSlice: Promise<unknown> | undefined;
  let isStopping = false;

  function reportEnd(error?: Error) {
    stopwatch.halt();
    if (!isStopping) onReport({ hasEnded: true, error: error?.message });
  }

  return {
    get uri() {
      return file?.uri ?? null;
    },

    async prepare() {
      stream = await navigator.mediaDevices.getUserMedia({ audio: INPUT });
      recorder = new MediaRecorder(stream, ENCODING);
      meter = createLevelMeter(stream);
      file = await createRecordingFile();
      recorder.ondataavailable = ({ data }) => void file?.append(data).catch(reportEnd);
      recorder.onerror = ({ error }: ErrorEvent) => reportEnd(error as Error);
      recorder.onstop = () => reportEnd();
    },

    record() {
      if (!recorder) throw new Error('recorder not prepared');
      if (lastSlice) {
        recorder.resume();
      } else {
        recorder.start(SLICE_MS);
        lastSlice = new Promise((resolve) => recorder?.addEventListener('stop', resolve));
        window.addEventListener('beforeunload', askBeforeLeaving);
      }
      stopwatch.run();
    },

    pause() {
      recorder?.pause();
      stopwatch.halt();
    },

    async stop() {
      isStopping = true;
      stopwatch.halt();
      recorder?.stop();
      stream?.getTracks().forEach((track) => track.stop());
      meter?.close();
      await lastSlice;
      await file?.close();
      window.removeEventListener('beforeunload', askBeforeLeaving);
    },

    getStatus() {
      const isRecording = recorder?.state === 'recording';
      return { isRecording, durationMillis: stopwatch.elapsed(), metering: isRecording ? meter?.read() : undefined };
    },
  };
}
