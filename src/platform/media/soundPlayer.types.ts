import type { AudioPlayer } from '@/platform/media/audioPlayer.types';

/** Plays one short file, always from its beginning. */
export type SoundPlayer = Pick<
  AudioPlayer,
  'isLoaded' | 'isBuffering' | 'play' | 'pause' | 'seekTo' | 'setVolume' | 'onStatus'
>;
