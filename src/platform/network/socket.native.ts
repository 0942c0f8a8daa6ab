import type { OpenSocket } from '@/platform/network/socket.types';
import { textSocket } from '@/platform/network/textSocket';

/** The phone's socket takes a third argument, which the browser's types don't know. */
type PhoneSocket = new (url: string, protocols: undefined, options: { headers: Record<string, string> }) => WebSocket;

export const openSocket: OpenSocket = (url, headers, handlers) =>
  textSocket(new (WebSocket as unknown as PhoneSocket)(url, undefined, { headers }), handlers);
