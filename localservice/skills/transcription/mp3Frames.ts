import { createReadStream } from 'node:fs';
import { open } from 'node:fs/promises';

/** Where a recording is damaged, in its milliseconds. Without an end it is damaged from there on. */
export type Hole = { from: number; to?: number };

const clock = (ms: number) => `${Math.floor(ms / 60_000)}:${String(Math.floor(ms / 1000) % 60).padStart(2, '0')}`;

/** For whoever wonders why something is missing. */
export const gapIn = ({ from, to }: Hole) =>
  to === undefined
    ? `Its sound is damaged, and was heard only up to ${clock(from)}.`
    : `Its sound is damaged from ${clock(from)} to ${clock(to)}.`;

type Frame = { signs: number; size: number; seconds: number };
/** Frames without a break between them. `start` and `end` are places in the file. */
type Stretch = { frame: Frame; start: number; end: number; frames: number };
type Mp3 = { stretches: Stretch[]; size: number };

const KBPS = {
  first: [0, 32, 40, 48, 56, 64, 80, 96, 112, 128, 160, 192, 224, 256, 320],
  later: [0, 8, 16, 24, 32, 40, 48, 56, 64, 80, 96, 112, 128, 144, 160],
};
const RATES = [44_100, 48_000, 32_000];
/** By the two bits that tell the version of the format. */
const SLOWER = [4, 0, 2, 1];
const THIRD_LAYER = 1;
/** The signs that all frames of a recording share: the version, the layer and the rate. */
const SHARED_SIGNS = 0xfffe0c00;
const NO_CHECKSUM = 0x10000;
const HEADER_BYTES = 4;
const LOOK_AHEAD = 2 * 1441 + HEADER_BYTES;
const READ_AT_ONCE = 1 << 20;

/** What tells of the sound begins like this. Some programs write down a wrong length for it, so nobody asks for that. */
const TAG = /^(ID3|TAG|APETAGEX|LYRICSBEGIN)/;
/** Many files begin with a frame that holds no sound, but says how many follow. */
const COUNT = /Xing|Info/;
/** Long enough for either. */
const BEGINNING = 64;
/** In seconds. Nobody misses less. */
const SHORTEST_WORD = 0.2;
/** Some programs fill the last block of a file. */
const SHORTEST_END = 1;
const SILENT_FRAMES_AT_ONCE = 100;

function frameAt(bytes: Buffer, at: number): Frame | undefined {
  const signs = bytes.readUInt32BE(at);
  const slower = SLOWER[(signs >>> 19) & 3]!;
  const kbps = KBPS[slower === 1 ? 'first' : 'later'][(signs >>> 12) & 15];
  const rate = (RATES[(signs >>> 10) & 3] ?? 0) / slower;
  if (signs >>> 21 !== 0x7ff || ((signs >>> 17) & 3) !== THIRD_LAYER || !slower || !kbps || !rate) return undefined;
  const samples = slower === 1 ? 1152 : 576;
  return { signs, size: Math.floor((samples * 125 * kbps) / rate) + ((signs >>> 9) & 1), seconds: samples / rate };
}

const areAlike = (one: Frame, other?: Frame) => !!other && ((one.signs ^ other.signs) & SHARED_SIGNS) === 0;

/** Any bytes may look like a frame, but not like three in a row. */
function isFirst(frame: Frame, bytes: Buffer, at: number) {
  const second = frameAt(bytes, at + frame.size);
  return !!second && areAlike(frame, second) && areAlike(frame, frameAt(bytes, at + frame.size + second.size));
}

async function* withRoomBehind(path: string): AsyncGenerator<Buffer> {
  yield* createReadStream(path, { highWaterMark: READ_AT_ONCE }) as AsyncIterable<Buffer>;
  yield Buffer.alloc(LOOK_AHEAD);
}

