import { createMp3Encoder } from 'wasm-media-encoders';
import { SAMPLE_RATE } from '../../ground/sound/pcm.ts';

/** Enough for a voice. A constant rate lets players leap to a place without reading the whole file. */
const KILOBITS = 48;
/** What the encoder is given at once. */
const PIECE = 1 << 16;

/** Compresses one channel of speech to a seventh of its size, and frees what it has taken. */
export async function toMp3(sounds: AsyncIterable<Int16Array>): Promise<Uint8Array> {
  const encoder = await createMp3Encoder();
  encoder.configure({ sampleRate: SAMPLE_RATE, channels: 1, bitrate: KILOBITS });
  const parts: Uint8Array[] = [];
  for await (const sound of sounds) {
    for (let start = 0; start < sound.length; start += PIECE) {
      const samples = Float32Array.from(sound.subarray(start, start + PIECE), (sample) => sample / 0x8000);
      // The encoder writes its next answer to the same place.
      parts.push(encoder.encode([samples]).slice());
    }
  }
  return Buffer.concat([...parts, encoder.finalize()]);
}
