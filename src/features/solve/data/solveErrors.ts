import { hasErrorCode, isNotFoundError } from '@/service/errors';
import { isStreamInterruptedError } from '@/service/streams/streamErrors';

const EXPLAINED_CODES = ['IMAGE_UNPROCESSABLE', 'RATE_LIMIT_EXCEEDED'] as const;

function messageOf(failure: unknown) {
  const message = typeof failure === 'object' && failure && 'message' in failure ? failure.message : failure;
  return typeof message === 'string' ? message : '';
}

/** An interruption stays what it is, since the answer may have been saved. A code worth explaining becomes the message. */
export function toSolveStreamError(failure: unknown, fallback: string): Error {
  if (isStreamInterruptedError(failure)) return failure;
  const code = EXPLAINED_CODES.find((each) => hasErrorCode(failure, each));
  return new Error(code ?? (messageOf(failure) || fallback));
}

export function isSolveGone(error: unknown) {
  return isNotFoundError(error) || hasErrorCode(error, 'SOLVE_NOT_FOUND');
}
