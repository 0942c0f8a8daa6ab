import { useEffect, useState } from 'react';
import { removeRootRoute } from '@/core/navigation/removeRootRoute';
import type { RootScreenProps } from '@/core/navigation/routes';
import { LazyActionSheet } from '@/ui/sheets/LazyActionSheet';
import { SheetFrame } from '@/ui/sheets/SheetFrame';
import { useModal } from '@/ui/sheets/useModal';
import { useSheetDismissLock } from '@/ui/sheets/useSheetDismissLock';

export function ActionSheetScreen({ route }: RootScreenProps<'ActionSheet'>) {
  const { currentModal, isDismissLocked, isCurrentModal, hideModal, handleSheetDismissed } = useModal();
  // The screen shows one modal for its whole life, also while it animates away.
  const [modal] = useState(currentModal);
  const isCurrent = modal.type !== null && modal.id === currentModal.id;
  const locked = isCurrent && isDismissLocked;

  useSheetDismissLock(locked, () => !isCurrentModal(modal.id));

  useEffect(() => () => handleSheetDismissed(modal.id), [handleSheetDismissed, modal.id]);

  // A sheet that was replaced while something covered it must not come back.
  useEffect(() => {
    if (!isCurrent) removeRootRoute(route.key);
  }, [isCurrent, route.key]);

  function close() {
    if (isCurrentModal(modal.id)) hideModal();
  }

  if (!modal.type) return null;
  return (
    <SheetFrame locked={locked}>
      <LazyActionSheet modal={modal} onClose={close} />
    </SheetFrame>
  );
}
