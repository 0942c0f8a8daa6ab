/** One channel, from −1 to 1. */
export type Samples = Float32Array<ArrayBuffer>;

/** A sound that was stopped doesn't report its end. */
export type Sound = { stop: () => void };

/** A playback context with one gain stage. Times are seconds on the context's clock. */
export type PcmOutput = {
  currentTime: () => number;
  setGain: (gain: number) => void;
  play: (samples: Samples, at: number, onEnded: () => void) => Sound;
  /** Bypasses the gain stage. */
  loop: (samples: Samples) => Sound;
  /** The first channel of a clip among the app's assets, at the output's rate. */
  decode: (clip: number) => Promise<Samples>;
};

export type CaptureOptions = {
  sampleRate: number;
  channels: number;
  blockLength: number;
  /** Gets the first channel only. */
  onBlock: (samples: Samples) => void;
  /** The microphone was unplugged or taken away after the start. */
  onLost: () => void;
};

export type PcmCapture = {
  start: () => Promise<{ status: 'success' } | { status: 'error'; message?: string }>;
  /** Closes the microphone, also one that a start still under way is about to open. */
  stop: () => void;
};

/** The sound in and out of one conversation. */
export type PcmAudio = {
  /** Activates the platform's audio session. */
  activate: () => Promise<void>;
  /** To be called once. */
  openOutput: (sampleRate: number) => PcmOutput;
  createCapture: (options: CaptureOptions) => PcmCapture;
  /** Can be repeated. */
  close: () => Promise<void>;
};
