import { CommonActions, createNavigationContainerRef } from '@react-navigation/native';
import type { RootStackParams } from '@/core/navigation/routes';

/** The way to navigate, or ask where the user is, from outside a screen. */
export const rootNavigationRef = createNavigationContainerRef<RootStackParams>();

/** The name of the deepest focused route; none before navigation is ready. */
export function currentRouteName(): string | undefined {
  return rootNavigationRef.isReady() ? rootNavigationRef.getCurrentRoute()?.name : undefined;
}

/** Opens a route, once there is a navigator that can: a link is often followed before the first screen stands. */
export function openRoute<Name extends keyof RootStackParams>(name: Name, params: RootStackParams[Name]) {
  const open = () => rootNavigationRef.dispatch(CommonActions.navigate(name, params));
  if (rootNavigationRef.isReady()) return open();
  const stopWaiting = rootNavigationRef.addListener('ready', () => {
    stopWaiting();
    open();
  });
}
