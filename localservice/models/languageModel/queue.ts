type Place = { isJob: boolean; begin: () => void; makeWay: AbortController };

/**
 * Lets one request at a time to the model, which would answer two no sooner. Somebody who waits goes before a job, and
 * a job's running request makes way for them.
 */
export function createQueue() {
  const waiting = new Set<Place>();
  let current: Place | undefined;

  function next() {
    const places = [...waiting];
    current = places.find(({ isJob }) => !isJob) ?? places[0];
    if (!current) return;
    waiting.delete(current);
    current.begin();
  }

  return {
    /** Resolves when it is one's turn. Call `leave` at its end, and end it at once when `makeWay` is aborted. */
    async enter({ isJob, signal }: { isJob: boolean; signal: AbortSignal }) {
      signal.throwIfAborted();
      const turn = Promise.withResolvers<void>();
      const place: Place = { isJob, begin: turn.resolve, makeWay: new AbortController() };
      waiting.add(place);
      if (!current) next();
      else if (!isJob && current.isJob) current.makeWay.abort();

      const giveUp = () => {
        waiting.delete(place);
        turn.reject(signal.reason as Error);
      };
      signal.addEventListener('abort', giveUp);
      await turn.promise.finally(() => signal.removeEventListener('abort', giveUp));
      return { makeWay: place.makeWay.signal, leave: next };
    },
  };
}
