import { startSteadyTimer } from '@/platform/system/steadyTimer';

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
