import { Asset } from 'expo-asset';
import { createCapture } from '@/platform/media/pcm/capture.web';
import type { PcmAudio, PcmOutput, Samples } from '@/platform/media/pcm/pcmAudio.types';

/** Call it inside the tap: a browser may keep a context that is made later silent for good. */
export function createPcmAudio(likelyOutputRate: number): PcmAudio {
  const output = new AudioContext({ sampleRate: likelyOutputRate });
  // Some browsers join a microphone only to a context at the device's own rate.
  const input = new AudioContext();
  const contexts = [output, input];

  // A refused resume never settles, so nothing waits for it.
  const resume = () => contexts.forEach((context) => void context.resume().catch(() => {}));
  resume();

  return {
    activate: () => Promise.resolve(resume()),
    openOutput: (sampleRate) => outputOf(output, sampleRate),
    createCapture: (options) => createCapture(input, options),
    async close() {
      await Promise.all(contexts.filter(({ state }) => state !== 'closed').map((context) => context.close()));
    },
  };
}

/** Each buffer carries `sampleRate`, so it plays right even where the context was made at another. */
function outputOf(context: AudioContext, sampleRate: number): PcmOutput {
  const gainStage = context.createGain();
  gainStage.connect(context.destination);

  function sourceOf(samples: Samples, target: AudioNode) {
    const buffer = context.createBuffer(1, samples.length, sampleRate);
    buffer.copyToChannel(samples, 0);
    const source = context.createBufferSource();
    source.buffer = buffer;
    source.connect(target);
    return source;
  }

  return {
    currentTime: () => context.currentTime,
    setGain: (gain) => void (gainStage.gain.value = gain),
    play(samples, at, onEnded) {
      const source = sourceOf(samples, gainStage);
      source.onended = onEnded;
      source.start(at);
      return {
        stop() {
          source.onended = null;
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
    async decode(clip) {
      const answer = await fetch(Asset.fromModule(clip).uri);
      const decoder = new OfflineAudioContext(1, 1, sampleRate);
      return (await decoder.decodeAudioData(await answer.arrayBuffer())).getChannelData(0);
    },
  };
}
