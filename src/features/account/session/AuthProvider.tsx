import { useEffect, useState, useSyncExternalStore, type ReactNode } from 'react';
import { createSessionStore } from '@/features/account/session/sessionStore';
import { AuthContext } from '@/features/account/session/useAuth';
import { lazyLayer } from '@/ui/loading/lazyLayer';

const RestoreAccountOverlay = lazyLayer(
  async () => (await import('@/features/account/deletion/RestoreAccountOverlay')).RestoreAccountOverlay,
);

export function AuthProvider({ children }: { children: ReactNode }) {
  const [{ subscribe, view, actions, start, restoreAccount }] = useState(createSessionStore);
  const { user, isLoading, appleAuthAvailable, profilePhoto, isPendingDeletion, isRestoring, isSigningOut } =
    useSyncExternalStore(subscribe, view);

  // Once it has shown the overlay stays mounted, so that it can fade out.
  const [hasOverlay, setHasOverlay] = useState(false);
  if (isPendingDeletion && !hasOverlay) setHasOverlay(true);

  useEffect(() => start(), [start]);

  return (
    <AuthContext value={{ ...actions, user, isLoading, appleAuthAvailable, profilePhoto }}>
      {children}
      {hasOverlay && (
        <RestoreAccountOverlay
          isVisible={isPendingDeletion}
          isRestoring={isRestoring || isSigningOut}
          onRestore={() => void restoreAccount()}
          onDecline={() => void actions.signOut()}
        />
      )}
    </AuthContext>
  );
}
