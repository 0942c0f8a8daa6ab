/*
 * Plays stretches of constant loudness to a fresh hearing and compares the answers with a table.
 * An ended speech is reduced to its seconds, so a case reads as `began` followed by a length.
 */
import assert from 'node:assert/strict';
import { test } from 'node:test';
import { bytesOf } from '../../ground/sound/pcm.ts';
import { createHearing } from './hearing.ts';

/** Stretches of sound, each as its loudness and its length in blocks of 50 ms. */
type Sound = [loudness: number, blocks: number][];

/**
 * A block filled with one value has exactly that loudness, so a case can be held against the
 * thresholds.
 */
function hear(sound: Sound) {
  const listen = createHearing(16_000);
  return sound
    .flatMap(([loudness, blocks]) => Array.from({ length: blocks }, () => new Int16Array(800).fill(loudness)))
    .flatMap((block) => listen(bytesOf(block)) ?? [])
    .map((heard) => (heard.type === 'began' ? 'began' : heard.seconds));
}

// prettier-ignore
const CASES: [string, Sound, ('began' | number)[]][] = [
  ['speech ends with a pause, which is not counted', [[0, 5], [4000, 40], [0, 16]], ['began', 2]],
  ['a breath between words ends nothing', [[0, 5], [4000, 10], [0, 10], [4000, 10], [0, 16]], ['began', 1.5]],
  ['knocks are no speech, however many', [[0, 5], [9000, 2], [0, 1], [9000, 2], [0, 30]], []],
  ['a murmur is no speech', [[0, 5], [300, 40], [0, 30]], []],
  ['a voice is heard above a fan, and the fan is not', [[1500, 200], [8000, 20], [1500, 16]], ['began', 1]],
  ['a fan that is switched on holds the floor only for a while', [[0, 1], [1500, 400]], ['began', 4.95]],
];

// In the last case the silent block is forgotten after 5 s, at block 101. Blocks 2 to 100 were
// loud: 99 × 0.05 = 4.95 s.
for (const [name, sound, expected] of CASES) test(name, () => assert.deepEqual(hear(sound), expected));
