import { createHash } from 'node:crypto';
import { createReadStream, createWriteStream, renameSync, rmSync, statfsSync, truncateSync } from 'node:fs';
import { join } from 'node:path';
import { pipeline } from 'node:stream/promises';
import { setTimeout as delay } from 'node:timers/promises';
import { statsOf } from './onDisk.ts';
import type { PublishedFile, PublishedModel } from './published.ts';
import { shownSize } from './sizes.ts';

const LONGEST_SILENCE_MS = 30_000;
/** After a break, as long as nothing more arrives. */
const PAUSES_MS = [1000, 3000, 10_000, 30_000];
/** The library lies on the same disk, and must stay able to grow. */
const LEFT_FREE_BYTES = 200e6;
const FULL_DISK = new Set(['ENOSPC', 'EDQUOT', 'EFBIG']);

/** Its message tells in plain words why a model doesn't come. */
class Refusal extends Error {}
/** It may come in a moment. */
class Pause extends Refusal {}
/** Each further try would cost the whole file again. */
export class DamagedTwice extends Refusal {}

const sizeOf = (file: string) => statsOf(file)?.size ?? 0;
/** Has the file's name only when all of it has come and was checked. */
export const partOf = (file: string) => `${file}.part`;

export const isThere = ({ name, bytes }: PublishedFile, folder: string) => sizeOf(join(folder, name)) === bytes;
export const isWhole = ({ files }: PublishedModel, folder: string) => files.every((file) => isThere(file, folder));

export const sizeOfModel = ({ files }: PublishedModel) => files.reduce((sum, { bytes }) => sum + bytes, 0);
export const arrivedBytes = ({ files }: PublishedModel, folder: string) =>
  files.reduce((sum, file) => sum + (isThere(file, folder) ? file.bytes : sizeOf(partOf(join(folder, file.name)))), 0);

/** Why so much more doesn't fit beside the library. */
export function whyNoRoom(bytes: number, folder: string) {
  // Whoever then wants to write there learns what is the matter.
  if (!statsOf(folder)) return undefined;
  const { bavail, bsize } = statfsSync(folder);
  const [free, needed] = [bavail * bsize, bytes + LEFT_FREE_BYTES];
  if (free >= needed) return undefined;
  return `The disk is too full: ${shownSize(needed)} have to be free, and ${shownSize(free)} are.`;
}

/** Adds what is missing to `part`. Whatever arrived stays, if it breaks off. */
async function receive(url: string, part: string, bytes: number, signal: AbortSignal) {
  const { host } = new URL(url);
  const begun = sizeOf(part);
  const silence = new AbortController();
  const timer = setTimeout(() => silence.abort(), LONGEST_SILENCE_MS);
  const headers = { 'Accept-Encoding': 'identity', ...(begun > 0 && { Range: `bytes=${begun}-` }) };
  try {
    const answer = await fetch(url, { headers, signal: AbortSignal.any([signal, silence.signal]) });
    const { status, body } = answer;
    if (status === 416) rmSync(part);
    if (status >= 500 || status === 429) throw new Pause(`${host} is busy (status ${status}).`);
    if (!answer.ok || !body) throw new Refusal(`${host} doesn't give the model out (status ${status}).`);
    let arrived = status === 206 ? begun : 0;
    // A network that wants a login first answers everything with a page of its own.
    const isOther = () => new Pause(`${host} sends something else than the model. Does this network want a login?`);
    const { 'content-length': length = bytes - arrived, 'content-type': type = '' } = Object.fromEntries(
      answer.headers,
    );
    if (Number(length) !== bytes - arrived || type.startsWith('text/html')) throw isOther();

    const file = createWriteStream(part, { flags: arrived > 0 ? 'a' : 'w', flush: true });
    async function* watched(chunks: AsyncIterable<Uint8Array>) {
      for await (const chunk of chunks) {
        timer.refresh();
        arrived += chunk.length;
        if (arrived > bytes) throw isOther();
        yield chunk;
      }
    }
    await pipeline(watched(body), file);
    if (arrived < bytes) throw new Error('It ended too early.');
  } finally {
    clearTimeout(timer);
  }
}

const unreachable = (url: string) => new Pause(`${new URL(url).host} can't be reached. Is this machine online?`);

/** Gives the library its room back, and keeps what it can of the rest. */
function shorten(part: string) {
  const size = sizeOf(part);
  if (size > LEFT_FREE_BYTES) truncateSync(part, size - LEFT_FREE_BYTES);
  else rmSync(part, { force: true });
}

export async function hasHash(file: string, sha256: string, signal: AbortSignal) {
  const hash = createHash('sha256');
  await pipeline(createReadStream(file), hash, { signal });
  return hash.digest('hex') === sha256;
}

type Way = {
  site: string;
  folder: string;
  signal: AbortSignal;
  /** Whoever has this is patient: however long the network is away or the disk too full, the rest comes afterwards. */
  onPause?: (reason: string) => void;
};

async function receiveRest(model: PublishedModel, { name, bytes }: PublishedFile, way: Way, atFirst: number) {
  const { site, folder, signal, onPause } = way;
  const [url, part] = [`${site}/${model.path}/${name}`, partOf(join(folder, name))];
  for (let pauses = 0; sizeOf(part) < bytes;) {
    const before = sizeOf(part);
    try {
      const noRoom = whyNoRoom(sizeOfModel(model) - arrivedBytes(model, folder), folder);
      if (noRoom) throw new Pause(noRoom);
      await receive(url, part, bytes, signal);
    } catch (error) {
      signal.throwIfAborted();
      const { code = '', syscall } = error as NodeJS.ErrnoException;
      if (FULL_DISK.has(code)) {
        shorten(part);
        throw new Refusal(`The disk was full before all of the file ${name} had arrived.`);
      }
      // Only those of the file have one.
      if (syscall || (error instanceof Refusal && !(error instanceof Pause))) throw error;
      const reason = error instanceof Pause ? error : unreachable(url);
      if (sizeOf(part) > before) pauses = 0;
      const pause = PAUSES_MS[pauses++];
      // Where nothing comes at all, whoever asked should learn it at once.
      const hasBegun = arrivedBytes(model, folder) > atFirst;
      if (!onPause && (!hasBegun || pause === undefined)) throw reason;
      onPause?.(reason.message);
      await delay(pause ?? PAUSES_MS.at(-1), undefined, { signal });
    }
  }
}

/** Fetches what the folder lacks of the model, and goes on where an earlier try ended. */
export async function fetchModel(model: PublishedModel, way: Way) {
  const atFirst = arrivedBytes(model, way.folder);
  for (const file of model.files) {
    const path = join(way.folder, file.name);
    for (let tries = 0; !isThere(file, way.folder); tries++) {
      if (tries === 2) throw new DamagedTwice(`The file ${file.name} arrived damaged twice.`);
      await receiveRest(model, file, way, atFirst);
      if (await hasHash(partOf(path), file.sha256, way.signal)) renameSync(partOf(path), path);
      else rmSync(partOf(path));
    }
  }
}
