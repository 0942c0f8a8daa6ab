import type { ComponentType, ReactNode } from 'react';
import type { SignInMethod } from '@/features/account/session/sessionUser';

/** What a page that offers the ways in is given. It only shows them: the sign-in screen does the work. */
export type SignInChoices = {
  /** A Google or Apple sign-in is under way. */
  isAuthenticating: boolean;
  onGoogle: () => void;
  onApple: () => void;
  onEmail: () => void;
  onTerms: () => void;
  onPrivacy: () => void;
};

/** `fallback` is the screen's own page, for a scene that can't show. */
export type SignInSceneProps = SignInChoices & { fallback: ReactNode };

export type SignInFunnel = { start: (method: SignInMethod) => void; fail: (method: SignInMethod) => void };

/** A flow that ends in a sign-in: it draws the ways in itself, and hears how they go. */
export type SignInHost = { Scene: ComponentType<SignInSceneProps>; funnel: SignInFunnel };
