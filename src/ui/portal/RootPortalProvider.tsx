import { Fragment, useState, useSyncExternalStore, type ReactNode } from 'react';
import { createRootPortalStore, RootPortalContext, type RootPortalStore } from '@/ui/portal/rootPortalStore';

export function RootPortalProvider({ children }: { children: ReactNode }) {
  const [store] = useState(createRootPortalStore);
  return (
    <RootPortalContext value={store}>
      {children}
      <RootPortalHost store={store} />
    </RootPortalContext>
  );
}

function RootPortalHost({ store }: { store: RootPortalStore }) {
  const entries = useSyncExternalStore(store.subscribe, store.getSnapshot);
  return [...entries].map(([id, element]) => <Fragment key={id}>{element}</Fragment>);
}
