import { NavigationContext, NavigationRouteContext } from '@react-navigation/native';
import { use, useLayoutEffect, type ReactNode } from 'react';
import { RootPortalContext } from '@/ui/portal/rootPortalStore';

/**
 * Draws its children above the whole navigator. They keep the navigation and the route of the place where the portal
 * stands, but no other context of it.
 */
export function RootPortal({ id, children }: { id: string; children: ReactNode }) {
  const store = use(RootPortalContext);
  const navigation = use(NavigationContext);
  const route = use(NavigationRouteContext);
  if (!store) throw new Error('RootPortal must be used within a RootPortalProvider');

  useLayoutEffect(() => {
    store.setPortal(
      id,
      <NavigationContext value={navigation}>
        <NavigationRouteContext value={route}>{children}</NavigationRouteContext>
      </NavigationContext>,
    );
  });

  useLayoutEffect(() => () => store.removePortal(id), [store, id]);

  return null;
}
