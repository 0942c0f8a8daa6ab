import type { Ref } from 'react';

export type YoutubeState = 'playing' | 'paused' | 'ended' | 'waiting';
export type YoutubeCommands = { seekTo: (seconds: number) => void };

export type YoutubePlayerProps = {
  videoId: string;
  /** The player's name for screen readers. */
  title: string;
  width: number;
  height: number;
  /** The video plays when this turns true, and pauses when it turns false. */
  play: boolean;
  onStateChange: (state: YoutubeState) => void;
  ref?: Ref<YoutubeCommands>;
};
