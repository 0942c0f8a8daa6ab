type Place = { askedAt: number; begin: () => void };

export type Turn = {
  /** Resolves when it is one's turn. It may be asked for and left before. */
  begun: Promise<void>;
  hasBegun: () => boolean;
  leave: () => void;
};

/** Lets one at a time to work. Of those who wait, whoever was asked for first goes first. */
export function createTurns() {
  const waiting = new Set<Place>();
  let current: Place | undefined;

  function next() {
    if (current) return;
    current = [...waiting].sort((one, other) => one.askedAt - other.askedAt)[0];
    if (!current) return;
    waiting.delete(current);
    current.begin();
  }

  /** Takes a place in the line, which ends with `leave` or with the signal. */
  function queue(askedAt: number, signal: AbortSignal): Turn {
    signal.throwIfAborted();
    const { promise: begun, resolve, reject } = Promise.withResolvers<void>();
    const place = { askedAt, begin: resolve };
    waiting.add(place);
    // Those who come at the same moment, as after a restart, are all there by then.
    queueMicrotask(next);
    const giveUp = () => {
      waiting.delete(place);
      reject(signal.reason as Error);
    };
    signal.addEventListener('abort', giveUp);
    begun.catch(() => {}).finally(() => signal.removeEventListener('abort', giveUp));
    return {
      begun,
      hasBegun: () => current === place,
      leave() {
        waiting.delete(place);
        if (current !== place) return;
        current = undefined;
        next();
      },
    };
  }

  return { queue };
}
