import type { AudioPlayer, AudioPlayerStatus } from '@/platform/media/audioPlayer.types';

const READY: AudioPlayerStatus = {
  isLoaded: true,
  playbackState: 'ready',
  playing: false,
  didJustFinish: false,
  isBuffering: false,
  isWaitingToPlay: false,
  currentTime: 0,
  duration: 60,
};

/** A player that makes no sound, and reports only what a test has it `report`. */
export function fakePlayer() {
  const listeners = new Set<(status: AudioPlayerStatus) => void>();
  const player = {
    isLoaded: true,
    isBuffering: false,
    currentTime: 0,
    duration: READY.duration,
    play: jest.fn(),
    pause: jest.fn(),
    seekTo: jest.fn((_seconds: number) => Promise.resolve()),
    setPlaybackRate: jest.fn(),
    setVolume: jest.fn(),
    remove: jest.fn(),
    onStatus(listener: (status: AudioPlayerStatus) => void) {
      listeners.add(listener);
      return () => void listeners.delete(listener);
    },
    report(news: Partial<AudioPlayerStatus> = {}) {
      const status = { ...READY, ...news };
      Object.assign(player, status);
      listeners.forEach((listener) => listener(status));
    },
  };
  return player satisfies AudioPlayer;
}
