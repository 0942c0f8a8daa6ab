/*
 * Damages a generated MP3 in known places and checks what soundOf makes of it. The talk is quiet
 * for twenty seconds and then loud, so the moment it gets loud shows whether the time that was
 * lost has been filled in. The holes reported on the way are compared in whole seconds.
 */
import assert from 'node:assert/strict';
import { writeFileSync } from 'node:fs';
import { join } from 'node:path';
import { Readable } from 'node:stream';
import { test } from 'node:test';
import { SAMPLE_RATE } from '../../ground/sound/pcm.ts';
import { SPEECH_RATE } from '../../models/hearing/pieces.ts';
import { temporaryFolder } from '../../testing/testServer.ts';
import { toMp3 } from '../speaking/mp3.ts';
import type { Hole } from './mp3Frames.ts';
import { soundOf } from './sound.ts';

const file = join(temporaryFolder(), 'talk.mp3');
const SECONDS = 30;
/** When somebody speaks up. */
const LOUD_FROM = 20;
const BYTES_A_SECOND = 6000;
/**
 * At 6000 bytes a second, 144 bytes last 24 ms. Second 24 falls exactly between two frames (144000
 * / 144 = 1000), second 25 inside one.
 */
const FRAME_BYTES = 144;

const talk = Buffer.from(
  await toMp3(
    Readable.from(
      Array.from({ length: SECONDS }, (_, second) =>
        Int16Array.from({ length: SAMPLE_RATE }, (_, at) => Math.sin(at / 10) * (second < LOUD_FROM ? 300 : 9000)),
      ),
    ),
  ),
);

const place = (seconds: number) => seconds * BYTES_A_SECOND;
/**
 * Works on a copy, since all cases share the talk. Zeros can't pass for a frame, whose header
 * starts with eleven set bits.
 */
const without = (from: number, to: number, bytes = talk) => Buffer.from(bytes).fill(0, place(from), place(to));

/** The frame that says how many follow. */
function count() {
  const frame = Buffer.alloc(FRAME_BYTES);
  // With the talk's own header this frame counts as like the others and begins their stretch,
  // where the reader looks for the count.
  talk.copy(frame, 0, 0, 4);
  frame.write('Info', 13);
  frame.writeUInt32BE(1, 17);
  frame.writeUInt32BE(talk.length / FRAME_BYTES, 21);
  return frame;
}

/** It says that so many bytes belong to it. */
const tag = (told: number) =>
  Buffer.concat([Buffer.from('ID3'), Buffer.from([3, 0, 0, 0, 0, told >> 7, told & 127]), Buffer.alloc(2000, 'A')]);

/**
 * In the last two cases the count still tells of the whole talk. Shortened after a whole frame,
 * nothing is reported. With ten seconds cut out, the few broken bytes at the seam stand for all
 * the time that is missing.
 */
const cases: [what: string, bytes: Buffer, ...holes: [from: number, to?: number][]][] = [
  ['nothing', talk],
  ['nothing, behind some padding', Buffer.concat([Buffer.alloc(300), talk])],
  ['nothing, behind tags with a wrong length', Buffer.concat([tag(1000), tag(9000), talk])],
  [
    'nothing, before other tags',
    Buffer.concat([talk, Buffer.from('APETAGEX'), Buffer.alloc(9000), Buffer.from('TAG')]),
  ],
  ['nothing, in a file whose last block is filled', Buffer.concat([talk, Buffer.alloc(4000)])],
  ['the beginning', without(0, 6), [0, 6]],
  ['most of what is before', without(1, 9, without(10, 19)), [1, 9], [10, 19]],
  ['the end', without(25, 30), [25]],
  ['the end, which is cut off', talk.subarray(0, place(25) + 1), [25]],
  ['nothing, shortened by an app that left the old count', Buffer.concat([count(), talk.subarray(0, place(24))])],
  [
    'a part that was cut out',
    Buffer.concat([count(), talk.subarray(0, place(5) + 1), talk.subarray(place(15))]),
    [5, 15],
  ],
];

for (const [what, bytes, ...expected] of cases) {
  test(`an MP3 keeps its times, and tells what is damaged: ${what}`, async () => {
    writeFileSync(file, bytes);
    const holes: Hole[] = [];
    // The sound has to be read to its end before the holes are compared, because a lost end is
    // reported last.
    const samples = (await Array.fromAsync(soundOf(file, (hole) => holes.push(hole)))).flatMap((block) => [...block]);
    // 3000 lies between the two loudnesses, 300 and 9000. Without silence for a lost beginning of
    // six seconds, this would give about 14 instead of 20.
    const loudFrom = samples.findIndex((sample) => sample > 3000) / SPEECH_RATE;
    assert.ok(Math.abs(loudFrom - LOUD_FROM) < 0.15, `${loudFrom} s`);
    // A hole without an end becomes a single number, as in [25].
    const inSeconds = (ms?: number) => (ms === undefined ? [] : [Math.round(ms / 1000)]);
    assert.deepEqual(
      holes.map(({ from, to }) => [...inSeconds(from), ...inSeconds(to)]),
      expected,
    );
  });
}
