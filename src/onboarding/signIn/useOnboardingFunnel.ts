import { useEffect, useRef } from 'react';
import type { SignInMethod } from '@/account/session/sessionUser';
import {
  trackOnboardingSignInCompleted,
  trackOnboardingSignInFailed,
  trackOnboardingSignInStarted,
  trackOnboardingSignInViewed,
} from '@/onboarding/signIn/signInEvents';

export type OnboardingFunnel = ReturnType<typeof useOnboardingFunnel>;

/** Reports how a sign-in from onboarding goes. Outside onboarding it reports nothing. */
export function useOnboardingFunnel(isOnboarding: boolean, isSignedIn: boolean) {
  const startedMethod = useRef<SignInMethod>(null);

  useEffect(() => {
    if (isOnboarding) trackOnboardingSignInViewed();
  }, [isOnboarding]);

  useEffect(() => {
    if (!isSignedIn || !startedMethod.current) return;
    trackOnboardingSignInCompleted(startedMethod.current);
    startedMethod.current = null;
  }, [isSignedIn]);

  function start(method: SignInMethod) {
    if (!isOnboarding) return;
    startedMethod.current = method;
    trackOnboardingSignInStarted(method);
  }

  function fail(method: SignInMethod) {
    if (isOnboarding) trackOnboardingSignInFailed(method);
  }

  return { start, fail };
}
