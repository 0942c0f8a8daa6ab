import { ApiError } from '@/service/errors';

export const NO_INTERNET_ERROR_CODE = 'NO_INTERNET';

/** Every upload failure that looks like a missing connection, so that screens can show one offline message. */
export class NetworkError extends Error {
  override readonly name = 'NetworkError';
  readonly code = NO_INTERNET_ERROR_CODE;

  constructor(message = 'No internet connection') {
    super(message);
  }
}

export class FileTooLargeError extends Error {}

export function isNetworkError(value: unknown): value is NetworkError {
  return typeof value === 'object' && value !== null && 'code' in value && value.code === NO_INTERNET_ERROR_CODE;
}

const NETWORK_WORDS =
  /network|offline|connection|timed out|timeout|unreachable|hostname|dns|ssl|failed to connect|end of stream|broken pipe/i;
/** How `fetch` says that no answer came: in Chrome, in Safari and on a phone. */
const FETCH_FAILURE = /^(Failed to fetch|Load failed|fetch failed)/;

function looksLikeNetworkError(error: unknown) {
  // An answer came, even if it says "Gateway Timeout".
  if (error instanceof ApiError) return false;
  const text = error instanceof Error ? error.message : String(error);
  return NETWORK_WORDS.test(text) || FETCH_FAILURE.test(text);
}

export function toError(failure: unknown, fallback: string) {
  return failure instanceof Error ? failure : new Error(fallback);
}

/** Goes by the failure alone: what the system thinks of the connection is wrong wherever a school blocks its probe. */
export function toUploadError(failure: unknown, fallback: string) {
  if (isNetworkError(failure)) return failure;
  return looksLikeNetworkError(failure) ? new NetworkError() : toError(failure, fallback);
}
