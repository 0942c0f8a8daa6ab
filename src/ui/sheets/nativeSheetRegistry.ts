import type { ReactNode } from 'react';
import { createListeners } from '@/core/createListeners';

type Callbacks = { onDismiss: () => void; onHidden: () => void };
type Entry = Callbacks & { content: ReactNode; isOpen: boolean; isDismissible: boolean; hasScreen: boolean };

const entries = new Map<string, Entry>();
const { subscribe, notify } = createListeners();

function changeOpenEntry(id: string, change: Partial<Entry>) {
  const entry = entries.get(id);
  if (!entry?.isOpen) return;
  Object.assign(entry, change);
  notify();
}

/** Carries each sheet's content from its owner to the route that shows it. An id stands for one opening. */
export const nativeSheetRegistry = {
  subscribe,
  content: (id: string) => entries.get(id)?.content,
  isDismissible: (id: string) => entries.get(id)?.isDismissible ?? true,
  isOpen: (id: string) => entries.get(id)?.isOpen ?? false,
  hasScreen: (id: string) => entries.get(id)?.hasScreen ?? false,

  open(id: string, content: ReactNode, isDismissible: boolean, callbacks: Callbacks) {
    entries.set(id, { ...callbacks, content, isDismissible, isOpen: true, hasScreen: false });
    notify();
  },

  update(id: string, content: ReactNode) {
    changeOpenEntry(id, { content });
  },

  setDismissible(id: string, isDismissible: boolean) {
    if (entries.get(id)?.isDismissible !== isDismissible) changeOpenEntry(id, { isDismissible });
  },

  /** The owner's close. The entry stays, and nobody hears of it, until the screen has really gone. */
  close(id: string) {
    const entry = entries.get(id);
    if (entry) entry.isOpen = false;
  },

  handleScreenShown(id: string) {
    const entry = entries.get(id);
    if (entry) entry.hasScreen = true;
  },

  handleScreenRemoved(id: string) {
    const entry = entries.get(id);
    if (!entry) return;
    entries.delete(id);
    if (entry.isOpen) entry.onDismiss();
    entry.onHidden();
    notify();
  },

  /** For whoever must not navigate while a sheet is still on screen. */
  whenAllHidden(): Promise<void> {
    if (entries.size === 0) return Promise.resolve();
    return new Promise((resolve) => {
      const unsubscribe = subscribe(() => {
        if (entries.size > 0) return;
        unsubscribe();
        resolve();
      });
    });
  },
};
