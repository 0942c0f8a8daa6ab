// What the podcast's job does in a child process.
import type { PodcastTurn } from '../../../src/contract/models/podcast.ts';
import { SAMPLE_RATE } from '../../ground/sound/pcm.ts';
import { toMp3 } from '../../skills/speaking/mp3.ts';
import { synthesise } from '../../skills/speaking/synthesis.ts';
import type { Cast } from './cast.ts';
import type { Script } from './talk.ts';

export { writeScript } from './script.ts';

const BREATH_SECONDS = 0.25;
/**
 * Follows a riddle in place of the breath, not on top of it.
 */
const THINKING_SECONDS = 2.5;

/** `model` is the folder of the voice, and `audio` an MP3 file. */
export async function speakTalk({ turns, language }: Script, cast: Cast, model?: string) {
  // Grows while `toMp3` draws on `sounds`, so the duration can only be worked out once the MP3 is
  // done.
  let sampleCount = 0;
  async function* sounds() {
    for (const { role, message, leavesTimeToThink } of turns) {
      const silence = SAMPLE_RATE * (leavesTimeToThink ? THINKING_SECONDS : BREATH_SECONDS);
      const speech = await synthesise(message, { speaker: cast[role], language }, model);
      // A new `Int16Array` is full of zeros, which is silence. It is counted like speech, so
      // `durationMs` includes the pauses, the one after the last turn too.
      for (const sound of [speech, new Int16Array(silence)]) {
        sampleCount += sound.length;
        yield sound;
      }
    }
  }
  const audio = await toMp3(sounds());
  return {
    audio,
    conversation: turns.map(({ role, message }): PodcastTurn => ({ message, voice_id: cast[role] })),
    durationMs: Math.round((sampleCount / SAMPLE_RATE) * 1000),
  };
}
