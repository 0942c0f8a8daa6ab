import type { AudioPlayer } from '@/platform/media/audioPlayer.types';
import { createAudioPlayer } from '@/platform/media/audioPlayer.web';
import type { NowPlaying, PlayerOptions } from '@/platform/media/backgroundPlayer.types';
import { addressOf } from '@/platform/media/imageCache.web';

/** The player that the media keys control. */
let shown: AudioPlayer | undefined;

/** A player that the media keys and the lock screen control from its first start on, where the browser lets them. */
export function createBackgroundPlayer(
  uri: string,
  { title, artist, artwork, skipSeconds }: NowPlaying,
  _options?: PlayerOptions,
): AudioPlayer {
  const player = createAudioPlayer(uri);
  if (!('mediaSession' in navigator)) return player;
  const { mediaSession } = navigator;
  const { play, remove } = player;

  const seekTo = (seconds: number) => void player.seekTo(Math.min(Math.max(0, seconds), player.duration));
  const handlers: [MediaSessionAction, MediaSessionActionHandler][] = [
    ['play', play],
    ['pause', player.pause],
    ['seekbackward', ({ seekOffset = skipSeconds }) => seekTo(player.currentTime - seekOffset)],
    ['seekforward', ({ seekOffset = skipSeconds }) => seekTo(player.currentTime + seekOffset)],
    ['seekto', ({ seekTime = player.currentTime }) => seekTo(seekTime)],
  ];

  return Object.assign(player, {
    play() {
      shown = player;
      mediaSession.metadata = new MediaMetadata({ title, artist, artwork: artwork ? [{ src: artwork }] : [] });
      for (const [action, handler] of handlers) mediaSession.setActionHandler(action, handler);
      play();
    },
    remove() {
      if (shown === player) {
        shown = undefined;
        mediaSession.metadata = null;
        for (const [action] of handlers) mediaSession.setActionHandler(action, null);
      }
      remove();
    },
  });
}

/** An imported picture's address, if it has one that the lock screen can load. */
export function artworkAddress(image: number): Promise<string | undefined> {
  return Promise.resolve(addressOf(image));
}
