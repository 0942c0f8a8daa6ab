import { useLayoutEffect, useRef } from 'react';
import { rootRoutes } from '@/core/navigation/removeRootRoute';
import { rootNavigationRef } from '@/core/navigation/rootNavigationRef';
import { useAuth } from '@/features/account/session/useAuth';

/** When one user follows another without a sign-out, the first one's screens go, with all that they hold. */
export function useUserChangeReset() {
  const userId = useAuth().user?.id;
  const lastUserId = useRef(userId);

  useLayoutEffect(() => {
    const hasChanged = !!userId && !!lastUserId.current && userId !== lastUserId.current;
    lastUserId.current = userId;
    const top = rootRoutes().at(-1);
    if (!hasChanged || !top) return;
    // The sign-in screen may have more to say, after a password reset, and leaves by itself.
    const route = top.name === 'SignIn' ? { name: top.name, key: top.key, params: top.params } : { name: 'MainApp' };
    rootNavigationRef.reset({ index: 0, routes: [route] });
  }, [userId]);
}
