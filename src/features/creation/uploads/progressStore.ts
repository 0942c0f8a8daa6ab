import { createListeners } from '@/core/createListeners';

export type FileUploadProgressStore = ReturnType<typeof createFileUploadProgressStore>;

/** Upload percentages by file uri, kept apart from the rows so that a step of progress redraws only its own row. */
export function createFileUploadProgressStore() {
  let snapshot: Readonly<Record<string, number>> = {};
  const owners = new Map<string, symbol>();
  const { subscribe, notify } = createListeners();

  function publish(next: typeof snapshot) {
    snapshot = next;
    notify();
  }

  return {
    subscribe,
    getSnapshot: () => snapshot,

    /** Forgets every other uri, so that late progress for it is ignored. */
    retain(uris: string[]) {
      const dropped = Object.keys(snapshot).filter((uri) => !uris.includes(uri));
      if (dropped.length === 0) return;
      for (const uri of dropped) owners.delete(uri);
      publish(Object.fromEntries(Object.entries(snapshot).filter(([uri]) => uris.includes(uri))));
    },

    /** A uri belongs to the latest session that started with it. Only that one can raise its value. */
    startSession(uris: string[]) {
      const token = Symbol();
      for (const uri of uris) owners.set(uri, token);
      publish({ ...snapshot, ...Object.fromEntries(uris.map((uri) => [uri, 0])) });

      return {
        update(uri: string, percent: number) {
          if (owners.get(uri) !== token || !Number.isFinite(percent)) return;
          const capped = Math.min(percent, 100);
          if (capped > (snapshot[uri] ?? 0)) publish({ ...snapshot, [uri]: capped });
        },
        finish() {
          for (const uri of uris) if (owners.get(uri) === token) owners.delete(uri);
        },
      };
    },
  };
}
