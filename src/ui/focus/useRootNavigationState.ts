import type { NavigationState } from '@react-navigation/native';
import { useSyncExternalStore } from 'react';
import { rootNavigationRef } from '@/shell/navigation/rootNavigationRef';

const subscribe = (listener: () => void) => rootNavigationRef.addListener('state', listener);

/** A fact about the root navigation state, kept up to date. Before navigation is ready there is no state. */
export function useRootNavigationState(select: (state: NavigationState | undefined) => boolean): boolean {
  return useSyncExternalStore(subscribe, () =>
    select(rootNavigationRef.isReady() ? rootNavigationRef.getRootState() : undefined),
  );
}
