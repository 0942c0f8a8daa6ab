import { isContractProcedure } from '@orpc/contract';
import { apiContract } from '@/contract/apiContract';
import { isRetryableFailure } from '@/service/errors';
import { RETRY_PACE, type RetryPolicy } from '@/service/retries';

const IDEMPOTENT_METHODS = ['GET', 'HEAD', 'OPTIONS', 'PUT', 'DELETE'];

export function isIdempotentProcedure(path: readonly string[]) {
  const found = path.reduce<unknown>((router, name) => (router as Record<string, unknown>)?.[name], apiContract);
  return isContractProcedure(found) && IDEMPOTENT_METHODS.includes(found['~orpc'].route.method ?? 'POST');
}

export const apiRetryPolicy: RetryPolicy = {
  ...RETRY_PACE,
  shouldRetry: ({ path, error }) => isIdempotentProcedure(path) && isRetryableFailure(error),
};
