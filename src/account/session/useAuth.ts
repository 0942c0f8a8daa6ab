import { createContext, use } from 'react';

export type SessionUser = { id: string; email: string; name: string; photoUrl?: string | null; createdAt: string };

export const AuthContext = createContext<{ user: SessionUser | null; isLoading: boolean } | undefined>(undefined);

export function useAuth() {
  const value = use(AuthContext);
  if (!value) throw new Error('useAuth must be used within AuthProvider');
  return value;
}
