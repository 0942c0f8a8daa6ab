import { once } from 'node:events';
import type { ApiErrorCode } from '../../../src/contract/errorCodes.ts';
import { failure } from '../../ground/failures.ts';

type Gate = { pieces: number; opened: PromiseWithResolvers<ApiErrorCode | undefined>; isForOneReply?: boolean };

export type ReplyGates = ReturnType<typeof createReplyGates>;

/** A reply is written at once. Tests, which must see one half written, close a gate in front of one of its pieces. */
export function createReplyGates() {
  const gates = new Map<string, Gate>();

  /** With an error code, the replies sent since the gate was closed fail with it. */
  function release(userId: string, error?: ApiErrorCode) {
    gates.get(userId)?.opened.resolve(error);
    gates.delete(userId);
  }

  return {
    release,

    /** The user's next replies wait when `pieces` pieces have gone out, and shorter ones before they end. */
    hold(userId: string, pieces: number) {
      release(userId);
      gates.set(userId, { pieces, opened: Promise.withResolvers() });
    },

    /** The user's next reply fails when `pieces` pieces have gone out. */
    failNext(userId: string, pieces: number, error: ApiErrorCode) {
      release(userId);
      const gate: Gate = { pieces, opened: Promise.withResolvers(), isForOneReply: true };
      gate.opened.resolve(error);
      gates.set(userId, gate);
    },

    /** Gives what a reply that begins now awaits before each piece. */
    forReply(userId: string, stopped: AbortSignal) {
      const gate = gates.get(userId);
      if (gate?.isForOneReply) gates.delete(userId);
      const stop = once(stopped, 'abort').then(() => undefined);
      return async (piecesSent: number) => {
        if (!gate || piecesSent < gate.pieces) return;
        const error = await Promise.race([gate.opened.promise, stop]);
        stopped.throwIfAborted();
        if (error) throw failure(500, error, 'The reply failed');
      };
    },
  };
}
