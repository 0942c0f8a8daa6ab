import { AudioSessionCoordinator } from '@/features/audio/session/AudioSessionCoordinator';
import { usesMicrophone, type AudioIntent } from '@/features/audio/session/intents';
import type { AudioPlayer, AudioPlayerStatus } from '@/platform/media/audioPlayer.types';

export type AudioPlaybackSession = {
  /** True when the player was told to play; false when playback was refused or overtaken. */
  play: (startSeconds?: number) => Promise<boolean>;
  pause: () => void;
  /** The owner passes every status report of the player on. */
  updateStatus: (status: AudioPlayerStatus) => void;
  /** Gives the lease back, and makes every outstanding `play` answer false. */
  release: () => void;
};

/** Holds a lease of the audio session for as long as the player plays. */
export function createAudioPlaybackSession(
  player: Pick<AudioPlayer, 'play' | 'pause' | 'seekTo' | 'isLoaded' | 'isBuffering'>,
  intent: AudioIntent = 'playback',
): AudioPlaybackSession {
  let releaseLease: (() => void) | undefined;
  let newestRequest = 0;
  let isStarting = false;
  let hasPlayed = false;
  let lastStatus: AudioPlayerStatus | undefined;

  const isPlaybackAllowed = () =>
    intent === 'soundEffect' || !usesMicrophone(AudioSessionCoordinator.getEffectiveIntent());
  const isSessionReady = () =>
    isPlaybackAllowed() && AudioSessionCoordinator.getCurrentIntent() === AudioSessionCoordinator.getEffectiveIntent();
  const isEmpty = () => lastStatus?.playbackState === 'idle' && !player.isLoaded && !player.isBuffering;
  const holdLease = () => (releaseLease ??= AudioSessionCoordinator.acquire(intent));

  function release() {
    newestRequest += 1;
    isStarting = false;
    hasPlayed = false;
    releaseLease?.();
    releaseLease = undefined;
  }

  function validateRequest(request: number) {
    if (request !== newestRequest) return false;
    if (isSessionReady() && lastStatus?.playbackState !== 'failed' && !isEmpty()) return true;
    release();
    return false;
  }

  async function play(startSeconds?: number) {
    if (!isPlaybackAllowed()) {
      release();
      return false;
    }
    const request = ++newestRequest;
    lastStatus = undefined;
    isStarting = true;
    hasPlayed = false;
    holdLease();
    try {
      await AudioSessionCoordinator.applyNow(intent);
      if (!validateRequest(request)) return false;
      if (startSeconds !== undefined) {
        await player.seekTo(startSeconds);
        if (!validateRequest(request)) return false;
      }
      player.play();
      isStarting = false;
      return validateRequest(request);
    } catch (error) {
      if (request === newestRequest) release();
      throw error;
    }
  }

  function pause() {
    try {
      player.pause();
    } finally {
      release();
    }
  }

  function updateStatus(status: AudioPlayerStatus) {
    lastStatus = status;
    if (status.didJustFinish || status.playbackState === 'failed') {
      release();
    } else if (status.playing && !isPlaybackAllowed()) {
      // The lock screen's play button goes straight to the player.
      pause();
    } else if (status.playing) {
      hasPlayed = true;
      holdLease();
    } else if (!isStarting && (hasPlayed || isEmpty()) && !status.isBuffering && !status.isWaitingToPlay) {
      release();
    }
  }

  return { play, pause, updateStatus, release };
}
