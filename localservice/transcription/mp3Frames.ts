import { skipId3 } from 'audio-type';

/** Where a recording is damaged, in its milliseconds. Without an end it is damaged from there on. */
export type Hole = { from: number; to?: number };

const clock = (ms: number) => `${Math.floor(ms / 60_000)}:${String(Math.floor(ms / 1000) % 60).padStart(2, '0')}`;

/** For whoever wonders why something is missing. */
export const gapIn = ({ from, to }: Hole) =>
  to === undefined
    ? `Its sound is damaged, and was heard only up to ${clock(from)}.`
    : `Its sound is damaged from ${clock(from)} to ${clock(to)}.`;

type Frame = { size: number; samples: number; rate: number; header: Buffer };

const KBPS = {
  first: [0, 32, 40, 48, 56, 64, 80, 96, 112, 128, 160, 192, 224, 256, 320],
  later: [0, 8, 16, 24, 32, 40, 48, 56, 64, 80, 96, 112, 128, 144, 160],
};
const RATES = [44_100, 48_000, 32_000];
/** By the two bits that tell the version of the format. */
const SLOWER = [4, 0, 2, 1];
const THIRD_LAYER = 1;
const HEADER_BYTES = 4;
const LONGEST_FRAME = 1441;
/** In seconds. Nobody misses less. */
const SHORTEST_WORD = 0.2;

function frameAt(bytes: Buffer, at: number): Frame | undefined {
  if (at + HEADER_BYTES > bytes.length) return undefined;
  const signs = bytes.readUInt32BE(at);
  const slower = SLOWER[(signs >>> 19) & 3]!;
  const kbps = KBPS[slower === 1 ? 'first' : 'later'][(signs >>> 12) & 15];
  const rate = (RATES[(signs >>> 10) & 3] ?? 0) / slower;
  if (signs >>> 21 !== 0x7ff || ((signs >>> 17) & 3) !== THIRD_LAYER || !slower || !kbps || !rate) return undefined;
  const samples = slower === 1 ? 1152 : 576;
  const size = Math.floor((samples * 125 * kbps) / rate) + ((signs >>> 9) & 1);
  return { size, samples, rate, header: bytes.subarray(at, at + HEADER_BYTES) };
}

/** As long as that one. Its header is kept, but for the sign that a checksum follows. */
function silenceLike({ size, header }: Frame) {
  const frame = Buffer.alloc(size);
  header.copy(frame);
  frame[1]! |= 1;
  return frame;
}

/**
 * The bytes of an MP3 file, with silence in place of what is damaged: its decoder leaves that out, and all that follows would
 * come too early.
 */
export async function* withHolesFilled(chunks: AsyncIterable<Buffer>, onHole: (hole: Hole) => void) {
  let rest = Buffer.alloc(0);
  let last: Frame | undefined;
  let [toSkip, lost, read, seconds] = [0, 0, 0, 0];

  function silence() {
    const count = last ? Math.round((lost * seconds * last.rate) / (read * last.samples)) : 0;
    lost = 0;
    if (!last || count === 0) return [];
    const from = seconds;
    seconds += (count * last.samples) / last.rate;
    if (seconds - from >= SHORTEST_WORD) onHole({ from: Math.round(from * 1000), to: Math.round(seconds * 1000) });
    return Array<Buffer>(count).fill(silenceLike(last));
  }

  for await (const chunk of chunks) {
    const bytes = Buffer.concat([rest, chunk]);
    const whole: Buffer[] = [];
    let at = toSkip;
    while (at + LONGEST_FRAME + HEADER_BYTES <= bytes.length) {
      const frame = frameAt(bytes, at);
      // Any bytes may look like one, but not like two in a row.
      if (frame && frameAt(bytes, at + frame.size)) {
        whole.push(...silence(), bytes.subarray(at, at + frame.size));
        last = frame;
        read += frame.size;
        seconds += frame.samples / frame.rate;
        at += frame.size;
      } else {
        // Files that were joined have one in their midst.
        const tag = skipId3(bytes.subarray(at));
        if (tag === 0) lost++;
        at += tag || 1;
      }
    }
    toSkip = Math.max(0, at - bytes.length);
    rest = bytes.subarray(at);
    if (whole.length > 0) yield Buffer.concat(whole);
    if (last) continue;
    // It is of an older kind, whose frames aren't known here.
    [rest, lost] = [Buffer.alloc(0), 0];
    yield bytes;
  }
  yield rest;
}
