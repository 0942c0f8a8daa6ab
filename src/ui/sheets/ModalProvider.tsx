import { useState, type ReactNode } from 'react';
import { createModalStore } from '@/ui/sheets/modalStore';
import { ModalContext } from '@/ui/sheets/useModal';

export function ModalProvider({ children }: { children: ReactNode }) {
  const [store] = useState(createModalStore);
  return <ModalContext value={store}>{children}</ModalContext>;
}
