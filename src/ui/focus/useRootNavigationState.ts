import type { NavigationState } from '@react-navigation/native';
import { useSyncExternalStore } from 'react';
import { rootState } from '@/core/navigation/removeRootRoute';
import { rootNavigationRef } from '@/core/navigation/rootNavigationRef';

const subscribe = (listener: () => void) => rootNavigationRef.addListener('state', listener);

/** A fact about the root navigation state, kept up to date. */
export function useRootNavigationState(select: (state: NavigationState | undefined) => boolean): boolean {
  return useSyncExternalStore(subscribe, () => select(rootState()));
}
