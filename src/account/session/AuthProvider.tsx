import { useEffect, useState, type ReactNode } from 'react';
import type { SessionUser } from '@/account/session/sessionUser';
import { AuthContext, type Auth } from '@/account/session/useAuth';
import { storage } from '@/platform/storage';

export function AuthProvider({ children }: { children: ReactNode }) {
  const [session, setSession] = useState({ user: null as SessionUser | null, isLoading: true });
  useEffect(() => {
    void storage.get('kestova_user').then((user) => setSession({ user, isLoading: false }));
  }, []);
  return <AuthContext value={session as Auth}>{children}</AuthContext>;
}
