import { startSteadyTimer } from '@/platform/system/steadyTimer';
import { TimeoutError } from '@/service/errors';

/** Waits `ms`, or less when the signal aborts, also while the app is behind. Never fails. */
export function pause(ms: number, signal?: AbortSignal) {
  return new Promise<void>((resolve) => {
    if (signal?.aborted) return resolve();
    const stopTimer = startSteadyTimer(end, ms);
    signal?.addEventListener('abort', end);

    function end() {
      stopTimer();
      signal?.removeEventListener('abort', end);
      resolve();
    }
  });
}

/** Fails when the work has no outcome within `ms`. To end the work itself is up to the caller. */
export async function withinTime<Result>(ms: number, work: Promise<Result>, message?: string): Promise<Result> {
  const settled = new AbortController();
  const timeOut = pause(ms, settled.signal).then(() => {
    throw new TimeoutError(message);
  });
  return Promise.race([work, timeOut]).finally(() => settled.abort());
}
