import { z } from 'zod';
import {
  liveServiceMessageSchema,
  NORMAL_CLOSE,
  type LiveClientMessage,
  type LiveServiceMessage,
} from '@/contract/messages/live';
import type { Socket, SocketHandlers } from '@/platform/network/socket.types';

const REDIAL_WAITS_MS = [1000, 2000, 4000];

/** Finds the address and the headers, and answers the function that opens a socket with them. */
export type Dial = () => Promise<(handlers: SocketHandlers) => Socket>;

type LineEvents = {
  onOpen: () => void;
  onMessage: (message: LiveServiceMessage) => void;
  /** The socket broke, and another will be tried. */
  onDropped: () => void;
  onEnd: (cause: 'closed' | 'lost' | 'failed') => void;
};

const envelope = z.looseObject({ type: z.string() });
const KNOWN_TYPES: string[] = liveServiceMessageSchema.options.map(({ shape }) => shape.type.value);

function readMessage(text: string) {
  const message = envelope.parse(JSON.parse(text));
  return KNOWN_TYPES.includes(message.type) ? liveServiceMessageSchema.parse(message) : undefined;
}

/** The line to the service: one socket after another, until it is closed on purpose or can't be had again. */
export function createLiveLine(dial: Dial, events: LineEvents) {
  let socket: Socket | undefined;
  let isClosed = false;
  let redials = 0;
  let redialTimer: ReturnType<typeof setTimeout> | undefined;

  const handlers: SocketHandlers = {
    onOpen() {
      if (redials > 0) console.info('[LivePodcast] WebSocket reconnected');
      events.onOpen();
    },
    onMessage(text) {
      try {
        const message = readMessage(text);
        // An open alone proves nothing: a service that drops every socket would be dialled for ever.
        if (message?.type === 'session_started') redials = 0;
        if (message) events.onMessage(message);
      } catch (error) {
        console.error('[LivePodcast] Error parsing message:', error);
      }
    },
    onError: (event) => console.warn('[LivePodcast] WebSocket error:', event),
    onClose(code) {
      socket = undefined;
      if (code === NORMAL_CLOSE) return events.onEnd('closed');
      const wait = REDIAL_WAITS_MS[redials++];
      if (wait === undefined) return events.onEnd('lost');
      redialTimer = setTimeout(() => void connect(), wait);
      events.onDropped();
    },
  };

  async function connect() {
    try {
      const open = await dial();
      if (!isClosed) socket = open(handlers);
    } catch (error) {
      if (isClosed) return;
      console.error('[LivePodcast] Connection failed:', error);
      events.onEnd('failed');
    }
  }

  function quietly(step: () => void) {
    try {
      step();
    } catch {
      // A socket that fails here is about to close, and its close decides what follows.
    }
  }

  return {
    connect,
    /** Dropped, never queued, while no socket is open. */
    send: (message: LiveClientMessage) => quietly(() => socket?.send(JSON.stringify(message))),
    close() {
      isClosed = true;
      clearTimeout(redialTimer);
      quietly(() => socket?.close());
      socket = undefined;
    },
  };
}
