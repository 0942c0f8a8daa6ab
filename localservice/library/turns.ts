type Place = { askedAt: number; begin: () => void };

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

  /** Resolves when it is one's turn, with what ends it. */
  async function enter(askedAt: number, signal: AbortSignal) {
    signal.throwIfAborted();
    const turn = Promise.withResolvers<void>();
    const place = { askedAt, begin: turn.resolve };
    waiting.add(place);
    // Those who come at the same moment, as after a restart, are all there by then.
    queueMicrotask(next);
    const giveUp = () => {
      waiting.delete(place);
      turn.reject(signal.reason as Error);
    };
    signal.addEventListener('abort', giveUp);
    await turn.promise.finally(() => signal.removeEventListener('abort', giveUp));
    return () => {
      if (current !== place) return;
      current = undefined;
      next();
    };
  }

  return { enter };
}
