import { startGreeting, type Greeting } from '@/features/audio/live/greeting';
import { liveError } from '@/features/audio/live/liveErrors';
import type { LiveFacilities } from '@/features/audio/live/liveFacilities';
import { outputRateOf, type LiveConfig, type LiveError } from '@/features/audio/live/liveState';
import { createSpeakerOutput, type SpeakerOutput } from '@/features/audio/live/speakerOutput';
import type { PcmCapture, Samples } from '@/platform/media/pcm/pcmAudio.types';

const BLOCK_SECONDS = 0.05;

type Listener = {
  /** The session that the microphone was meant for is gone. */
  isStale: () => boolean;
  onBlock: (samples: Samples) => void;
  onFailure: (error: LiveError) => void;
};

type Held = { releaseLiveIntent?: () => void; closePlaybackContext?: () => Promise<void> };

/** Closes the playback context, and only then gives the lease back. */
async function releaseLiveAudioSession(session: LiveFacilities['session'], held: Held) {
  try {
    await session.releaseSession(held.releaseLiveIntent, held.closePlaybackContext);
  } catch (error) {
    console.error('[LivePodcast] Failed to release audio session:', error);
  }
}

/** The microphone, the loudspeaker and the "live" lease of one call. Only the microphone closes at a reconnect. */
export function createCallAudio(facilities: LiveFacilities, currentGain: () => number) {
  const { session } = facilities;
  const device = facilities.createAudio(outputRateOf(facilities.knownConfig()));
  let isClosed = false;
  let releaseLiveIntent: (() => void) | undefined;
  let speaker: SpeakerOutput | undefined;
  let capture: PcmCapture | undefined;
  let greeting: Greeting | undefined;

  function openSpeaker(config: LiveConfig) {
    if (!speaker) {
      const sampleRate = outputRateOf(config);
      speaker = createSpeakerOutput(device.openOutput(sampleRate), sampleRate);
      speaker.output.setGain(currentGain());
    }
    return speaker;
  }

  /** Answers why the microphone stays shut, if it does. */
  async function openMicrophone(config: LiveConfig, { isStale, onBlock, onFailure }: Listener) {
    await facilities.pausePodcast();
    if (isStale()) return;
    releaseLiveIntent ??= session.acquire('live');

    try {
      await device.activate();
    } catch (error) {
      console.error('[LivePodcast] Could not activate audio session:', error);
      return liveError('sessionRefused');
    }
    if (isStale()) return;

    const blockLength = Math.floor(config.input.sampleRate * BLOCK_SECONDS);
    const onLost = () => onFailure(liveError('microphoneFailed'));
    capture = device.createCapture({ ...config.input, blockLength, onBlock, onLost });
    try {
      openSpeaker(config).startSilentLoop();
    } catch (error) {
      console.error('[LivePodcast] Failed to start silent reference loop:', error);
    }
    const answer = await capture.start();
    return answer.status === 'error' ? liveError('recorderRefused', answer.message) : undefined;
  }

  function closeMicrophone(failureNote: string) {
    try {
      capture?.stop();
    } catch (error) {
      console.error(failureNote, error);
    }
    capture = undefined;
  }

  return {
    openMicrophone,
    closeMicrophone: () => closeMicrophone('[LivePodcast] Recorder stop failed during reconnect:'),

    /** Once in a call, however often it reconnects. */
    greet(config: LiveConfig, voice: string | undefined, show: (text: string) => void) {
      async function whenOutputIsFree() {
        await session.waitForSessionRelease();
        return isClosed ? undefined : openSpeaker(config).output;
      }
      greeting ??= startGreeting({ clip: facilities.greetingClip(voice), whenOutputIsFree, show });
    },
    finishGreeting: () => greeting?.finish(),

    play: (config: LiveConfig, samples: Samples) => openSpeaker(config).enqueue(samples),
    isSounding: () => speaker?.isSounding() ?? false,
    flush: () => speaker?.flush(),
    applyGain: () => speaker?.output.setGain(currentGain()),

    close() {
      isClosed = true;
      speaker?.stop();
      greeting?.stop();
      closeMicrophone('[LivePodcast] Recorder stop failed:');
      void releaseLiveAudioSession(session, { releaseLiveIntent, closePlaybackContext: device.close });
    },
  };
}
