import { EventEmitter, once } from 'node:events';
import type { ApiErrorCode } from '../../src/contract/errorCodes.ts';
import { failure } from '../api/failures.ts';

export type ReplyGates = ReturnType<typeof createReplyGates>;

/** A reply is written at once. Tests, which must see one half written, close a gate in front of one of its pieces. */
export function createReplyGates() {
  const gates = new Map<string, number>();
  const openings = new EventEmitter().setMaxListeners(0);

  return {
    /** The user's replies wait when `pieces` pieces have gone out, and shorter ones before they end. */
    hold: (userId: string, pieces: number) => void gates.set(userId, pieces),

    /** With an error code, the waiting replies fail with it. */
    release(userId: string, error?: ApiErrorCode) {
      gates.delete(userId);
      openings.emit(userId, error);
    },

    async pass(userId: string, piecesSent: number, stopped: AbortSignal) {
      const limit = gates.get(userId);
      if (limit === undefined || piecesSent < limit) return;
      const [error] = (await once(openings, userId, { signal: stopped })) as [ApiErrorCode?];
      if (error) throw failure(500, error, 'The reply failed');
    },
  };
}
