import { pause } from '@/service/pause';

export type RecoveryCheck<Result> = { state: 'complete'; result: Result } | { state: 'failed' } | { state: 'pending' };

type PollOptions = { signal: AbortSignal; intervalMs?: number; timeoutMs?: number; maxConsecutiveErrors?: number };

/** Asks for the saved result of a lost stream until it is there. Never fails: every other end answers null. */
export async function pollUntilRecovered<Result>(
  check: () => Promise<RecoveryCheck<Result>>,
  { signal, intervalMs = 2000, timeoutMs = 90_000, maxConsecutiveErrors = 3 }: PollOptions,
): Promise<Result | null> {
  const deadline = Date.now() + timeoutMs;
  let errors = 0;

  while (!signal.aborted && Date.now() < deadline) {
    try {
      const outcome = await check();
      if (outcome.state === 'complete') return outcome.result;
      if (outcome.state === 'failed') return null;
      errors = 0;
    } catch (error) {
      if (++errors >= maxConsecutiveErrors) {
        console.error('ERROR - Giving up stream recovery after repeated failures:', error);
        return null;
      }
    }
    await pause(intervalMs, signal);
  }
  return null;
}
