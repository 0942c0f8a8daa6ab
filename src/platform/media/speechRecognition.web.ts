import type { SpeechEvent, SpeechRecognizer } from '@/platform/media/speechRecognition.types';

/**
 * A browser has none that a lecture can be trusted to. Its usual one sends the sound to the browser's maker, and even
 * asking for the one on the device kills the page in Chromium builds that lack it, and the recording with the page.
 */
export function createSpeechRecognizer(_onEvent: (event: SpeechEvent) => void): SpeechRecognizer {
  return {
    start() {
      throw new Error('Speech is not recognised in a browser');
    },
    stop() {},
    remove() {},
  };
}
