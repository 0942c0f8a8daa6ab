// What the podcast's job does in a child process.
import type { PodcastTurn } from '../../src/contract/models/podcast.ts';
import { bytesOf, wavHeader } from '../speech/pcm.ts';
import { synthesise, VOICE_RATE } from '../speech/synthesis.ts';
import type { Material } from '../writing/material.ts';
import { writeScript, type Brief } from './script.ts';

const BREATH_SECONDS = 0.25;
const THINKING_SECONDS = 2.5;

/** Writes the talk and speaks it. `audio` is a WAV file. */
export function produceEpisode(material: Material, brief: Brief) {
  const turns = writeScript(material, brief);
  const sounds = turns.flatMap(({ role, message, leavesTimeToThink }) => [
    synthesise(message, brief.cast[role], VOICE_RATE),
    new Int16Array(VOICE_RATE * (leavesTimeToThink ? THINKING_SECONDS : BREATH_SECONDS)),
  ]);
  const sampleCount = sounds.reduce((count, { length }) => count + length, 0);

  return {
    conversation: turns.map(({ role, message }): PodcastTurn => ({ message, voice_id: brief.cast[role] })),
    durationMs: Math.round((sampleCount / VOICE_RATE) * 1000),
    audio: Buffer.concat([wavHeader(sampleCount, VOICE_RATE), ...sounds.map(bytesOf)]) as Uint8Array,
  };
}
