import { useEffect, useRef } from 'react';
import { rootNavigationRef } from '@/core/navigation/rootNavigationRef';
import { useAuth } from '@/features/account/session/useAuth';

/** Sends a user who has signed out back to sign-in. Somebody who never was signed in stays where they are. */
export function useSignOutRedirect(splashHidden: boolean) {
  const { user, isLoading } = useAuth();
  const hadSignedInUser = useRef(false);

  useEffect(() => {
    if (isLoading) return;
    if (user) {
      hadSignedInUser.current = true;
    } else if (splashHidden && hadSignedInUser.current) {
      hadSignedInUser.current = false;
      rootNavigationRef.reset({ index: 0, routes: [{ name: 'SignIn' }] });
    }
  }, [user, isLoading, splashHidden]);
}
