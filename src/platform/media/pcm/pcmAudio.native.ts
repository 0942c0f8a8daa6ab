import { AudioContext, AudioManager, AudioRecorder, type AudioNode } from 'react-native-audio-api';
import { wakeAudioSession } from '@/platform/media/audioSession.native';
import type { CaptureOptions, PcmAudio, PcmCapture, PcmOutput, Samples } from '@/platform/media/pcm/pcmAudio.types';

/** A phone needs no tap to make sound, so nothing is made before it is used. */
export function createPcmAudio(_likelyOutputRate: number): PcmAudio {
  let context: AudioContext | undefined;

  return {
    async activate() {
      wakeAudioSession();
      await AudioManager.setAudioSessionActivity(true);
    },
    openOutput(sampleRate) {
      context = new AudioContext({ sampleRate });
      return outputOf(context);
    },
    createCapture,
    async close() {
      await context?.close();
      context = undefined;
    },
  };
}

function outputOf(context: AudioContext): PcmOutput {
  const gainStage = context.createGain();
  gainStage.connect(context.destination);

  function sourceOf(samples: Samples, target: AudioNode) {
    const buffer = context.createBuffer(1, samples.length, context.sampleRate);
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
      source.onEnded = onEnded;
      source.start(at);
      return {
        stop() {
          source.onEnded = null;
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
    // A copy, since the channel's own memory is the engine's.
    decode: async (clip) => (await context.decodeAudioData(clip)).getChannelData(0).slice(),
  };
}

function createCapture({ sampleRate, channels, blockLength, onBlock, onLost }: CaptureOptions): PcmCapture {
  const recorder = new AudioRecorder();
  let starting: Promise<unknown> | undefined;

  return {
    start() {
      const format = { sampleRate, bufferLength: blockLength, channelCount: channels };
      const listening = recorder.onAudioReady(format, ({ buffer }) => onBlock(buffer.getChannelData(0)));
      if (listening.status === 'error') return Promise.resolve(listening);
      recorder.onError(onLost);
      const started = recorder.start();
      starting = started.catch(() => {});
      return started;
    },
    stop() {
      recorder.clearOnAudioReady();
      recorder.clearOnError();
      // The engine starts on another thread: a stop that overtook the start would leave the microphone open.
      starting?.then(() => recorder.stop()).catch((error) => console.warn('WARN - Closing the microphone:', error));
      starting = undefined;
    },
  };
}
