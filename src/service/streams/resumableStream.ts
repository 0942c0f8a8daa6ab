import { getEventMeta } from '@orpc/client';
import type { StreamOpenedEvent } from '@/contract/models/streams';
import { isFinalStreamEvent, isStreamOpenedEvent } from '@/contract/rules/streamEvents';
import { onAppStateChange } from '@/platform/system/appState';
import { api } from '@/service/api';
import { ApiError, isRetryableFailure } from '@/service/errors';
import type { FailedAttempt } from '@/service/retries';
import { clearActiveStream, saveActiveStream } from '@/service/streams/activeStreams';
import { StreamInterruptedError } from '@/service/streams/streamErrors';

const IDLE_MS = 90_000;
const RESUME_RETRIES = { retry: 5, retryDelay: ({ attemptIndex }: FailedAttempt) => 1000 * 2 ** attemptIndex };

export type ResumableStreamOptions<Event extends object> = {
  /** Opens a new stream, as in `(signal) => api.solve.structured(question, { signal })`. */
  start: (signal: AbortSignal) => Promise<AsyncIterable<Event>>;
  /** Where the stream's id is stored until it ends; a function when only the events tell the solve's id. */
  resumeKey?: string | ((solveId: string) => string);
  /** Resumes that stream from its first event instead of starting a new one. */
  resumeStreamId?: string | null;
  onOpen?: (streamId: string) => void;
  /** Gets every event but the opened one. */
  onEvent: (event: Exclude<Event, StreamOpenedEvent>) => void;
  /** Called at most once. `wasRejected`: the service refused the request, so there is no stream and no result. */
  onError: (error: unknown, wasRejected: boolean) => void;
};

/** Reads a stream across dropped connections, silence and a sleeping phone. Answers the function that closes it. */
export function openResumableStream<Event extends object>(options: ResumableStreamOptions<Event>): () => void {
  const { start, resumeKey, onOpen, onEvent, onError } = options;
  let streamId = options.resumeStreamId || undefined;
  let storageKey = typeof resumeKey === 'string' ? resumeKey : undefined;
  let lastEventId: string | undefined;
  let attempt: AbortController | undefined;
  let idleTimer: ReturnType<typeof setTimeout> | undefined;
  let isClosed = false;

  const stopWatchingAppState = onAppStateChange((state) => {
    if (state === 'active' && streamId && !isClosed) connect();
  });
  connect();
  return close;

  function connect() {
    stopAttempt();
    attempt = new AbortController();
    armIdleTimer();
    void read(attempt.signal);
  }

  /** An attempt is the current one exactly as long as its signal hasn't aborted. */
  async function read(signal: AbortSignal) {
    const isResume = streamId !== undefined;
    try {
      for await (const event of await (streamId ? resume(streamId, signal) : start(signal))) {
        if (signal.aborted) return;
        armIdleTimer();
        receive(event);
      }
      if (signal.aborted) return;
      if (streamId && !isResume) connect();
      else fail(connectionLost());
    } catch (error) {
      if (!signal.aborted) handleConnectionError(error, isResume);
    }
  }

  async function resume(id: string, signal: AbortSignal) {
    const events = await api.streams.resume({ streamId: id }, { signal, lastEventId, context: RESUME_RETRIES });
    // A resumed stream goes on in the event forms of the call that started it.
    return events as AsyncIterable<Event>;
  }

  function receive(event: Event) {
    lastEventId = getEventMeta(event)?.id ?? lastEventId;

    if (isStreamOpenedEvent(event)) {
      streamId = event.streamId;
      remember();
      onOpen?.(streamId);
      return;
    }
    const solveId = solveIdOf(event);
    if (solveId && typeof resumeKey === 'function') {
      storageKey = resumeKey(solveId);
      remember();
    }
    if (isFinalStreamEvent(event)) {
      forget();
      close();
    }
    onEvent(event as Exclude<Event, StreamOpenedEvent>);
  }

  function handleConnectionError(error: unknown, wasResume: boolean) {
    if (!streamId) return fail(error, isRejectedRequest(error));
    if (isExpiredStream(error)) {
      forget();
      return fail(new StreamInterruptedError('Stream buffer expired'));
    }
    if (!wasResume) return connect();
    fail(isTransientFailure(error) ? connectionLost() : error);
  }

  function armIdleTimer() {
    clearTimeout(idleTimer);
    idleTimer = setTimeout(() => (streamId ? connect() : fail(connectionLost())), IDLE_MS);
  }

  function remember() {
    if (storageKey && streamId) void saveActiveStream(storageKey, streamId);
  }

  function forget() {
    if (storageKey && streamId) void clearActiveStream(storageKey, streamId);
  }

  function stopAttempt() {
    clearTimeout(idleTimer);
    attempt?.abort();
  }

  /** The stored id stays, for a screen that is opened later. */
  function close() {
    if (isClosed) return;
    isClosed = true;
    stopAttempt();
    stopWatchingAppState();
  }

  function fail(error: unknown, wasRejected = false) {
    if (isClosed) return;
    close();
    onError(error, wasRejected);
  }
}

const connectionLost = () => new StreamInterruptedError('Stream connection lost');

function solveIdOf(event: object) {
  return 'solveId' in event && typeof event.solveId === 'string' ? event.solveId : undefined;
}

function isRejectedRequest(error: unknown) {
  return error instanceof ApiError && error.status >= 400 && error.status < 500 && error.status !== 408;
}

function isExpiredStream(error: unknown) {
  return error instanceof ApiError && error.status === 404;
}

function isTransientFailure(error: unknown) {
  return isRetryableFailure(error) || (error instanceof ApiError && error.status === 408);
}
