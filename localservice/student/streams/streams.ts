import { randomUUID } from 'node:crypto';
import { setTimeout as delay } from 'node:timers/promises';
import { ORPCError } from '@orpc/server';
import type { FinalStreamEvent, StreamEvent, StreamOpenedEvent } from '../../../src/contract/models/streams.ts';
import { notFound } from '../../ground/failures.ts';
import { ModelFailure } from '../../models/languageModel/model.ts';
import { createEventLog, type EventLog, type Reading } from './eventLog.ts';

export type StreamJob<Event> = {
  userId: string;
  /** An event that the feature's client ignores. It keeps a slow answer from looking like a dead connection. */
  heartbeat: Event;
  /**
   * Yields the answer and saves the result. It runs to its end whoever is listening. When the user stops it,
   * `stopped` aborts and the generator is closed at its next yield, so a partial result is saved in `finally`.
   */
  work: (stopped: AbortSignal) => AsyncIterable<Event>;
  /** What the final event carries besides, whether the work ended, failed or was stopped. */
  saved?: () => object;
};

type Stream = { userId: string; log: EventLog<StreamEvent>; stop: (reason?: DOMException) => Promise<void> };

/** Why work is stopped that nobody asked to stop: it may be taken up again after a restart. */
export const SERVICE_ENDS = new DOMException('The service ends', 'AbortError');

export type Streams = ReturnType<typeof createStreams>;

/** Long answers that outlive their connection. They live in memory: after a restart, clients ask for the saved result. */
export function createStreams({ heartbeatMs = 20_000, keepMs = 10 * 60_000, stopGraceMs = 2000 } = {}) {
  const streams = new Map<string, Stream>();

  function owned(userId: string, streamId: string) {
    const stream = streams.get(streamId);
    if (stream?.userId !== userId) throw notFound('Stream', 'STREAM_NOT_FOUND');
    return stream;
  }

  return {
    /** Starts the work and answers its events, between the opened and the final one: a procedure's result. */
    start<Event extends StreamEvent>({ userId, heartbeat, work, saved }: StreamJob<Event>, connection?: AbortSignal) {
      const streamId = randomUUID();
      const stopper = new AbortController();
      const log = createEventLog<StreamOpenedEvent | Event | FinalStreamEvent>({
        event: heartbeat,
        everyMs: heartbeatMs,
      });

      function end(final: FinalStreamEvent) {
        log.append({ ...saved?.(), ...final });
        setTimeout(() => streams.delete(streamId), keepMs).unref();
      }

      async function run() {
        for await (const event of work(stopper.signal)) {
          if (stopper.signal.aborted) break;
          log.append(event);
        }
      }

      log.append({ streamId });
      const finished = run().then(
        () => end({ done: true }),
        (error: unknown) => end(isAbort(error, stopper.signal) ? { done: true } : { error: codeOf(error) }),
      );

      async function stop(reason?: DOMException) {
        if (log.hasEnded()) return;
        stopper.abort(reason);
        // The final event waits until the work has saved what it has, but not for work that doesn't listen.
        await Promise.race([finished, delay(stopGraceMs, undefined, { ref: false })]);
        if (!log.hasEnded()) end({ done: true });
      }

      streams.set(streamId, { userId, log, stop });
      return log.read({ after: 0, signal: connection });
    },

    resume: (userId: string, streamId: string, reading: Reading) => owned(userId, streamId).log.read(reading),

    stop: (userId: string, streamId: string) => owned(userId, streamId).stop(),

    /** Drops a user's buffers as if they had expired. The work goes on. */
    forget(userId: string) {
      for (const [streamId, stream] of streams) if (stream.userId === userId) streams.delete(streamId);
    },

    stopAll: () => Promise.all([...streams.values()].map(({ stop }) => stop(SERVICE_ENDS))),
  };
}

function isAbort(error: unknown, stopped: AbortSignal) {
  return stopped.aborted && error instanceof Error && error.name === 'AbortError';
}

function codeOf(error: unknown) {
  if (error instanceof ORPCError) return String(error.code);
  if (error instanceof ModelFailure) return 'AI_UNAVAILABLE';
  console.error('ERROR - A stream failed:', error);
  return 'SERVER_ERROR';
}
