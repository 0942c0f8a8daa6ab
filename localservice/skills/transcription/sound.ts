import { createReadStream } from 'node:fs';
import { open } from 'node:fs/promises';
import { decodeChunked } from '@audio/decode';
import audioType, { skipId3 } from 'audio-type';
import { FinalFailure } from '../../ground/jobs/finalFailure.ts';
import { SPEECH_RATE } from '../../models/hearing/pieces.ts';
import { inReadingOrder } from './inReadingOrder.ts';
import { findMp3, withHolesFilled, type Hole } from './mp3Frames.ts';

type Format = Parameters<typeof decodeChunked>[1];

/**
 * The sound of a recording or a video, block by block, as one channel of 16-bit samples. What is damaged of an MP3 file is
 * silent, and other files end there.
 */
export async function* soundOf(path: string, onHole: (hole: Hole) => void = () => {}): AsyncGenerator<Int16Array> {
  await using file = await open(path);
  const beginning = new Uint8Array(4096);
  await file.read(beginning);
  const start = skipId3(beginning);
  if (start > 0) await file.read(beginning, 0, beginning.length, start);
  const told = audioType(beginning);
  // One whose beginning is damaged tells nothing.
  const mp3 = told === undefined || told === 'mp3' ? await findMp3(path) : undefined;
  const format = mp3 ? 'mp3' : told;
  if (!format) throw new FinalFailure('It holds no sound that this service can open.');

  function stored() {
    if (mp3) return withHolesFilled(path, mp3, onHole);
    return format === 'm4a' ? inReadingOrder(file, path) : createReadStream(path, { start });
  }
  let length = 0;
  let slow: ReturnType<typeof createSlowing> | undefined;
  let rate = 0;
  try {
    for await (const { channelData, sampleRate } of decodeChunked(stored(), format as Format)) {
      // Recordings of two devices may have been joined.
      if (!slow || sampleRate !== rate) slow = createSlowing((rate = sampleRate));
      const block = slow(channelData);
      length += block.length;
      if (block.length > 0) yield block;
    }
  } catch (cause) {
    if (length === 0)
      throw new FinalFailure("Its sound is damaged, or of a kind that this service can't open.", { cause });
    onHole({ from: Math.round((length * 1000) / SPEECH_RATE) });
  }
}

/** Mixes the channels, and brings them to the rate for speech: each sample is the mean of those that it stands for. */
function createSlowing(from: number) {
  // Telephones are slower. Their samples count several times.
  const times = Math.ceil(SPEECH_RATE / from);
  const ratio = (from * times) / SPEECH_RATE;
  let sum = 0;
  let weight = 0;

  return (channels: Float32Array[]) => {
    const count = (channels[0]?.length ?? 0) * times;
    const result = new Int16Array(Math.ceil((count + weight) / ratio));
    let length = 0;
    for (let index = 0; index < count; index++) {
      let sample = 0;
      for (const channel of channels) sample += channel[Math.floor(index / times)] ?? 0;
      sample /= channels.length;
      const missing = ratio - weight;
      if (missing > 1) {
        sum += sample;
        weight++;
        continue;
      }
      const mean = (sum + sample * missing) / ratio;
      result[length++] = Math.max(-1, Math.min(1, mean)) * 0x7fff;
      weight = 1 - missing;
      sum = sample * weight;
    }
    return result.subarray(0, length);
  };
}
