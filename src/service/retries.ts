import { pause } from '@/service/pause';

/** A failed attempt of a call. `attemptIndex` counts from 0. */
export type FailedAttempt = { path: readonly string[]; error: unknown; attemptIndex: number };

export type RetryPolicy = {
  /** The most retries that a call may make. */
  retry: number;
  shouldRetry: (attempt: FailedAttempt) => boolean;
  retryDelay: (attempt: FailedAttempt) => number;
};

/** What one call may set differently from `apiRetryPolicy`. */
export type CallContext = Partial<Pick<RetryPolicy, 'retry' | 'retryDelay'>>;

export type Call = { path: readonly string[]; context: CallContext; signal?: AbortSignal };

export const RETRY_PACE: Required<CallContext> = {
  retry: 2,
  retryDelay: ({ attemptIndex }) => 2 ** (attemptIndex + 1) * 100 * (1 + Math.random() * 0.2),
};

/** Runs one step of a call, and again for as long as the policy and the call's own context allow. */
export async function withRetries<Result>(
  step: () => Promise<Result>,
  { path, context, signal }: Call,
  policy: RetryPolicy,
) {
  const { retry = policy.retry, retryDelay = policy.retryDelay } = context;

  for (let attemptIndex = 0; ; attemptIndex++) {
    try {
      return await step();
    } catch (error) {
      const attempt = { path, error, attemptIndex };
      if (signal?.aborted || attemptIndex >= retry || !policy.shouldRetry(attempt)) throw error;
      await pause(retryDelay(attempt), signal);
    }
  }
}
