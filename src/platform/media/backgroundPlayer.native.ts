import { Asset } from 'expo-asset';
import { adaptEngine, createEngine } from '@/platform/media/audioPlayer.native';
import type { AudioPlayer } from '@/platform/media/audioPlayer.types';
import type { NowPlaying, PlayerOptions } from '@/platform/media/backgroundPlayer.types';

/** The engine whose controls the lock screen shows. It has room for one. */
let shown: ReturnType<typeof createEngine> | undefined;

/**
 * A player with controls on the lock screen, from its first start on. Without their service Android would silence it three
 * minutes after the screen has gone dark.
 */
export function createBackgroundPlayer(
  uri: string,
  { title, artist, artwork, skipSeconds }: NowPlaying,
  { reportInterval, startsSoon = false }: PlayerOptions = {},
): AudioPlayer {
  const engine = createEngine(uri, reportInterval);
  const player = adaptEngine(engine);
  const { play, remove } = player;

  function show() {
    if (shown === engine) return;
    shown = engine;
    // In a stream of unknown length, such as a recording's, a skip would start it over.
    const canSkip = startsSoon || engine.duration > 0;
    engine.setActiveForLockScreen(
      true,
      { title, artist, artworkUrl: artwork },
      {
        showSeekBackward: canSkip,
        showSeekForward: canSkip,
        seekBackwardIntervalSeconds: skipSeconds,
        seekForwardIntervalSeconds: skipSeconds,
      },
    );
  }

  // From behind, an app can't show them any more.
  if (startsSoon) show();

  return Object.assign(player, {
    play() {
      show();
      play();
    },
    remove() {
      if (shown === engine) {
        shown = undefined;
        engine.clearLockScreenControls();
      }
      remove();
    },
  });
}

/** An imported picture's address, if it has one that the lock screen can load. */
export async function artworkAddress(image: number): Promise<string | undefined> {
  // In a release the registered asset passes for a file by its resource's name, which only an app's own views know.
  const { name, type, hash, uri } = Asset.fromModule(image);
  const { localUri } = await new Asset({ name, type, hash, uri }).downloadAsync();
  return localUri?.startsWith('file:') ? localUri : undefined;
}
