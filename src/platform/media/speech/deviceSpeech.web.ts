import type { HeardPassage, Passage } from '@/platform/media/speech/deviceSpeech.types';

/**
 * A browser has nobody that a lecture can be trusted to. Its usual recogniser sends the sound to the browser's maker, and to
 * ask for one on the device ends the page in builds that lack it.
 */
export const isSpeechHeard = () => false;

export function hearPassage(_passage: Passage): Promise<HeardPassage> {
  return Promise.reject(new Error('Speech is not recognised in a browser'));
}
