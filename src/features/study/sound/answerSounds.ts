import { afterNextFrame } from '@/core/afterNextFrame';
import { createAudioPlaybackSession, type AudioPlaybackSession } from '@/features/audio/session/audioPlaybackSession';
import { ERROR_TONE, SUCCESS_TONE, synthesise, type Tone } from '@/features/study/sound/tones';
import { createSoundPlayer } from '@/platform/media/soundPlayer';
import { writeCacheFile } from '@/platform/storage/files';
import { storage } from '@/platform/storage/storage';
import { soundSetting } from '@/ui/sound/useSoundEffects';

const DEFAULT_VOLUME = 0.7;

async function prepare(name: string, tone: Tone): Promise<AudioPlaybackSession> {
  // Computing the samples takes a slow phone several frames, and the answer is drawn first.
  await afterNextFrame();
  const stored = await storage
    .get('kestova-sound-volume')
    .catch((error) => void console.warn('Failed to load audio settings:', error));
  const volume = stored ?? DEFAULT_VOLUME;

  const { uri } = await writeCacheFile(`${name}_sound.wav`, synthesise(tone, volume), 'audio/wav');
  const player = await createSoundPlayer(uri);
  const session = createAudioPlaybackSession(player, 'soundEffect');
  player.setVolume(volume);
  player.onStatus(session.updateStatus);
  return session;
}

/** Gives the function that plays a sound, which is made on first use. It never fails, and nobody waits for it. */
function answerSound(name: string, tone: Tone): () => void {
  let prepared: Promise<AudioPlaybackSession> | undefined;

  async function play() {
    prepared ??= prepare(name, tone).catch((error) => {
      prepared = undefined;
      throw error;
    });
    await (await prepared).play(0);
  }

  return () => {
    if (soundSetting.get()) play().catch((error) => console.warn(`Failed to play ${name} sound:`, error));
  };
}

export const playSuccessSound = answerSound('success', SUCCESS_TONE);
export const playErrorSound = answerSound('error', ERROR_TONE);
