import { randomBytes } from 'node:crypto';
import { copyFileSync, linkSync, mkdirSync, readdirSync, renameSync, rmSync } from 'node:fs';
import { open, rm, writeFile } from 'node:fs/promises';
import { join } from 'node:path';
import { failure } from '../failures.ts';

export const wrongSize = () => failure(400, 'INVALID_SIZE', 'The file does not have the size that was announced');

export type FileFolder = ReturnType<typeof openFileFolder>;

/** The bytes of stored files. Names on the disk are made here, never taken from a request. */
export function openFileFolder(folder: string) {
  const incoming = join(folder, 'incoming');
  const stored = join(folder, 'stored');
  // Whatever was still arriving when the service last stopped was never acknowledged.
  rmSync(incoming, { recursive: true, force: true });
  for (const path of [incoming, stored]) mkdirSync(path, { recursive: true });

  const pathOf = (key: string) => join(stored, key);

  return {
    pathOf,
    keys: () => readdirSync(stored),
    remove: (key: string) => rmSync(pathOf(key), { force: true }),

    /** Stored files never change, so a second name for the same bytes is as good as a copy. */
    copy(key: string, newKey: string) {
      try {
        linkSync(pathOf(key), pathOf(newKey));
      } catch {
        copyFileSync(pathOf(key), pathOf(newKey));
      }
    },

    /** Afterwards the whole file is safely on the disk, or no part of it. */
    async write(key: string, bytes: AsyncIterable<Uint8Array>, size: number) {
      const part = join(incoming, newFileKey());
      try {
        // It settles with the file closed. A stream might open it only after a failure has removed it.
        await writeFile(part, exactly(size, bytes), { flush: true });
        renameSync(part, pathOf(key));
        await flushFolder(stored);
      } finally {
        await rm(part, { force: true });
      }
    },
  };
}

/** Nobody can guess it, so it may stand in an address that needs no session. */
export function newFileKey() {
  return randomBytes(24).toString('hex');
}

async function* exactly(size: number, bytes: AsyncIterable<Uint8Array>) {
  let received = 0;
  for await (const chunk of bytes) {
    received += chunk.length;
    if (received > size) throw wrongSize();
    yield chunk;
  }
  if (received < size) throw wrongSize();
}

/** A new name survives a power cut only once its folder is flushed. Windows can't flush one, and needn't. */
async function flushFolder(path: string) {
  if (process.platform === 'win32') return;
  const handle = await open(path);
  await handle.sync().finally(() => handle.close());
}
