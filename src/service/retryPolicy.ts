import { isContractProcedure } from '@orpc/contract';
import { apiContract } from '@/contract/apiContract';
import { isRetryableFailure } from '@/service/errors';

/** A failed attempt of a call. `attemptIndex` counts from 0. */
export type FailedAttempt = { path: readonly string[]; error: unknown; attemptIndex: number };

export type RetryPolicy = {
  /** The most retries that a call may make. */
  retry: number;
  shouldRetry: (attempt: FailedAttempt) => boolean;
  retryDelay: (attempt: FailedAttempt) => number;
};

const IDEMPOTENT_METHODS = ['GET', 'HEAD', 'OPTIONS', 'PUT', 'DELETE'];

export function isIdempotentProcedure(path: readonly string[]) {
  const found = path.reduce<unknown>((router, name) => (router as Record<string, unknown>)?.[name], apiContract);
  return isContractProcedure(found) && IDEMPOTENT_METHODS.includes(found['~orpc'].route.method ?? 'POST');
}

export const apiRetryPolicy: RetryPolicy = {
  retry: 2,
  shouldRetry: ({ path, error }) => isIdempotentProcedure(path) && isRetryableFailure(error),
  retryDelay: ({ attemptIndex }) => 2 ** (attemptIndex + 1) * 100 * (1 + Math.random() * 0.2),
};
