import type { PcmOutput, Samples } from '@/platform/media/pcm/pcmAudio.types';

// As much of the Web Audio interface as the browser and the phone's engine have in common.
type Node = { connect(target: object): unknown };
type Source = Node & { buffer: object | null; loop: boolean; start(at?: number): void; stop(): void };
type Graph<OwnSource extends Source> = {
  currentTime: number;
  destination: object;
  createGain(): Node & { gain: { value: number } };
  createBuffer(channels: number, length: number, rate: number): { copyToChannel(from: Samples, channel: number): void };
  createBufferSource(): OwnSource;
};

type Engine<OwnSource> = Pick<PcmOutput, 'decode'> & {
  setOnEnded: (source: OwnSource, listener: (() => void) | null) => void;
};

/** Each buffer carries `sampleRate`, so it plays right even where the context was made at another. */
export function graphOutput<OwnSource extends Source>(
  context: Graph<OwnSource>,
  sampleRate: number,
  { decode, setOnEnded }: Engine<OwnSource>,
): PcmOutput {
  const gainStage = context.createGain();
  gainStage.connect(context.destination);

  function sourceOf(samples: Samples, target: object) {
    const buffer = context.createBuffer(1, samples.length, sampleRate);
    buffer.copyToChannel(samples, 0);
    const source = context.createBufferSource();
    source.buffer = buffer;
    source.connect(target);
    return source;
  }

  return {
    decode,
    currentTime: () => context.currentTime,
    setGain: (gain) => void (gainStage.gain.value = gain),
    play(samples, at, onEnded) {
      const source = sourceOf(samples, gainStage);
      setOnEnded(source, onEnded);
      source.start(at);
      return {
        stop() {
          setOnEnded(source, null);
          source.stop();
        },
      };
    },
    loop(samples) {
      const source = sourceOf(samples, context.destination);
      source.loop = true;
      source.start();
      return { stop: () => source.stop() };
    },
  };
}
