import type { AudioMode } from '@/platform/media/audioSession.types';

/** Only some browsers let a page say what its sound is for; the others work it out themselves. */
export function setAudioMode({ allowsRecording, otherApps }: AudioMode): Promise<void> {
  const { audioSession } = navigator as { audioSession?: { type: string } };
  if (audioSession)
    audioSession.type = allowsRecording ? 'play-and-record' : otherApps === 'mixed' ? 'auto' : 'playback';
  return Promise.resolve();
}
