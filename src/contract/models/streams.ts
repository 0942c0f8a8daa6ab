/** The first event of a resumable stream. */
export type StreamOpenedEvent = { streamId: string };

/** Final by having the field, whatever its value. */
export type StreamDoneEvent = { done: boolean };
export type StreamErrorEvent = { error: string };
export type FinalStreamEvent = StreamDoneEvent | StreamErrorEvent;

/** A piece of a reply. An empty one only keeps the connection alive. */
export type StreamTextEvent = { content: string };
export type StreamHeartbeatEvent = { type: 'heartbeat' };

/** A resumed stream goes on in the event forms of the procedure that opened it. */
export type StreamEvent = Record<string, unknown>;
