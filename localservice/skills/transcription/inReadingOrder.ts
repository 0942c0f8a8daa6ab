import { createReadStream } from 'node:fs';
import type { FileHandle } from 'node:fs/promises';

type Box = { type: string; start: number; size: number; headerSize: number };

const INDEX_PATH = ['trak', 'mdia', 'minf', 'stbl'];
/** An index takes some megabytes for hours of film. More is no index that anybody needs. */
const LARGEST_INDEX = 128 * 1024 * 1024;

/**
 * The bytes of an MP4 or QuickTime file. Phones write its index behind the sound that it belongs to: here it comes first,
 * so that nothing has to be kept until it arrives.
 */
export async function* inReadingOrder(file: FileHandle, path: string): AsyncGenerator<Uint8Array> {
  const { size: end } = await file.stat();
  const boxes: Box[] = [];
  for (let start = 0; start + 8 <= end; start += boxes.at(-1)!.size) {
    const header = Buffer.alloc(16);
    await file.read(header, 0, 16, start);
    boxes.push(boxAt(header, 0, start, end));
  }

  const sound = boxes.findIndex(({ type }) => type === 'mdat');
  const index = boxes.findIndex(({ type }) => type === 'moov');
  const box = boxes[index];
  if (!box || sound < 0 || sound > index || box.size > LARGEST_INDEX) {
    yield* createReadStream(path);
    return;
  }

  const bytes = Buffer.alloc(box.size);
  await file.read(bytes, 0, box.size, box.start);
  moveOffsets(bytes, box.headerSize, box.size, { before: box.start, by: box.size });
  const soundStart = boxes[sound]!.start;
  if (soundStart > 0) yield* createReadStream(path, { end: soundStart - 1 });
  yield bytes;
  yield* createReadStream(path, { start: soundStart, end: box.start - 1 });
  if (box.start + box.size < end) yield* createReadStream(path, { start: box.start + box.size });
}

function boxAt(bytes: Buffer, at: number, start: number, end: number): Box {
  const short = bytes.readUInt32BE(at);
  const isLong = short === 1;
  const declared = isLong ? Number(bytes.readBigUInt64BE(at + 8)) : short;
  const headerSize = isLong ? 16 : 8;
  // A size of 0 means "to the end". A file that was cut short declares more than there is.
  const size = declared < headerSize ? end - start : Math.min(declared, end - start);
  return { type: bytes.toString('latin1', at + 4, at + 8), start, size, headerSize };
}

/** The index names places in the file. Those that it has jumped over lie further back now. */
function moveOffsets(bytes: Buffer, from: number, to: number, move: { before: number; by: number }) {
  for (let at = from; at + 16 <= to;) {
    const { type, size, headerSize } = boxAt(bytes, at, at, to);
    const [first, end] = [at + headerSize + 8, at + size];
    if (INDEX_PATH.includes(type)) moveOffsets(bytes, at + headerSize, end, move);
    for (let place = first; type === 'stco' && place + 4 <= end; place += 4) {
      const offset = bytes.readUInt32BE(place);
      if (offset < move.before) bytes.writeUInt32BE(offset + move.by, place);
    }
    for (let place = first; type === 'co64' && place + 8 <= end; place += 8) {
      const offset = bytes.readBigUInt64BE(place);
      if (offset < move.before) bytes.writeBigUInt64BE(offset + BigInt(move.by), place);
    }
    at = end;
  }
}
