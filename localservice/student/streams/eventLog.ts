import { EventEmitter, once } from 'node:events';
import { withEventMeta } from '@orpc/server';
import { isFinalStreamEvent } from '../../../src/contract/rules/streamEvents.ts';

export type Reading = {
  /** The id of the last event that the reader already has. */
  after: number;
  /** The reader's connection. Its end stops the reading and nothing else. */
  signal?: AbortSignal;
};

export type EventLog<Event extends object> = ReturnType<typeof createEventLog<Event>>;

/** The events of one stream, numbered from 1, for any number of readers. Nothing follows a final event. */
export function createEventLog<Event extends object>(heartbeat: { event: Event; everyMs: number }) {
  const events: Event[] = [];
  const changes = new EventEmitter().setMaxListeners(0);
  let hasEnded = false;

  /** False when the wait ended without news: a heartbeat is due, or the reader has gone. */
  async function waitForEvent(connection?: AbortSignal) {
    const wait = new AbortController();
    const timer = setTimeout(() => wait.abort(), heartbeat.everyMs);
    const signal = connection ? AbortSignal.any([wait.signal, connection]) : wait.signal;
    const hasNews = await once(changes, 'event', { signal }).then(
      () => true,
      () => false,
    );
    clearTimeout(timer);
    return hasNews;
  }

  return {
    hasEnded: () => hasEnded,

    append(event: Event) {
      if (hasEnded) return;
      // A copy, since the work may go on changing what it sent.
      events.push(structuredClone(event));
      hasEnded = isFinalStreamEvent(event);
      changes.emit('event');
    },

    /** What the reader has missed, then events as they come. Heartbeats carry no id and are never replayed. */
    async *read({ after, signal }: Reading): AsyncGenerator<Event, void> {
      let position = after;
      while (!signal?.aborted) {
        const event = events[position];
        if (event) yield withEventMeta(event, { id: String(++position) });
        else if (hasEnded) return;
        else if (!(await waitForEvent(signal)) && !signal?.aborted) yield heartbeat.event;
      }
    },
  };
}
