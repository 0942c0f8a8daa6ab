/*
 * Decides who may open a live socket, and hands each admitted one to `holdConversation`. An
 * upgrade passes the checks of origin, sign-in and pending deletion in that order, and the first
 * that fails is answered with plain HTTP on the raw connection. All conversations of one service
 * share the `talkers` map.
 */
import { STATUS_CODES, type IncomingMessage } from 'node:http';
import type { Duplex } from 'node:stream';
import { WebSocketServer } from 'ws';
import { MAX_LIVE_MESSAGE_BYTES } from '../../../src/contract/messages/live.ts';
import { signedInUser } from '../accounts/signedInUser.ts';
import type { Service } from '../service.ts';
import { isPendingDeletion } from '../users/deletion.ts';
import { holdConversation, type Talkers } from './conversation.ts';

/** Takes over a connection that asks to become a socket. */
export type Upgrade = (request: IncomingMessage, connection: Duplex, head: Buffer) => void;

/**
 * An upgrade comes with a bare connection and no response object, so the answer is written by
 * hand. The connection is destroyed only after the answer has been flushed.
 */
export function refuseUpgrade(connection: Duplex, status: number) {
  const answer = `HTTP/1.1 ${status} ${STATUS_CODES[status]}\r\nConnection: close\r\nContent-Length: 0\r\n\r\n`;
  connection.end(answer, () => connection.destroy());
}

/** The door to live conversations. */
export function createLiveSockets(service: Service) {
  const { db, origin } = service;
  const server = new WebSocketServer({ noServer: true, maxPayload: MAX_LIVE_MESSAGE_BYTES });
  const talkers: Talkers = new Map();

  async function admit(request: IncomingMessage, connection: Duplex, head: Buffer) {
    // No rule of the browser keeps another site from opening a socket with our cookies.
    if ((request.headers.origin ?? origin) !== origin) return refuseUpgrade(connection, 403);
    const user = await signedInUser(service, new Headers({ cookie: request.headers.cookie ?? '' }));
    if (!user) return refuseUpgrade(connection, 401);
    if (isPendingDeletion(db, user.id)) return refuseUpgrade(connection, 403);
    server.handleUpgrade(request, connection, head, (socket) => holdConversation(socket, user.id, service, talkers));
  }

  // `admit` is asynchronous and nobody awaits it, so its failures are caught here. Otherwise the
  // rejection would go unhandled and the client would wait for an answer.
  const upgrade: Upgrade = (request, connection, head) => {
    admit(request, connection, head).catch((error) => {
      console.error('ERROR - Opening a live socket failed:', error);
      refuseUpgrade(connection, 500);
    });
  };

  return {
    upgrade,
    // Closing the server only stops new sockets. Those still open are cut off one by one.
    close() {
      server.close();
      server.clients.forEach((socket) => socket.terminate());
    },
  };
}
