/*
 * Checks how speech is found, cut into windows and told by language, without a real engine. The
 * sounds are computed at SPEECH_RATE and pass through the real voice detector, while the engine's
 * answers are scripted. Each call uses up one answer, so their order must match the windows that
 * get cut.
 */
import assert from 'node:assert/strict';
import { test } from 'node:test';
import { likeliestLanguage } from './likelyLanguage.ts';
import { SPEECH_RATE } from './pieces.ts';
import { hasVoice } from './voice.ts';
import { hearWindows, type Hearing } from './windows.ts';

const samples = (seconds: number, at: (second: number) => number) =>
  Float32Array.from({ length: seconds * SPEECH_RATE }, (_, index) => at(index / SPEECH_RATE));

/** The same each time. */
function createNoise() {
  let seed = 1;
  return () => ((seed = (seed * 48_271) % 0x7fffffff) / 0x7fffffff) * 2 - 1;
}

/** Vowels of half a second at a pitch that falls, with a breath between two of them. */
function voice(seconds: number, highestPitch = 180) {
  let angle = 0;
  return samples(seconds, (second) => {
    // Added up step by step, so the wave doesn't jump while the pitch falls.
    angle += (2 * Math.PI * (highestPitch - 40 * (second % 1))) / SPEECH_RATE;
    const overtones = [1, 2, 3, 5, 8].reduce((sum, times) => sum + Math.sin(angle * times) / times, 0);
    return second % 0.7 < 0.5 ? overtones / 8 : 0;
  });
}

const mixed = (one: Float32Array, other: Float32Array) => one.map((sample, index) => sample + other[index]!);

test('a voice is told from noise, also within it', () => {
  const noise = createNoise();
  const rain = () => samples(4, () => noise() / 20);
  let rumbling = 0;
  const rumble = samples(4, () => (rumbling = rumbling * 0.995 + noise() / 60));
  const typing = samples(4, (second) => (second % 0.15 < 0.02 ? noise() / 2 : 0));
  for (const [name, sound] of Object.entries({ rain: rain(), rumble, typing, silence: new Float32Array(64_000) })) {
    // 0.1 seconds are five steps of 20 ms, so up to four frames may swing by chance.
    assert.ok(!hasVoice(sound, 0.1), name);
  }
  for (const pitch of [110, 180, 320]) {
    assert.ok(hasVoice(voice(4, pitch), 2), `${pitch} Hz`);
    assert.ok(hasVoice(mixed(voice(4, pitch), rain()), 1), `${pitch} Hz in the rain`);
  }
});

/** Hears some seconds of voice with an engine that answers in turn. Tells also what it was given, in seconds. */
function hearWith(sound: Float32Array, ...answers: [text: string, start: number, end: number][][]) {
  const asked: number[] = [];
  const words = hearWindows(sound, (window): Hearing => {
    asked.push(window.length / SPEECH_RATE);
    const answer = answers.shift() ?? [];
    return {
      words: answer.map(([text, start, end]) => ({ text, start, end })),
      isCutOff: answer.at(-1)?.[0].endsWith('…') ?? false,
    };
  });
  return { asked, words: words.map(({ text, start, end }) => `${start}-${end} ${text}`) };
}

test('hearing goes on where the engine stopped, and never gives it more than it takes', () => {
  // The first window's words end at 10, so the second covers 10 to 39. Its words end at 28.5, less
  // than a second before its end, so the third starts at 39, not at 38.5.
  assert.deepEqual(
    hearWith(
      voice(40),
      [
        ['Rivers', 0, 4],
        ['carry mud.', 4, 10],
      ],
      [['A delta grows.', 2, 28.5]],
      [['So.', 0, 1]],
    ),
    { asked: [29, 29, 1], words: ['0-4 Rivers', '4-10 carry mud.', '12-38.5 A delta grows.', '39-40 So.'] },
  );
});

test('what the engine can’t write down at once is heard in shorter parts, and what has no end not at all', () => {
  assert.deepEqual(
    hearWith(
      voice(20),
      [
        ['Rivers', 0, 9],
        ['carry…', 9, 20],
      ],
      [['carry mud.', 0, 11]],
    ),
    {
      asked: [20, 11],
      words: ['0-9 Rivers', '9-20 carry mud.'],
    },
  );
  // Nothing is left of the answers at 16 and 8 seconds, so the window is halved. At 4 it isn't
  // above SHORTEST_CUT and is skipped, and hearing goes on from there with the 12 seconds left.
  const endless = hearWith(voice(16), [['la la…', 0, 16]], [['la la…', 0, 8]], [['la la…', 0, 4]], [['Hello.', 0, 12]]);
  assert.deepEqual(endless, { asked: [16, 8, 4, 12], words: ['4-16 Hello.'] });
});

test('the engine isn’t asked where nobody speaks', () => {
  const noise = createNoise();
  assert.deepEqual(hearWith(samples(40, () => noise() / 5)), { asked: [], words: [] });
});

test('a recording is in the language of most of its pieces, and a short one rather in the student’s', () => {
  const piece = (shares: Record<string, number>) => Object.entries(shares).map(([lang, prob]) => ({ lang, prob }));
  const german = piece({ de: 0.9, en: 0.05 });
  const quotation = piece({ en: 0.98, de: 0.01 });
  // For en 30 × 0.98 × 0.05 × 0.05 is some 0.07, for de 10 × 0.03 × 0.9 × 0.9 some 0.24, where
  // 0.03 is the floor that replaces 0.01.
  assert.equal(likeliestLanguage([quotation, german, german], 'en'), 'de');
  const music = piece({ jw: 0.23, en: 0.2 });
  // No share of the music is above 0.5, so one clear piece is enough to leave out all nine.
  assert.equal(likeliestLanguage([...Array<typeof music>(9).fill(music), german], 'en'), 'de');
  // Latin gets no bonus here: its 0.79 stays below 30 × 0.03 = 0.9 for es. French, with 0.95, is
  // above that.
  assert.equal(likeliestLanguage([piece({ la: 0.79, en: 0.06, es: 0.03 })], 'es'), 'es');
  assert.equal(likeliestLanguage([piece({ fr: 0.95, es: 0.01 })], 'es'), 'fr');
  assert.equal(likeliestLanguage([piece({ he: 0.97, ar: 0.01 })], 'en'), 'he');
  assert.equal(likeliestLanguage([], 'en'), undefined);
});
