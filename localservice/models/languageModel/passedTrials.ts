import { readFileSync, writeFileSync } from 'node:fs';
import { z } from 'zod';

export type PassedTrials = { has: (trial: string) => boolean; add: (trial: string) => void };

/** Remembers in a file what a model has shown that it can do, so that nobody waits for it again after a restart. */
export function passedTrialsIn(file: string): PassedTrials {
  const passed = new Set(read(file));
  return {
    has: (trial) => passed.has(trial),
    add(trial) {
      passed.add(trial);
      try {
        writeFileSync(file, JSON.stringify([...passed]));
      } catch {
        // It is only tried once more.
      }
    },
  };
}

function read(file: string) {
  try {
    return z.array(z.string()).parse(JSON.parse(readFileSync(file, 'utf8')));
  } catch {
    return [];
  }
}
