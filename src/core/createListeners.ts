/** The subscribers of a small store, in the shape `useSyncExternalStore` wants. */
export function createListeners() {
  const listeners = new Set<() => void>();
  return {
    subscribe: (listener: () => void): (() => void) => {
      listeners.add(listener);
      return () => void listeners.delete(listener);
    },
    notify: () => [...listeners].forEach((listener) => listener()),
  };
}
