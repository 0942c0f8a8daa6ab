import { toWav } from '../../ground/sound/pcm.ts';

/** What speech recognisers work with. */
export const SPEECH_RATE = 16_000;

const SHORTEST = 20 * SPEECH_RATE;
/** Many recognisers hear no more than half a minute at once, and some a little less. */
const LONGEST = 29 * SPEECH_RATE;
/** No word is shorter, and some recognisers refuse a file that is. */
const SHORTEST_WORD = SPEECH_RATE / 5;
const STEP = SPEECH_RATE / 50;
/** As long as between two sentences. Within one, a speaker takes a shorter breath. */
const PAUSE_STEPS = 35;
/** Out of 32,768. A recogniser makes up words for silence. */
const FAINTEST_VOICE = 60;

/** Times are in milliseconds of the recording. */
export type Piece = { from: number; to: number; sound: Buffer<ArrayBuffer> };

const msOf = (sample: number) => Math.round((sample * 1000) / SPEECH_RATE);

/** Cuts a recording into pieces of half a minute, in its pauses. Silent ones are left out, and what is before `after`. */
export async function* piecesOf(blocks: AsyncIterable<Int16Array>, after = 0): AsyncGenerator<Piece> {
  const waiting = new Int16Array(LONGEST);
  let length = 0;
  let start = 0;
  let toSkip = Math.round((after * SPEECH_RATE) / 1000);

  function* cut(end: number): Generator<Piece> {
    const samples = waiting.slice(0, end);
    const piece = { from: msOf(start), to: msOf(start + end) };
    waiting.copyWithin(0, end, length);
    start += end;
    length -= end;
    if (Math.max(...loudnessOf(samples)) >= FAINTEST_VOICE) yield { ...piece, sound: toWav(samples, SPEECH_RATE) };
  }

  for await (const block of blocks) {
    const skipped = Math.min(toSkip, block.length);
    toSkip -= skipped;
    start += skipped;
    for (let taken = skipped; taken < block.length;) {
      const part = block.subarray(taken, taken + LONGEST - length);
      waiting.set(part, length);
      length += part.length;
      taken += part.length;
      if (length === LONGEST) yield* cut(SHORTEST + quietestPlace(waiting.subarray(SHORTEST)));
    }
  }
  if (length >= SHORTEST_WORD) yield* cut(length);
}

function loudnessOf(samples: Int16Array) {
  return Array.from({ length: Math.floor(samples.length / STEP) }, (_, step) => {
    let energy = 0;
    for (const sample of samples.subarray(step * STEP, (step + 1) * STEP)) energy += sample ** 2;
    return Math.sqrt(energy / STEP);
  });
}

/** The middle of the quietest pause. */
function quietestPlace(samples: Int16Array) {
  const loudness = loudnessOf(samples);
  const pauses = loudness
    .slice(0, -PAUSE_STEPS)
    .map((_, step) => loudness.slice(step, step + PAUSE_STEPS).reduce((sum, each) => sum + each, 0));
  return (pauses.indexOf(Math.min(...pauses)) + Math.floor(PAUSE_STEPS / 2)) * STEP;
}
