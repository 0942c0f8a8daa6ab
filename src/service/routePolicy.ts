import { isContractProcedure } from '@orpc/contract';
import { apiContract } from '@/contract/apiContract';
import { ANSWER_WITHIN_MS } from '@/contract/constants';
import type { RouteMeta } from '@/contract/contractBuilder';
import { isRetryableFailure, TimeoutError } from '@/service/errors';
import { RETRY_PACE, type RetryPolicy } from '@/service/retries';

const IDEMPOTENT_METHODS = ['GET', 'HEAD', 'OPTIONS', 'PUT', 'DELETE'];

function procedureAt(path: readonly string[]) {
  const found = path.reduce<unknown>((router, name) => (router as Record<string, unknown>)?.[name], apiContract);
  return isContractProcedure(found) ? found['~orpc'] : undefined;
}

export function isIdempotentProcedure(path: readonly string[]) {
  const procedure = procedureAt(path);
  return !!procedure && IDEMPOTENT_METHODS.includes(procedure.route.method ?? 'POST');
}

/** How long a call waits for its answer to begin. */
export function answerWithinMs(path: readonly string[]) {
  return (procedureAt(path)?.meta as RouteMeta | undefined)?.answerWithinMs ?? ANSWER_WITHIN_MS;
}

export const apiRetryPolicy: RetryPolicy = {
  ...RETRY_PACE,
  // Who has waited in vain is told so, rather than kept waiting as long again.
  shouldRetry: ({ path, error }) =>
    isIdempotentProcedure(path) && isRetryableFailure(error) && !(error instanceof TimeoutError),
};
