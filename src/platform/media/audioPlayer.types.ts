/** Times are in seconds. */
export type AudioPlayerStatus = {
  /** Stays true while a loaded file buffers again, as after a seek. */
  isLoaded: boolean;
  playbackState: 'idle' | 'buffering' | 'ready' | 'ended' | 'failed';
  /** Where the platform has a code for the failure. */
  errorCode?: string;
  playing: boolean;
  didJustFinish: boolean;
  isBuffering: boolean;
  isWaitingToPlay: boolean;
  currentTime: number;
  duration: number;
};

/** Plays one file, local or remote. It leaves the audio session active when it stops. Times are in seconds. */
export type AudioPlayer = {
  readonly isLoaded: boolean;
  readonly isBuffering: boolean;
  readonly currentTime: number;
  /** 0 until the file has loaded. */
  readonly duration: number;
  play: () => void;
  pause: () => void;
  seekTo: (seconds: number) => Promise<void>;
  setPlaybackRate: (rate: number) => void;
  /** From 0 to 1. */
  setVolume: (volume: number) => void;
  /** Answers the way to stop listening. */
  onStatus: (listener: (status: AudioPlayerStatus) => void) => () => void;
  /** Ends the sound and frees the player for good. */
  remove: () => void;
};
