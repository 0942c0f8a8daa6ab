import { createNavigationContainerRef } from '@react-navigation/native';
import type { RootStackParams } from '@/core/navigation/routes';

/** The way to navigate, or ask where the user is, from outside a screen. */
export const rootNavigationRef = createNavigationContainerRef<RootStackParams>();

/** The name of the deepest focused route; none before navigation is ready. */
export function currentRouteName(): string | undefined {
  return rootNavigationRef.isReady() ? rootNavigationRef.getCurrentRoute()?.name : undefined;
}
