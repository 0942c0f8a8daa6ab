import { useEffect, useState, type ReactNode } from 'react';
import { AuthContext, type SessionUser } from '@/account/session/useAuth';
import { storage } from '@/platform/storage';

export function AuthProvider({ children }: { children: ReactNode }) {
  const [session, setSession] = useState({ user: null as SessionUser | null, isLoading: true });
  useEffect(() => {
    void storage.get('kestova_user').then((user) => setSession({ user, isLoading: false }));
  }, []);
  return <AuthContext value={session}>{children}</AuthContext>;
}
