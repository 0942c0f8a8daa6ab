import { createAudioPlayer as createEnginePlayer, type AudioStatus } from 'expo-audio';
import type { AudioPlayer, AudioPlayerStatus } from '@/platform/media/audioPlayer.types';
import { wakeAudioSession } from '@/platform/media/audioSession.native';

const REPORT_INTERVAL_MS = 250;
const STATES = ['idle', 'buffering', 'ready', 'ended', 'failed'] as const;

function stateOf({ error, playbackState }: AudioStatus) {
  return error ? 'failed' : (STATES.find((state) => state === playbackState) ?? 'ready');
}

export function createEngine(uri: string, updateInterval = REPORT_INTERVAL_MS) {
  wakeAudioSession();
  return createEnginePlayer({ uri }, { keepAudioSessionActive: true, updateInterval });
}

export function adaptEngine(player: ReturnType<typeof createEngine>): AudioPlayer {
  const listeners = new Set<(status: AudioPlayerStatus) => void>();
  let isLoaded = false;
  let hasEnded = false;

  const subscription = player.addListener('playbackStatusUpdate', (report) => {
    const playbackState = stateOf(report);
    // The engine counts a file as not loaded whenever it buffers.
    isLoaded = playbackState !== 'failed' && (report.isLoaded || (isLoaded && playbackState === 'buffering'));
    hasEnded = playbackState === 'ended';
    const { playing, didJustFinish, isBuffering, currentTime, duration } = report;
    // At the end the engine still means to play, and the next seek would start it.
    if (didJustFinish) player.pause();
    const isWaitingToPlay = report.timeControlStatus === 'waitingToPlayAtSpecifiedRate';
    const status = { isLoaded, playbackState, playing, didJustFinish, isBuffering, isWaitingToPlay };
    listeners.forEach((listener) => listener({ ...status, currentTime, duration }));
  });

  return {
    get isLoaded() {
      return isLoaded;
    },
    get isBuffering() {
      return player.isBuffering;
    },
    get currentTime() {
      return player.currentTime;
    },
    get duration() {
      return player.duration;
    },
    play: () => player.play(),
    pause: () => player.pause(),
    async seekTo(seconds) {
      // The engine can't seek in a stream of unknown length, such as a recording's: it would start it over.
      const wouldStartOver = isLoaded && !hasEnded && player.duration === 0;
      if (!wouldStartOver) await player.seekTo(seconds);
    },
    setPlaybackRate: (rate) => player.setPlaybackRate(rate),
    setVolume: (volume) => void (player.volume = volume),
    onStatus(listener) {
      listeners.add(listener);
      return () => void listeners.delete(listener);
    },
    remove() {
      subscription.remove();
      // Removing only makes the engine forget the player: it would sound on until it is collected.
      player.pause();
      player.remove();
      player.release();
    },
  };
}
