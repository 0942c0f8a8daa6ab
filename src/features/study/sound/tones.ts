import { clamp } from '@/core/clamp';

const SAMPLE_RATE = 44_100;
const HEADER_BYTES = 44;
const ATTACK = 0.02;
const DECAY = 0.1;
const SUSTAIN = 0.3;

/** Times are in seconds. */
type Note = { frequency: number; start: number; duration: number; gain: number };
export type Tone = { seconds: number; notes: Note[] };

/** A C major chord whose notes come in one after the other. */
export const SUCCESS_TONE: Tone = {
  seconds: 1.2,
  notes: [
    { frequency: 523.25, start: 0, duration: 1, gain: 0.24 },
    { frequency: 659.25, start: 0.05, duration: 0.8, gain: 0.18 },
    { frequency: 783.99, start: 0.1, duration: 0.6, gain: 0.12 },
  ],
};

export const ERROR_TONE: Tone = { seconds: 0.5, notes: [{ frequency: 220, start: 0, duration: 0.4, gain: 0.8 }] };

function envelope(time: number, duration: number): number {
  if (time < ATTACK) return time / ATTACK;
  if (time < ATTACK + DECAY) return 1 - ((time - ATTACK) / DECAY) * (1 - SUSTAIN);
  return SUSTAIN * Math.exp((-3 * (time - ATTACK - DECAY)) / (duration - ATTACK - DECAY));
}

function levelAt(notes: readonly Note[], time: number): number {
  let level = 0;
  for (const { frequency, start, duration, gain } of notes) {
    const age = time - start;
    if (age >= 0 && age < duration) level += Math.sin(2 * Math.PI * frequency * age) * envelope(age, duration) * gain;
  }
  return level;
}

function writeHeader(file: DataView) {
  const text = (offset: number, letters: string) =>
    [...letters].forEach((letter, index) => file.setUint8(offset + index, letter.charCodeAt(0)));

  text(0, 'RIFF');
  file.setUint32(4, file.byteLength - 8, true);
  text(8, 'WAVEfmt ');
  file.setUint32(16, 16, true); // size of the format block
  file.setUint16(20, 1, true); // PCM
  file.setUint16(22, 1, true); // channels
  file.setUint32(24, SAMPLE_RATE, true);
  file.setUint32(28, SAMPLE_RATE * 2, true); // bytes per second
  file.setUint16(32, 2, true); // bytes per frame
  file.setUint16(34, 16, true); // bits per sample
  text(36, 'data');
  file.setUint32(40, file.byteLength - HEADER_BYTES, true);
}

/** The tone as a WAV file of 16-bit mono samples. `volume` is from 0 to 1. */
export function synthesise({ seconds, notes }: Tone, volume: number): Uint8Array<ArrayBuffer> {
  const samples = Math.floor(SAMPLE_RATE * seconds);
  const file = new DataView(new ArrayBuffer(HEADER_BYTES + 2 * samples));
  writeHeader(file);
  for (let sample = 0; sample < samples; sample++) {
    const level = clamp(levelAt(notes, sample / SAMPLE_RATE) * volume * 0.5, -1, 1);
    file.setInt16(HEADER_BYTES + 2 * sample, Math.floor(level * 32_767), true);
  }
  return new Uint8Array(file.buffer);
}
