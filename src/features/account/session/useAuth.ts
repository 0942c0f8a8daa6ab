import { createContext, use } from 'react';
import type { SessionUser } from '@/features/account/session/sessionUser';

type PhotoUpdate = string | null | ((previous: string | null) => string | null);

/** A sign-in that a newer one or a sign-out has overtaken resolves without effect, whatever its answer. */
export type Auth = {
  /** Null while signed out, and until the user of the last visit has been read. */
  user: SessionUser | null;
  isLoading: boolean;
  appleAuthAvailable: boolean;
  /** The picture last loaded or uploaded. Avatars prefer it to the user's `photoUrl`. */
  profilePhoto: string | null;

  /** Resolves without a user when cancelled, and may resolve before the user arrives. Call it straight from a tap. */
  signInWithGoogle: () => Promise<void>;
  signInWithApple: () => Promise<void>;
  /** A refusal fails with an error that carries the service's `code`; a lost connection with one that has none. */
  signInWithEmail: (email: string, password: string, captchaToken: string) => Promise<void>;
  /** Doesn't sign in: the link in the verification mail does. */
  signUpWithEmail: (name: string, email: string, password: string, captchaToken: string) => Promise<void>;
  requestPasswordReset: (email: string, captchaToken: string) => Promise<void>;
  sendVerificationEmail: (email: string, captchaToken: string) => Promise<void>;
  /** Takes on the user of the service's session. False when there is none, or it can't be read. */
  refreshSession: () => Promise<boolean>;
  signInAfterEmailVerification: (link: { isSignUp: boolean }) => Promise<boolean>;
  /** Never fails. */
  signOut: () => Promise<void>;

  /** Replaces the user on screen, and nothing else. */
  setUser: (user: SessionUser | null) => void;
  setUsername: (name: string) => void;
  setProfilePhoto: (update: PhotoUpdate) => void;
};

export const AuthContext = createContext<Auth | undefined>(undefined);

export function useAuth() {
  const value = use(AuthContext);
  if (!value) throw new Error('useAuth must be used within AuthProvider');
  return value;
}
