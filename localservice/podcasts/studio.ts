// What the podcast's job does in a child process.
import type { PodcastTurn } from '../../src/contract/models/podcast.ts';
import { bytesOf, wavHeader } from '../speech/pcm.ts';
import { synthesise, VOICE_RATE } from '../speech/synthesis.ts';
import type { Cast } from './cast.ts';
import type { Turn } from './script.ts';

export { writeScript } from './script.ts';

const BREATH_SECONDS = 0.25;
const THINKING_SECONDS = 2.5;

/** `audio` is a WAV file. */
export function speakTalk(turns: Turn[], cast: Cast) {
  const sounds = turns.flatMap(({ role, message, leavesTimeToThink }) => [
    synthesise(message, cast[role], VOICE_RATE),
    new Int16Array(VOICE_RATE * (leavesTimeToThink ? THINKING_SECONDS : BREATH_SECONDS)),
  ]);
  const sampleCount = sounds.reduce((count, { length }) => count + length, 0);

  return {
    conversation: turns.map(({ role, message }): PodcastTurn => ({ message, voice_id: cast[role] })),
    durationMs: Math.round((sampleCount / VOICE_RATE) * 1000),
    audio: Buffer.concat([wavHeader(sampleCount, VOICE_RATE), ...sounds.map(bytesOf)]) as Uint8Array,
  };
}
