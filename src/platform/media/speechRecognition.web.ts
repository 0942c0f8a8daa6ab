import type { SpeechEvent, SpeechRecognizer } from '@/platform/media/speechRecognition.types';

type Recognition = EventTarget & { processLocally?: boolean; start: () => void; stop: () => void };
type ResultEvent = Event & { resultIndex: number; results: SpeechRecognitionResultList };

export function createSpeechRecognizer(onEvent: (event: SpeechEvent) => void): SpeechRecognizer {
  const listening = new AbortController();
  let recognition: Recognition | undefined;

  function reportResults({ resultIndex, results }: ResultEvent) {
    for (const result of Array.from(results).slice(resultIndex)) {
      onEvent({ type: 'result', text: result[0]?.transcript ?? '', isFinal: result.isFinal });
    }
  }

  return {
    start({ lang, onDevice }) {
      const { SpeechRecognition } = window as { SpeechRecognition?: new () => Recognition };
      recognition = SpeechRecognition && new SpeechRecognition();
      // A browser that doesn't know the setting would ignore it, and send the sound to its maker.
      if (!recognition || (onDevice && !('processLocally' in recognition))) {
        throw new Error('The browser cannot recognise speech');
      }
      Object.assign(recognition, { lang, interimResults: true, continuous: true, processLocally: onDevice });

      const on = (type: string, listener: (event: Event) => void) =>
        recognition?.addEventListener(type, listener, { signal: listening.signal });
      on('result', (event) => reportResults(event as ResultEvent));
      on('error', (event) => onEvent({ type: 'error', error: (event as Event & { error: string }).error }));
      on('end', () => onEvent({ type: 'end' }));
      recognition.start();
    },
    stop: () => recognition?.stop(),
    remove: () => listening.abort(),
  };
}
