import { StackActions } from '@react-navigation/native';
import { useEffect, useLayoutEffect, useRef, type ReactNode } from 'react';
import { trackDialogDismissed, useDialogViewed } from '@/core/analytics/events';
import { removeRootRoute, rootRoutes } from '@/core/navigation/removeRootRoute';
import { rootNavigationRef } from '@/core/navigation/rootNavigationRef';
import type { NativeSheetRouteParams } from '@/core/navigation/routes';
import { nativeSheetRegistry } from '@/ui/sheets/nativeSheetRegistry';
import { NATIVE_SHEET_ROUTE } from '@/ui/sheets/sheetRoutes';

/** `detents`, `surface` and `presentation` count as they are when the sheet opens. */
export type NativeSheetProps = Partial<Omit<NativeSheetRouteParams, 'sheetId'>> & {
  visible: boolean;
  /** The user dismissed the sheet. It opens again only after `visible` has been false. */
  onDismiss: () => void;
  /** The sheet has gone, however it was closed. */
  onHidden?: () => void;
  dismissible?: boolean;
  analyticsId?: string;
  /** Mounted on the sheet's own route: it sees the app-wide providers, not those around the owner. */
  children: ReactNode;
};

let openings = 0;

function openSheet(latest: () => NativeSheetProps, isNewest: (sheetId: string) => boolean): string {
  const sheetId = `sheet-${++openings}`;
  const { detents = 'fitToContents', surface = 'glass', presentation = 'formSheet' } = latest();
  nativeSheetRegistry.open(sheetId, latest().children, latest().dismissible ?? true, {
    onDismiss() {
      trackDialogDismissed(latest().analyticsId, 'swipe');
      latest().onDismiss();
    },
    onHidden() {
      // An owner that has opened its sheet again must not be told that it is gone.
      if (isNewest(sheetId)) latest().onHidden?.();
    },
  });
  rootNavigationRef.dispatch(StackActions.push(NATIVE_SHEET_ROUTE, { sheetId, detents, surface, presentation }));
  return sheetId;
}

function closeSheet(sheetId: string) {
  nativeSheetRegistry.close(sheetId);
  const route = rootRoutes().find(({ params }) => params && 'sheetId' in params && params.sheetId === sheetId);
  if (route) removeRootRoute(route.key);
  // Closed before it was ever drawn: no screen will report its removal.
  if (!nativeSheetRegistry.hasScreen(sheetId)) nativeSheetRegistry.handleScreenRemoved(sheetId);
}

/** A sheet whose state its owner keeps. It draws nothing in place. In a browser its first heading names it. */
export function NativeSheet(props: NativeSheetProps) {
  const { visible, dismissible = true, analyticsId, children } = props;
  const latest = useRef(props);
  const newestId = useRef('');

  useDialogViewed(analyticsId, visible);

  useLayoutEffect(() => {
    if (visible && !latest.current.visible) newestId.current = '';
    latest.current = props;
    if (!visible) return;
    nativeSheetRegistry.update(newestId.current, children);
    nativeSheetRegistry.setDismissible(newestId.current, dismissible);
  });

  useEffect(() => {
    if (!visible || !rootNavigationRef.isReady()) return;
    const sheetId = openSheet(
      () => latest.current,
      (id) => id === newestId.current,
    );
    newestId.current = sheetId;
    return () => closeSheet(sheetId);
  }, [visible]);

  return null;
}
