import type { PcmOutput, Samples, Sound } from '@/platform/media/pcm/pcmAudio.types';

const SILENT_LOOP_SECONDS = 0.1;

export type SpeakerOutput = ReturnType<typeof createSpeakerOutput>;

export function stopQuietly(sound: Sound | undefined) {
  try {
    sound?.stop();
  } catch {
    // It has ended by itself, or its context has.
  }
}

/** Plays the speaker's voice block after block, without a gap as long as the blocks come in time. */
export function createSpeakerOutput(output: PcmOutput, sampleRate: number) {
  const scheduled = new Set<Sound>();
  let nextStart = 0;
  let silentLoop: Sound | undefined;

  function flush() {
    scheduled.forEach(stopQuietly);
    scheduled.clear();
    nextStart = 0;
  }

  return {
    output,
    isSounding: () => scheduled.size > 0,
    flush,

    enqueue(samples: Samples) {
      try {
        const at = Math.max(output.currentTime(), nextStart);
        const sound: Sound = output.play(samples, at, () => scheduled.delete(sound));
        scheduled.add(sound);
        nextStart = at + samples.length / sampleRate;
      } catch (error) {
        console.error('[LivePodcast] Error playing audio chunk:', error);
      }
    },

    /** Keeps the output running between turns, as the reference of the device's echo cancellation. */
    startSilentLoop() {
      silentLoop ??= output.loop(new Float32Array(Math.floor(sampleRate * SILENT_LOOP_SECONDS)));
    },

    stop() {
      flush();
      stopQuietly(silentLoop);
    },
  };
}
