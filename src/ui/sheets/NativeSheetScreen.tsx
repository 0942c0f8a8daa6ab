import { useEffect, useLayoutEffect, useState, useSyncExternalStore } from 'react';
import { removeRootRoute } from '@/core/navigation/removeRootRoute';
import type { RootScreenProps } from '@/core/navigation/routes';
import { nativeSheetRegistry as registry } from '@/ui/sheets/nativeSheetRegistry';
import { SheetFrame } from '@/ui/sheets/SheetFrame';
import { useSheetDismissLock } from '@/ui/sheets/useSheetDismissLock';

export function NativeSheetScreen({ route }: RootScreenProps<'NativeSheet'>) {
  const { sheetId, ...look } = route.params;
  const content = useSyncExternalStore(registry.subscribe, () => registry.content(sheetId));
  const locked = useSyncExternalStore(registry.subscribe, () => !registry.isDismissible(sheetId));

  // The sheet keeps its last content while it animates away.
  const [shown, setShown] = useState(content);
  if (content !== undefined && content !== shown) setShown(content);

  useSheetDismissLock(locked, () => !registry.isOpen(sheetId));

  useLayoutEffect(() => registry.handleScreenShown(sheetId), [sheetId]);
  useEffect(() => {
    // A stack that is built anew brings back routes whose sheets have ended.
    if (!registry.isOpen(sheetId)) removeRootRoute(route.key);
    return () => registry.handleScreenRemoved(sheetId);
  }, [sheetId, route.key]);

  return (
    <SheetFrame {...look} locked={locked}>
      {shown}
    </SheetFrame>
  );
}
