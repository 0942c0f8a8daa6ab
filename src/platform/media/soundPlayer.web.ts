import { createAudioPlayer } from '@/platform/media/audioPlayer.web';
import type { SoundPlayer } from '@/platform/media/soundPlayer.types';

/** A browser gives the media keys to no sound as short as this. */
export function createSoundPlayer(uri: string): Promise<SoundPlayer> {
  return Promise.resolve(createAudioPlayer(uri));
}
