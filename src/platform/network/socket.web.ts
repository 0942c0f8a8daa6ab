import type { OpenSocket } from '@/platform/network/socket.types';
import { textSocket } from '@/platform/network/textSocket';

/** A page can't set a socket's headers. The browser adds the cookie of its own origin, and its own language. */
export const openSocket: OpenSocket = (url, _headers, handlers) => textSocket(new WebSocket(url), handlers);
