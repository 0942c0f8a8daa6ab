import { StackActions } from '@react-navigation/native';
import { rootNavigationRef } from '@/core/navigation/rootNavigationRef';

/** Before navigation is ready there is none. */
export function rootState() {
  return rootNavigationRef.isReady() ? rootNavigationRef.getRootState() : undefined;
}

export function rootRoutes() {
  return rootState()?.routes ?? [];
}

/** Takes exactly this route off the root stack, also from beneath others. Going back would take the topmost one. */
export function removeRootRoute(routeKey: string): void {
  if (rootRoutes().findIndex(({ key }) => key === routeKey) < 1) return;
  rootNavigationRef.dispatch({ ...StackActions.pop(), source: routeKey, target: rootState()?.key });
}
