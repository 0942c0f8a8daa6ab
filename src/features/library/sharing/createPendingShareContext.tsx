import { createContext, use, useEffect, useState, useSyncExternalStore, type ReactNode } from 'react';
import { createListeners } from '@/core/createListeners';
import { storage } from '@/platform/storage/storage';

type Keeping = { storageKey: 'pending_shared_folder' | 'pending_shared_study_set'; ttlMs: number };
type SharedLink = { id: string; ts: number };
type PendingShare = {
  sharedId: string | null;
  /** When its link was opened, also through a restart. */
  openedAt: number;
  setSharedId: (id: string) => void;
  clearShared: () => void;
  /** Clears the token only while it is this one, so that a link which came later isn't lost. */
  settleShared: (id: string) => void;
};

const ignore = () => {};

/** Holds a shared link's token until its overlay can show: through sign-in, and for `ttlMs` through a restart. */
export function createPendingShareContext({ hookName, ...keeping }: Keeping & { hookName: string }) {
  const Context = createContext<PendingShare | undefined>(undefined);

  function Provider({ children }: { children: ReactNode }) {
    const [{ subscribe, read, restore, ...actions }] = useState(() => createStore(keeping));
    const link = useSyncExternalStore(subscribe, read);
    useEffect(() => void restore().catch(ignore), [restore]);
    return <Context value={{ sharedId: link?.id ?? null, openedAt: link?.ts ?? 0, ...actions }}>{children}</Context>;
  }

  function useShared() {
    const value = use(Context);
    if (!value) throw new Error(`${hookName} must be used within its provider`);
    return value;
  }

  return { Provider, useShared };
}

function createStore({ storageKey, ttlMs }: Keeping) {
  const { subscribe, notify } = createListeners();
  let shared: SharedLink | null = null;
  let isTouched = false;

  function hold(link: SharedLink | null) {
    isTouched = true;
    shared = link;
    notify();
  }

  function clearShared() {
    hold(null);
    storage.remove(storageKey).catch(ignore);
  }

  return {
    subscribe,
    read: () => shared,
    setSharedId: (id: string) => {
      const link = { id, ts: Date.now() };
      hold(link);
      storage.set(storageKey, link).catch(ignore);
    },
    clearShared,
    settleShared: (id: string) => {
      if (shared?.id === id) clearShared();
    },
    restore: async () => {
      const stored = await storage.get(storageKey);
      // What happened in this run wins over the last one.
      if (isTouched) return;
      if (stored && Date.now() - stored.ts <= ttlMs) hold(stored);
      else await storage.remove(storageKey);
    },
  };
}
