// A link may lead to itself, and a disk may be gone. What can't be looked at isn't there, and ends nothing.
import { existsSync, mkdirSync, readdirSync, statSync } from 'node:fs';
import { join } from 'node:path';

export function statsOf(path: string) {
  try {
    return statSync(path);
  } catch {
    return undefined;
  }
}

/** The names of all that a folder holds, but for links that lead nowhere. */
export function namesIn(folder: string) {
  try {
    return readdirSync(folder).filter((name) => existsSync(join(folder, name)));
  } catch {
    return [];
  }
}

export function makeFolder(folder: string) {
  try {
    mkdirSync(folder, { recursive: true });
  } catch (cause) {
    throw new Error(`The folder ${folder} can't be made. Is its disk there, and not full?`, { cause });
  }
}
