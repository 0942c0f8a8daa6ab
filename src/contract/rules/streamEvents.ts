import type { FinalStreamEvent, StreamOpenedEvent } from '../models/streams.ts';

export function isStreamOpenedEvent(event: object): event is StreamOpenedEvent {
  return 'streamId' in event;
}

/** Tests for the field, not its value: `{ done: false }` ends a stream too. */
export function isFinalStreamEvent(event: object): event is FinalStreamEvent {
  return 'done' in event || 'error' in event;
}
