/** `error` is a code of the Web Speech standard, such as "not-allowed". */
export type SpeechEvent =
  { type: 'result'; text: string; isFinal: boolean } | { type: 'error'; error: string } | { type: 'end' };

/** Listens without a break, with interim results and, where it can, punctuation. */
export type SpeechRecognizer = {
  /** Throws where there is no recogniser of the wanted kind. */
  start: (options: { lang: string; onDevice: boolean }) => void;
  stop: () => void;
  /** Ends the events for good. */
  remove: () => void;
};
