import { currentLocale } from '@/core/localisation/i18n';
import { SPEECH_LOCALES } from '@/features/audio/recording/engine/speechLocales';
import { currentRecording, publish } from '@/features/audio/recording/recordingStore';
import { createStopwatch } from '@/platform/media/recorder/stopwatch';
import { createSpeechRecognizer } from '@/platform/media/speechRecognition';
import type { SpeechEvent } from '@/platform/media/speechRecognition.types';
import { onAppStateChange, onMemoryWarning } from '@/platform/system/appState';

const MAX_SEGMENTS = 200;
const MAX_RESTARTS = 50;
const FIRST_DELAY_MS = 300;
const LONGEST_DELAY_MS = 10_000;
const BACK_OFF = { end: 1.3, error: 1.5 };

/** A device that has refused once isn't asked again while the app runs. */
let onDevice = true;

export type LiveTranscript = ReturnType<typeof startLiveTranscript>;

/** Publishes what the recogniser hears during one recording. None of its failures touches the recording. */
export function startLiveTranscript() {
  const clock = createStopwatch();
  const recognizer = createSpeechRecognizer(follow);
  let isWanted = false;
  let isRunning = false;
  /** The next end or error is the answer to our own stop. */
  let wasStopped = false;
  let restarts = { count: 0, delay: FIRST_DELAY_MS };

  const forgetRestarts = () => void (restarts = { count: 0, delay: FIRST_DELAY_MS });

  function listen() {
    const lang = SPEECH_LOCALES[currentLocale()];
    if (!isWanted || isRunning || !lang) return;
    try {
      recognizer.start({ lang, onDevice });
      isRunning = true;
    } catch {
      // This device has no recogniser.
    }
  }

  function stopListening() {
    if (!isRunning) return;
    isRunning = false;
    wasStopped = true;
    try {
      recognizer.stop();
    } catch {
      // It had ended already.
    }
  }

  function takeResult(text: string, isFinal: boolean) {
    forgetRestarts();
    if (!isFinal) return publish({ interimTranscript: text });
    if (!text.trim()) return;
    const earlier = currentRecording().transcriptSegments;
    const timestamp = Math.floor(clock.elapsed() / 1000);
    const segment = { text: text.trim(), timestamp, startTimestamp: earlier.at(-1)?.timestamp ?? 0 };
    publish({ transcriptSegments: [...earlier, segment].slice(-MAX_SEGMENTS), interimTranscript: '' });
  }

  function follow(event: SpeechEvent) {
    if (event.type === 'result') return takeResult(event.text, event.isFinal);
    const error = event.type === 'error' ? event.error : undefined;
    if (wasStopped || error === 'not-allowed') {
      wasStopped = false;
      return;
    }
    if (error === 'service-not-allowed') onDevice = false;
    isRunning = false;
    if (++restarts.count > MAX_RESTARTS) return;
    restarts.delay = Math.min(restarts.delay * BACK_OFF[event.type], LONGEST_DELAY_MS);
    setTimeout(listen, restarts.delay);
  }

  function resume() {
    isWanted = true;
    clock.run();
    forgetRestarts();
    listen();
  }

  function pause() {
    isWanted = false;
    clock.halt();
    stopListening();
  }

  const watchers = [
    onAppStateChange((state) => (state === 'active' ? listen() : stopListening())),
    onMemoryWarning(stopListening),
  ];
  resume();

  return {
    pause,
    resume,
    end() {
      pause();
      recognizer.remove();
      watchers.forEach((stopWatching) => stopWatching());
    },
  };
}
