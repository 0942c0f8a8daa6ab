import type { ApiErrorBody, ApiErrorCode } from '@/contract/errorCodes';

/** A call of `api` that was answered with a status outside 2xx. It keeps no headers, so it is safe to log. */
export class ApiError extends Error {
  override readonly name = 'ApiError';
  readonly status: number;
  readonly code: string;
  /** The answer's body: an `ApiErrorBody` when the service itself answered. */
  readonly data: unknown;

  constructor({ status, code, message, data }: { status: number; code: string; message?: string; data?: unknown }) {
    super(message || code);
    this.status = status;
    this.code = code;
    this.data = data;
  }
}

/** Nothing came back in time. */
export class TimeoutError extends Error {
  override readonly name = 'TimeoutError';

  constructor(message = 'The request timed out') {
    super(message);
  }
}

function errorCodeOf(body: unknown) {
  return typeof body === 'object' && body !== null && 'errorCode' in body ? body.errorCode : undefined;
}

export function isApiErrorResponse(body: unknown): body is ApiErrorBody {
  return typeof errorCodeOf(body) === 'string' && (body as { status?: unknown }).status === 'error';
}

/** The error that a body in the service's own form stands for; nothing for any other body. */
export function decodeApiErrorResponse(body: unknown, { status }: { status: number }) {
  if (!isApiErrorResponse(body)) return undefined;
  return new ApiError({ status, code: body.errorCode, message: body.message, data: body });
}

/** Whether the service itself refused the call. A proxy's error page is an `ApiError` too, but fails this test. */
export function isApiError(error: unknown): error is ApiError & { data: ApiErrorBody } {
  return error instanceof ApiError && isApiErrorResponse(error.data);
}

/** A code travels as an `ApiError`, or as the message of a plain error that a feature raised in its place. */
export function hasErrorCode(error: unknown, ...codes: ApiErrorCode[]) {
  if (!(error instanceof Error)) return false;
  return codes.some((code) => error.message === code || (error instanceof ApiError && error.code === code));
}

export function isNotFoundError(error: unknown) {
  return error instanceof ApiError && error.status === 404;
}

export function isPendingDeletionAnswer(status: number | undefined, body: unknown) {
  return status === 403 && errorCodeOf(body) === 'ACCOUNT_PENDING_DELETION';
}

export function isAccountPendingDeletionError(error: unknown) {
  return isApiError(error) && isPendingDeletionAnswer(error.status, error.data);
}

/** Logs a failure, except the one that the restore-account overlay answers. */
export function logApiError(error: unknown, prefix = 'API request failed:') {
  if (!isAccountPendingDeletionError(error)) console.error(prefix, error);
}

/** No answer came, or one that may be different next time. */
export function isRetryableFailure(error: unknown) {
  return !(error instanceof ApiError) || error.status === 429 || error.status >= 500;
}
