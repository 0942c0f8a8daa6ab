import { mkdirSync, readFileSync, writeFileSync } from 'node:fs';
import { join } from 'node:path';
import { DatabaseSync } from 'node:sqlite';
import { setTimeout as delay } from 'node:timers/promises';

const BUSY = 5;
/** A service that is just ending lets go by then, as in a quick restart. */
const PATIENCE_MS = 3000;

/**
 * Makes the folder, if need be, and keeps a second service off the same data, where each would undo what the other
 * does. `holder` tells that one who was first. The lock is a transaction on an empty database: the system ends it with the
 * process, however that ends.
 */
export async function holdFolder(folder: string, holder: string) {
  mkdirSync(folder, { recursive: true, mode: 0o700 });
  const note = join(folder, 'in-use.txt');
  const lock = new DatabaseSync(join(folder, 'in-use.lock'), { timeout: 0 });
  const givesUpAt = Date.now() + PATIENCE_MS;
  while (!isTaken(lock)) {
    if (Date.now() > givesUpAt) {
      lock.close();
      throw new Error(`It is running already, with the same data: ${readFileSync(note, 'utf8')}
Go on there, or stop it first. KESTOVA_DATA names another folder than ${folder}.`);
    }
    await delay(100);
  }
  writeFileSync(note, holder);
  return () => lock.close();
}

function isTaken(lock: DatabaseSync) {
  try {
    lock.exec('PRAGMA journal_mode = MEMORY; BEGIN EXCLUSIVE');
    return true;
  } catch (error) {
    if ((error as { errcode?: number }).errcode === BUSY) return false;
    throw error;
  }
}
