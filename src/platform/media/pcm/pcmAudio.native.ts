import { AudioContext, AudioManager, AudioRecorder } from 'react-native-audio-api';
import { wakeAudioSession } from '@/platform/media/audioSession.native';
import { graphOutput } from '@/platform/media/pcm/graphOutput';
import type { CaptureOptions, PcmAudio, PcmCapture } from '@/platform/media/pcm/pcmAudio.types';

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

function outputOf(context: AudioContext) {
  return graphOutput(context, context.sampleRate, {
    setOnEnded: (source, listener) => (source.onEnded = listener),
    // A copy, since the channel's own memory is the engine's.
    decode: async (clip) => (await context.decodeAudioData(clip)).getChannelData(0).slice(),
  });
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
