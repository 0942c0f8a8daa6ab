// Hears what the recorder has written, and never the microphone: whatever becomes of the transcript, the lecture is safe.
import type { AppLocale } from '@/contract/locales';
import { SPEECH_LOCALES } from '@/features/audio/recording/engine/speechLocales';
import { getMeteringLevel } from '@/features/audio/recording/engine/ticker';
import {
  currentRecording,
  isPaused,
  isRecordingActive,
  publish,
  subscribeToRecording,
} from '@/features/audio/recording/recordingStore';
import { hearPassage, isSpeechHeard } from '@/platform/media/speech/deviceSpeech';
import { getFileInfo } from '@/platform/storage/files';
import { currentAppState, onAppStateChange, onMemoryWarning } from '@/platform/system/appState';
import { pause } from '@/service/pause';

const MOST_SEGMENTS = 200;
/** A passage ends in a pause of the speaker, if one comes in time. */
const PASSAGE_SECONDS = { least: 6, most: 15 };
const QUIET_DB = -45;
const LOOK_MS = 200;
const MOST_FAILURES = 50;
const FIRST_WAIT_MS = 300;
const LONGEST_WAIT_MS = 10_000;

let readers = 0;
let stopListening = () => {};
/** Where the next passage begins. */
let place = { uri: '', from: 0 };

/** The phone has no model of them. */
const unknownLanguages = new Set<string>();

function languageOf(locale: AppLocale) {
  const language = SPEECH_LOCALES[locale];
  return language && isSpeechHeard() && !unknownLanguages.has(language) ? language : undefined;
}

export const isSpeechSupported = (locale: AppLocale) => languageOf(locale) !== undefined;

/** Publishes what is said in the running recording until the last reader has gone. Answers the way to go. */
export function readTranscript(locale: AppLocale): () => void {
  if (readers++ === 0) stopListening = followRecording(languageOf(locale));
  return () => {
    if (--readers === 0) stopListening();
  };
}

function followRecording(language: string | undefined) {
  if (!language) return () => {};
  let listening: AbortController | undefined;
  let isShortOfMemory = false;

  function stop() {
    listening?.abort();
    listening = undefined;
  }

  function update() {
    const recording = currentRecording();
    const isHeard = isRecordingActive(recording) && !isPaused(recording) && currentAppState() === 'active';
    if (!isHeard) isShortOfMemory = false;
    if (!isHeard || isShortOfMemory) return stop();
    if (listening) return;
    listening = new AbortController();
    void listen(recording.recordingState!.recordingUri, language!, listening.signal);
  }

  const stops = [
    subscribeToRecording(update),
    onAppStateChange(update),
    onMemoryWarning(() => {
      isShortOfMemory = true;
      stop();
    }),
    stop,
  ];
  update();
  return () => stops.forEach((end) => end());
}

async function listen(uri: string, language: string, signal: AbortSignal) {
  // Whoever begins to read is not told what was said before.
  if (place.uri !== uri) place = { uri, from: (await getFileInfo(uri)).size ?? 0 };

  for (let failures = 0; failures <= MOST_FAILURES;) {
    const { size = 0 } = await getFileInfo(uri);
    if (signal.aborted) return;
    const duration = currentRecording().recordingState?.duration ?? 0;
    const waiting = size && (duration * (size - place.from)) / size;
    const isMidSentence = waiting < PASSAGE_SECONDS.most && getMeteringLevel() > QUIET_DB;
    if (waiting < PASSAGE_SECONDS.least || isMidSentence) {
      await pause(LOOK_MS, signal);
      continue;
    }

    try {
      const onInterim = (interimTranscript: string) => void (signal.aborted || publish({ interimTranscript }));
      const heard = await hearPassage({ uri, from: place.from, language, onInterim, signal });
      if (signal.aborted) return;
      if (!heard) {
        unknownLanguages.add(language);
        return publish({ interimTranscript: '' });
      }
      place = { uri, from: heard.to };
      addSegment(heard.text, Math.floor((duration * heard.to) / size));
      failures = 0;
    } catch {
      if (signal.aborted) return;
      failures++;
      await pause(Math.min(FIRST_WAIT_MS * 1.5 ** failures, LONGEST_WAIT_MS), signal);
    }
  }
}

function addSegment(spoken: string, timestamp: number) {
  const { transcriptSegments: earlier } = currentRecording();
  const text = spoken.trim();
  const segment = { text, timestamp, startTimestamp: earlier.at(-1)?.timestamp ?? 0 };
  publish({
    interimTranscript: '',
    transcriptSegments: text ? [...earlier, segment].slice(-MOST_SEGMENTS) : earlier,
  });
}
