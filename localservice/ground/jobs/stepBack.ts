import { constants, getPriority, setPriority } from 'node:os';

const BACK = constants.priority.PRIORITY_BELOW_NORMAL;

/** Lets other programs go before a process, if they don't already. Threads that it starts from then on do the same. */
export function stepBack(process = 0) {
  try {
    if (getPriority(process) < BACK) setPriority(process, BACK);
  } catch {
    // It has ended, or nobody may change it. Its work is done all the same.
  }
}
