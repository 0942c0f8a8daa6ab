// Sound here is one channel of 16-bit samples.
export const SAMPLE_RATE = 24_000;
export const WAV_HEADER_BYTES = 44;

const LOUDNESS = 3600;
const LOUDEST_SAMPLE = 31_000;

/**
 * Shares memory with `samples` instead of copying. The offset and length keep a subarray from
 * exposing the rest of its buffer.
 */
export const bytesOf = (samples: Int16Array) => Buffer.from(samples.buffer, samples.byteOffset, samples.byteLength);

/**
 * Interpolates linearly between the two nearest samples. Past the end it reads 0, so [0, 300] from
 * rate 1 to 2 gives [0, 150, 300, 150].
 */
export function resample(samples: Int16Array, from: number, to: number) {
  const result = new Int16Array(Math.floor((samples.length * to) / from));
  for (let index = 0; index < result.length; index++) {
    const place = (index * from) / to;
    const before = Math.floor(place);
    const left = samples[before] ?? 0;
    result[index] = left + ((samples[before + 1] ?? 0) - left) * (place - before);
  }
  return result;
}

/** The voices come at different volumes. This brings them to one, short of clipping. */
export function levelled(samples: Int16Array) {
  // Gathers what the gain needs: an RMS of 1800 asks for 3600 / 1800 = 2, but a peak of 20,000
  // holds it to 1.55.
  let [energy, peak] = [0, 0];
  for (const sample of samples) {
    energy += sample * sample;
    peak = Math.max(peak, Math.abs(sample));
  }
  // Near-silence stays what it is, and doesn't become loud noise.
  const gain = Math.min(2, LOUDNESS / Math.sqrt(energy / samples.length), LOUDEST_SAMPLE / peak);
  // Silence gives infinite quotients, so the cap of 2 applies and zeros stay zeros. Empty input
  // makes the gain NaN, but nothing is multiplied.
  return samples.map((sample) => sample * gain);
}

function wavHeader(sampleCount: number, sampleRate: number) {
  const dataBytes = sampleCount * 2;
  const header = Buffer.alloc(WAV_HEADER_BYTES);
  header.write('RIFF');
  // The RIFF size leaves out its own first 8 bytes: 10 samples give 36 + 20 = 56.
  header.writeUInt32LE(WAV_HEADER_BYTES - 8 + dataBytes, 4);
  header.write('WAVEfmt ', 8);
  header.writeUInt32LE(16, 16);
  header.writeUInt16LE(1, 20);
  header.writeUInt16LE(1, 22);
  header.writeUInt32LE(sampleRate, 24);
  header.writeUInt32LE(sampleRate * 2, 28);
  header.writeUInt16LE(2, 32);
  header.writeUInt16LE(16, 34);
  header.write('data', 36);
  header.writeUInt32LE(dataBytes, 40);
  return header;
}

export const toWav = (samples: Int16Array, sampleRate: number) =>
  Buffer.concat([wavHeader(samples.length, sampleRate), bytesOf(samples)]);