/** Where the frames of an MP3 file lie, whatever stands before, between and behind them. */
export async function findMp3(path: string): Promise<Mp3 | undefined> {
  const stretches: Stretch[] = [];
  let current: Stretch | undefined;
  let [rest, place] = [Buffer.alloc(0), 0];
  for await (const piece of withRoomBehind(path)) {
    const bytes = Buffer.concat([rest, piece]);
    let at = 0;
    while (at + LOOK_AHEAD <= bytes.length) {
      const frame = frameAt(bytes, at);
      if (frame && current && areAlike(frame, current.frame)) {
        at += frame.size;
        current.end = place + at;
        current.frames++;
      } else if (frame && isFirst(frame, bytes, at)) {
        current = { frame, start: place + at, end: place + at, frames: 0 };
        stretches.push(current);
      } else {
        current = undefined;
        const next = bytes.indexOf(0xff, at + 1);
        at = next < 0 ? bytes.length : next;
      }
    }
    rest = bytes.subarray(at);
    place += at;
  }
  return stretches.length > 0 ? { stretches, size: place + rest.length - LOOK_AHEAD } : undefined;
}

const sum = (numbers: number[]) => numbers.reduce((total, each) => total + each, 0);

/** How many seconds are lost before each stretch, and whether the end is lost, too. */
async function lossesOf(path: string, { stretches, size }: Mp3) {
  await using file = await open(path);
  const bytesAt = async (place: number) => (await file.read(Buffer.alloc(BEGINNING), 0, BEGINNING, place)).buffer;

  const lost: number[] = [];
  let from = 0;
  for (const { start, end } of [...stretches, { start: size, end: size }]) {
    lost.push(start === from || TAG.test((await bytesAt(from)).toString('latin1')) ? 0 : start - from);
    from = end;
  }
  /** If the last frame is cut off: less than nothing, or than a header. */
  const behind = lost.pop()!;

  const { frame, start } = stretches[0]!;
  const beginning = await bytesAt(start);
  const place = beginning.toString('latin1').search(COUNT);
  if (place > 0) lost[0] = 0;
  const heard = sum(stretches.map((each) => each.frames * each.frame.seconds));
  const missing = place > 0 ? beginning.readUInt32BE(place + 8) * frame.seconds - heard : -Infinity;
  // Recordings that were joined hold more than the first of them says.
  const isCounted = missing > -SHORTEST_WORD;

  const bytesBetween = sum(lost);
  const secondsInByte =
    isCounted && behind === 0 && bytesBetween > 0
      ? Math.max(0, missing) / bytesBetween
      : heard / sum(stretches.map((each) => each.end - each.start));
  const lostBehind = isCounted ? missing - bytesBetween * secondsInByte : behind * secondsInByte;
  return {
    before: lost.map((bytes) => bytes * secondsInByte),
    // One that ends with a whole frame may have been shortened on purpose.
    isEndLost: behind !== 0 && (lostBehind >= SHORTEST_END || (behind < HEADER_BYTES && !isCounted)),
  };
}

/** Frames as long as that one. Its header is kept, but for the sign that a checksum follows. */
function* silenceLike({ signs, size }: Frame, count: number) {
  const frame = Buffer.alloc(size);
  frame.writeUInt32BE((signs | NO_CHECKSUM) >>> 0);
  for (let left = count; left > 0; left -= SILENT_FRAMES_AT_ONCE)
    yield Buffer.concat(Array<Buffer>(Math.min(left, SILENT_FRAMES_AT_ONCE)).fill(frame));
}

/**
 * The frames of an MP3 file, with silence in place of what is damaged: its decoder leaves that out, and all that follows would
 * come too early.
 */
export async function* withHolesFilled(path: string, mp3: Mp3, onHole: (hole: Hole) => void): AsyncGenerator<Buffer> {
  const { before, isEndLost } = await lossesOf(path, mp3);
  let [seconds, owed] = [0, 0];
  const now = () => Math.round(seconds * 1000);
  for (const [index, { frame, start, end, frames }] of mp3.stretches.entries()) {
    owed += before[index]!;
    const count = Math.round(owed / frame.seconds);
    const silent = count * frame.seconds;
    const from = now();
    seconds += silent;
    owed -= silent;
    if (silent >= SHORTEST_WORD) onHole({ from, to: now() });
    yield* silenceLike(frame, count);
    yield* createReadStream(path, { start, end: end - 1 }) as AsyncIterable<Buffer>;
    seconds += frames * frame.seconds;
  }
  if (isEndLost) onHole({ from: now() });
}
