import { createContext, use, useSyncExternalStore } from 'react';
import type { ModalStore } from '@/ui/sheets/modalStore';

export const ModalContext = createContext<ModalStore | null>(null);

function useModalStore() {
  const store = use(ModalContext);
  if (!store) throw new Error('useModal must be used within a ModalProvider');
  return store;
}

/** Opens and closes the action sheets. The operations never change their identity. */
export function useModal() {
  const store = useModalStore();
  const currentModal = useSyncExternalStore(store.subscribe, store.currentModal);
  const isDismissLocked = useSyncExternalStore(store.subscribe, store.isDismissLocked);
  return { ...store.operations, currentModal, isDismissLocked };
}

/** Only the operations, for rows of long lists: the caller doesn't render again when a sheet opens. */
export function useModalActions() {
  return useModalStore().operations;
}
