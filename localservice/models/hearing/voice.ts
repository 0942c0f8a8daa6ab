import { SPEECH_RATE } from './pieces.ts';

/** Enough to follow a pitch, and a quarter of the work. */
const EVERY = 4;
const RATE = SPEECH_RATE / EVERY;
const FRAME = RATE / 25;
const STEP = RATE / 50;
/** Of a man's deep voice and a child's high one. */
const [LONGEST_SWING, SHORTEST_SWING] = [Math.ceil(RATE / 70), Math.floor(RATE / 400)];
const MIN_LIKENESS = 0.6;
/** Of full loudness. */
const FAINTEST = 0.0005;

/**
 * Tells whether somebody may speak for so many seconds. A voice swings: a moment later its sound is nearly the same again.
 * That of breath, knocks, rain, fans and typing isn't. Music passes.
 */
export function hasVoice(sound: Float32Array, seconds: number) {
  const samples = steepened(sound);
  let missing = Math.ceil((seconds * RATE) / STEP);
  for (let start = 0; missing > 0 && start + FRAME + LONGEST_SWING <= samples.length; start += STEP) {
    if (swings(samples, start)) missing--;
  }
  return missing === 0;
}

/** Fewer samples, each as its difference from the last: a rumble would else look like a swing. */
function steepened(sound: Float32Array) {
  const result = new Float32Array(Math.floor(sound.length / EVERY));
  let last = 0;
  for (let index = 0; index < result.length; index++) {
    let sum = 0;
    for (let place = index * EVERY; place < (index + 1) * EVERY; place++) sum += sound[place]!;
    result[index] = sum / EVERY - last;
    last = sum / EVERY;
  }
  return result;
}

function swings(samples: Float32Array, start: number) {
  const energy = productOf(samples, start, start);
  if (energy < FRAME * FAINTEST ** 2) return false;
  for (let later = start + SHORTEST_SWING; later <= start + LONGEST_SWING; later++) {
    const likeness = productOf(samples, start, later);
    if (likeness > 0 && likeness ** 2 > MIN_LIKENESS ** 2 * energy * productOf(samples, later, later)) return true;
  }
  return false;
}

function productOf(samples: Float32Array, one: number, other: number) {
  let sum = 0;
  for (let index = 0; index < FRAME; index++) sum += samples[one + index]! * samples[other + index]!;
  return sum;
}
