import { Asset } from 'expo-asset';
import { adaptEngine, createEngine } from '@/platform/media/audioPlayer.native';
import type { AudioPlayer } from '@/platform/media/audioPlayer.types';
import type { NowPlaying } from '@/platform/media/backgroundPlayer.types';

/** A player with controls on the lock screen. Their service is also what keeps Android from ending the sound. */
export function createBackgroundPlayer(uri: string, { title, artist, artwork, skipSeconds }: NowPlaying): AudioPlayer {
  const engine = createEngine(uri);
  const player = adaptEngine(engine);
  const remove = player.remove;
  engine.setActiveForLockScreen(
    true,
    { title, artist, artworkUrl: artwork },
    {
      showSeekBackward: true,
      showSeekForward: true,
      seekBackwardIntervalSeconds: skipSeconds,
      seekForwardIntervalSeconds: skipSeconds,
    },
  );

  return Object.assign(player, {
    remove() {
      engine.clearLockScreenControls();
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
