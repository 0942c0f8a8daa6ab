import { readFileSync, rmSync, writeFileSync } from 'node:fs';

type Standing = 'wanted' | 'declined' | 'damaged';

/** What lasts over a restart, in a file of its own. */
export function openStanding(file: string) {
  let standing: Standing | undefined;
  try {
    standing = readFileSync(file, 'utf8') as Standing;
  } catch {
    // Nobody has said anything yet.
  }
  return {
    get: () => standing,
    set(next: Standing | undefined) {
      standing = next;
      try {
        if (next) writeFileSync(file, next);
        else rmSync(file, { force: true });
      } catch {
        // The disk is full. Then it lasts as long as the service.
      }
    },
  };
}
