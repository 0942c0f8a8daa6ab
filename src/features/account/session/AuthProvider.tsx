import { useEffect, useState, useSyncExternalStore, type ReactNode } from 'react';
import { RestoreAccountOverlay } from '@/features/account/session/RestoreAccountOverlay';
import { createSessionStore } from '@/features/account/session/sessionStore';
import { AuthContext } from '@/features/account/session/useAuth';

export function AuthProvider({ children }: { children: ReactNode }) {
  const [{ subscribe, view, actions, start, restoreAccount }] = useState(createSessionStore);
  const { user, isLoading, appleAuthAvailable, profilePhoto, isPendingDeletion, isRestoring, isSigningOut } =
    useSyncExternalStore(subscribe, view);

  useEffect(() => start(), [start]);

  return (
    <AuthContext value={{ ...actions, user, isLoading, appleAuthAvailable, profilePhoto }}>
      {children}
      <RestoreAccountOverlay
        isVisible={isPendingDeletion}
        isRestoring={isRestoring || isSigningOut}
        onRestore={() => void restoreAccount()}
        onDecline={() => void actions.signOut()}
      />
    </AuthContext>
  );
}
