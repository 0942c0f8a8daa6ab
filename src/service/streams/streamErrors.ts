/** A stream was lost before its final event. The service may have saved its result all the same. */
export class StreamInterruptedError extends Error {
  override readonly name = 'StreamInterruptedError';

  constructor(message = 'Stream interrupted') {
    super(message);
  }
}

export function isStreamInterruptedError(error: unknown): error is StreamInterruptedError {
  return error instanceof StreamInterruptedError;
}
