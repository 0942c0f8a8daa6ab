import { StackActions } from '@react-navigation/native';
import { trackDialogDismissed, trackEvent } from '@/core/analytics/events';
import { createListeners } from '@/core/createListeners';
import { removeRootRoute, rootRoutes } from '@/core/navigation/removeRootRoute';
import { currentRouteName, rootNavigationRef } from '@/core/navigation/rootNavigationRef';
import { NO_MODAL, sheetAnalyticsId, type CurrentModal, type ModalProps, type ModalType } from '@/ui/sheets/modalTypes';
import { ACTION_SHEET_ROUTE } from '@/ui/sheets/sheetRoutes';

export type ModalStore = ReturnType<typeof createModalStore>;

function presentActionSheet() {
  if (!rootNavigationRef.isReady()) return;
  const isOnTop = currentRouteName() === ACTION_SHEET_ROUTE;
  rootNavigationRef.dispatch(StackActions[isOnTop ? 'replace' : 'push'](ACTION_SHEET_ROUTE));
}

/** The one current action sheet. Every operation takes effect at once, so calls in one handler see each other. */
export function createModalStore() {
  const { subscribe, notify } = createListeners();
  let current: CurrentModal = NO_MODAL;
  let nextId = 1;
  let closingId = 0;
  let lockId = 0;

  function end(id: number) {
    const ended = current;
    if (!ended.type || ended.id !== id) return;
    current = NO_MODAL;
    notify();
    ended.onClose?.();
  }

  const operations = {
    /** Opens a sheet. One that is open already is replaced, and its `onClose` never runs. */
    showModal: <Type extends ModalType>(type: Type, props: ModalProps<Type>, onClose?: () => void) => {
      trackEvent('dialog_viewed', { dialog: sheetAnalyticsId(type, props) });
      current = { id: nextId++, type, props, onClose };
      notify();
      presentActionSheet();
    },

    /** Closes whichever sheet is current. */
    hideModal: () => {
      closingId = current.id;
      for (const route of rootRoutes()) {
        if (route.name === ACTION_SHEET_ROUTE) removeRootRoute(route.key);
      }
      end(closingId);
    },

    /** The screen that showed this modal has gone. If the modal is still current, the user dismissed it. */
    handleSheetDismissed: (id: number) => {
      if (current.type && current.id === id && id !== closingId) {
        trackDialogDismissed(sheetAnalyticsId(current.type, current.props), 'swipe');
      }
      end(id);
    },

    setDismissLocked: (locked: boolean) => {
      lockId = locked ? current.id : 0;
      notify();
    },

    isClosingModal: (id: number) => id === closingId,
    isCurrentModal: (id: number) => id === current.id,
  };

  return {
    operations,
    subscribe,
    currentModal: () => current,
    isDismissLocked: () => lockId !== 0 && lockId === current.id,
  };
}
