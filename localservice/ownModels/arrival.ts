import { createHash } from 'node:crypto';
import { createReadStream, createWriteStream, renameSync, rmSync, statfsSync, statSync } from 'node:fs';
import { join } from 'node:path';
import { pipeline } from 'node:stream/promises';
import { setTimeout as delay } from 'node:timers/promises';
import type { PublishedFile, PublishedModel } from './published.ts';

const MB = 1e6;
const LONGEST_SILENCE_MS = 30_000;
/** After a break, as long as nothing more arrives. */
const PAUSES_MS = [1000, 3000, 10_000, 30_000];
/** The library lies on the same disk, and must stay able to grow. */
const LEFT_FREE_BYTES = 200 * MB;
const FULL_DISK = new Set(['ENOSPC', 'EDQUOT', 'EFBIG']);

export const inMegabytes = (bytes: number) => `${Math.ceil(bytes / MB)} MB`;

/** Its message tells in plain words why a model doesn't come. */
class Refusal extends Error {}
/** The site may serve again in a moment. */
class Busy extends Refusal {}

const sizeOf = (file: string) => statSync(file, { throwIfNoEntry: false })?.size ?? 0;
/** Has the file's name only when all of it has come and was checked. */
const partOf = (file: string) => `${file}.part`;

export const sizeOfModel = ({ files }: PublishedModel) => files.reduce((sum, { bytes }) => sum + bytes, 0);
export const arrivedBytes = ({ files }: PublishedModel, folder: string) =>
  files.reduce((sum, { name }) => sum + (sizeOf(join(folder, name)) || sizeOf(partOf(join(folder, name)))), 0);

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
    if (status >= 500 || status === 429) throw new Busy(`${host} is busy (status ${status}). Try again later.`);
    if (!answer.ok || !body) throw new Refusal(`${host} doesn't give the model out (status ${status}).`);
    let arrived = status === 206 ? begun : 0;
    // A network that wants a login first answers everything with a page of its own.
    const isOther = () => new Refusal(`${host} sends something else than the model. Does this network want a login?`);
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

const unreachable = (url: string) =>
  new Refusal(`${new URL(url).host} can't be reached. Check this machine's connection, then try again.`);

async function hashOf(file: string) {
  const hash = createHash('sha256');
  await pipeline(createReadStream(file), hash);
  return hash.digest('hex');
}

type Way = { address: string; folder: string; hasBegun: () => boolean; signal: AbortSignal };

async function fetchFile({ name, bytes, sha256 }: PublishedFile, { address, folder, hasBegun, signal }: Way) {
  const [url, part] = [`${address}/${name}`, partOf(join(folder, name))];
  for (let pauses = 0; sizeOf(part) < bytes;) {
    const before = sizeOf(part);
    try {
      await receive(url, part, bytes, signal);
    } catch (error) {
      signal.throwIfAborted();
      const { code = '', syscall } = error as NodeJS.ErrnoException;
      if (FULL_DISK.has(code)) {
        rmSync(part, { force: true });
        throw new Refusal(`The disk is full: the file ${name} needs ${inMegabytes(bytes)}.`);
      }
      // Only those of the file have one.
      if (syscall || (error instanceof Refusal && !(error instanceof Busy))) throw error;
      if (sizeOf(part) > before) pauses = 0;
      const pause = PAUSES_MS[pauses++];
      // Where nothing comes at all, whoever asked should learn it at once.
      if (!hasBegun() || pause === undefined) throw error instanceof Busy ? error : unreachable(url);
      await delay(pause, undefined, { signal });
    }
  }
  if ((await hashOf(part)) !== sha256) {
    rmSync(part);
    throw new Refusal(`The file ${name} arrived damaged. The next try fetches it anew.`);
  }
  renameSync(part, join(folder, name));
}

/** Fetches what the folder lacks of the model, and goes on where an earlier try ended. */
export async function fetchModel(site: string, model: PublishedModel, folder: string, signal: AbortSignal) {
  const atFirst = arrivedBytes(model, folder);
  const missing = sizeOfModel(model) - atFirst;
  const { bavail, bsize } = statfsSync(folder);
  if (bavail * bsize < missing + LEFT_FREE_BYTES)
    throw new Refusal(`The disk is too full: ${inMegabytes(missing + LEFT_FREE_BYTES)} have to be free.`);
  const hasBegun = () => arrivedBytes(model, folder) > atFirst;
  const way = { address: `${site}/${model.path}`, folder, hasBegun, signal };
  for (const file of model.files) if (!sizeOf(join(folder, file.name))) await fetchFile(file, way);
}
