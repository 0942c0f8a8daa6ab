// Stand-in for the phone's audio graph. Unlike a player, it never takes a headset's buttons from another app.
type Format = { bufferLength: number };
type OnBlock = (event: { buffer: { getChannelData: () => Float32Array } }) => void;

export const audioGraph = {
  /** The recorders that run. */
  microphones: new Set<(level: number) => void>(),
  /** The sources that were started and not stopped. In this graph time stands still, so none ends by itself. */
  sounding: new Set<{ loop: boolean }>(),
  openContexts: 0,
  /** The files whose sound was started, in order. */
  played: [] as string[],

  /** Feeds every open microphone with that many blocks of one loudness. */
  hear(level: number, blocks: number) {
    for (let block = 0; block < blocks; block++) audioGraph.microphones.forEach((feed) => feed(level));
  },
};

const success = { status: 'success' };
const decodedFiles: string[] = [];

/** The one sample tells the file: its place among all, counted from 1. */
export function decodeAudioData(uri: string) {
  const sample = decodedFiles.push(uri);
  return Promise.resolve({ getChannelData: () => Float32Array.of(sample) });
}

export function AudioContext({ sampleRate }: { sampleRate: number }) {
  audioGraph.openContexts++;
  return {
    sampleRate,
    currentTime: 0,
    createGain: () => ({ gain: { value: 1 }, connect() {} }),
    createBuffer() {
      const buffer = {
        file: undefined as string | undefined,
        copyToChannel: (samples: Float32Array) => void (buffer.file = decodedFiles[samples[0]! - 1]),
      };
      return buffer;
    },
    createBufferSource() {
      const source = {
        loop: false,
        buffer: undefined as { file?: string } | undefined,
        connect() {},
        start() {
          audioGraph.sounding.add(source);
          if (source.buffer?.file) audioGraph.played.push(source.buffer.file);
        },
        stop: (): void => void audioGraph.sounding.delete(source),
      };
      return source;
    },
    decodeAudioData: () => Promise.resolve({ getChannelData: () => new Float32Array(sampleRate) }),
    close: () => Promise.resolve(void audioGraph.openContexts--),
  };
}

export function AudioRecorder() {
  let deliver: ((level: number) => void) | undefined;
  const feed = (level: number) => deliver?.(level);
  return {
    onAudioReady({ bufferLength }: Format, onBlock: OnBlock) {
      deliver = (level) => onBlock({ buffer: { getChannelData: () => new Float32Array(bufferLength).fill(level) } });
      return success;
    },
    clearOnAudioReady: () => (deliver = undefined),
    onError() {},
    clearOnError() {},
    start: () => Promise.resolve(audioGraph.microphones.add(feed) && success),
    stop: () => Promise.resolve(audioGraph.microphones.delete(feed) && success),
  };
}

export const AudioManager = { setAudioSessionActivity: () => Promise.resolve() };
