import { setTimeout as delay } from 'node:timers/promises';
import type { OwnModels } from './ownModels.ts';

type ComingByItself = Parameters<OwnModels['arrivalOf']>[0];

/** The model's folder, if it is there within so many milliseconds. Asking makes it come. */
export const folderWithin = (ownModels: OwnModels, kind: ComingByItself, ms: number) =>
  Promise.race([
    ownModels.arrivalOf(kind, new AbortController().signal).catch(() => undefined),
    delay(ms, undefined, { ref: false }),
  ]);
