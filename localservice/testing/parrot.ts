import type { ChildProcess } from 'node:child_process';
import { subscribe } from 'node:diagnostics_channel';
import { readFileSync, writeFileSync } from 'node:fs';
import { join } from 'node:path';
import { gunzipSync } from 'node:zlib';
import { openOwnModels } from '../models/ownModels/ownModels.ts';
import { temporaryFolder } from './testServer.ts';

/** The only sentence that the parrot knows. */
export const PARROT_SAYS = 'Leaves turn light into sugar.';

/** A language model of a few KB that the real engine runs. `parrot.py` makes it. */
export const parrotFile = () => gunzipSync(readFileSync(join(import.meta.dirname, 'parrot.gguf.gz')));

/** A folder of models with nothing but that file. */
export function parrotFolder(weights = parrotFile()) {
  const folder = temporaryFolder();
  writeFileSync(join(folder, 'parrot.gguf'), weights);
  return folder;
}

/** Models of this machine's own, with that file for the language model. */
export const ownModelsWith = (weights = parrotFile()) => openOwnModels({ folder: parrotFolder(weights) }, '');

/** The processes that have been started with that file from now on. */
export function processesOf(file: string) {
  const started: ChildProcess[] = [];
  subscribe('child_process', (message) => {
    const { process } = message as { process: ChildProcess };
    process.once('spawn', () => process.spawnargs.some((each) => each.endsWith(file)) && started.push(process));
  });
  return started;
}
