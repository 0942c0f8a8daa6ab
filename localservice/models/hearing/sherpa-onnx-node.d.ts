/**
 * Declares types for two modules of sherpa-onnx-node: a recogniser, whose stream takes samples, is
 * decoded and then gives its result, and a model that adds punctuation to text.
 */
declare module 'sherpa-onnx-node/non-streaming-asr.js' {
  type Stream = {
    setOption(name: string, value: string): void;
    acceptWaveform(wave: { samples: Float32Array; sampleRate: number }): void;
  };

  type Result = {
    tokens: string[];
    lang_probs: { lang: string; prob: number }[];
    /** In seconds of what it was given. */
    segment_timestamps?: number[];
    /**
     * Optional like its neighbours, so whoever pairs the lists by index must allow for a missing
     * one.
     */
    segment_durations?: number[];
    segment_texts?: string[];
  };

  export class OfflineRecognizer {
    constructor(config: object);
    createStream(): Stream;
    decode(stream: Stream): void;
    getResult(stream: Stream): Result;
  }
}

declare module 'sherpa-onnx-node/punctuation.js' {
  export class OnlinePunctuation {
    constructor(config: object);
    /** Words between blanks keep their number and order. */
    addPunct(text: string): string;
  }
}
