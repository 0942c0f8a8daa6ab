import { Asset } from 'expo-asset';
import { createCapture } from '@/platform/media/pcm/capture.web';
import { graphOutput } from '@/platform/media/pcm/graphOutput';
import type { PcmAudio } from '@/platform/media/pcm/pcmAudio.types';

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
    openOutput: (sampleRate) =>
      graphOutput(output, sampleRate, {
        setOnEnded: (source, listener) => (source.onended = listener),
        decode: (clip) => decodeClip(clip, sampleRate),
      }),
    createCapture: (options) => createCapture(input, options),
    async close() {
      await Promise.all(contexts.filter(({ state }) => state !== 'closed').map((context) => context.close()));
    },
  };
}

async function decodeClip(clip: number, sampleRate: number) {
  const answer = await fetch(Asset.fromModule(clip).uri);
  const decoder = new OfflineAudioContext(1, 1, sampleRate);
  return (await decoder.decodeAudioData(await answer.arrayBuffer())).getChannelData(0);
}
