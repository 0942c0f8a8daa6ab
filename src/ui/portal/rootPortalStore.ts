import { createContext, type ReactNode } from 'react';
import { createListeners } from '@/core/createListeners';

export type RootPortalStore = ReturnType<typeof createRootPortalStore>;

export const RootPortalContext = createContext<RootPortalStore | null>(null);

/** The entries keep the order in which their ids were first set. Every change makes a new map. */
export function createRootPortalStore() {
  const { subscribe, notify } = createListeners();
  let entries: ReadonlyMap<string, ReactNode> = new Map();

  return {
    subscribe,
    getSnapshot: () => entries,

    setPortal(id: string, element: ReactNode) {
      entries = new Map(entries).set(id, element);
      notify();
    },

    removePortal(id: string) {
      if (!entries.has(id)) return;
      entries = new Map([...entries].filter(([entryId]) => entryId !== id));
      notify();
    },
  };
}
