import type { AudioPlayer } from '@/platform/media/audioPlayer.types';
import { createAudioPlayer } from '@/platform/media/audioPlayer.web';
import type { NowPlaying } from '@/platform/media/backgroundPlayer.types';
import { addressOf } from '@/platform/media/imageCache.web';

/** A player that the media keys and the lock screen control, where the browser offers them. */
export function createBackgroundPlayer(uri: string, { title, artist, artwork, skipSeconds }: NowPlaying): AudioPlayer {
  const player = createAudioPlayer(uri);
  if (!('mediaSession' in navigator)) return player;
  const { mediaSession } = navigator;
  const remove = player.remove;

  const seekTo = (seconds: number) => void player.seekTo(Math.min(Math.max(0, seconds), player.duration));
  const handlers: [MediaSessionAction, MediaSessionActionHandler][] = [
    ['play', player.play],
    ['pause', player.pause],
    ['seekbackward', ({ seekOffset = skipSeconds }) => seekTo(player.currentTime - seekOffset)],
    ['seekforward', ({ seekOffset = skipSeconds }) => seekTo(player.currentTime + seekOffset)],
    ['seekto', ({ seekTime = player.currentTime }) => seekTo(seekTime)],
  ];
  mediaSession.metadata = new MediaMetadata({ title, artist, artwork: artwork ? [{ src: artwork }] : [] });
  for (const [action, handler] of handlers) mediaSession.setActionHandler(action, handler);

  return Object.assign(player, {
    remove() {
      mediaSession.metadata = null;
      for (const [action] of handlers) mediaSession.setActionHandler(action, null);
      remove();
    },
  });
}

/** An imported picture's address, if it has one that the lock screen can load. */
export function artworkAddress(image: number): Promise<string | undefined> {
  return Promise.resolve(addressOf(image));
}
