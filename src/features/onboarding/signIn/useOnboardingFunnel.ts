import { useEffect, useRef } from 'react';
import { trackEvent } from '@/core/analytics/events';
import type { SignInMethod } from '@/features/account/session/sessionUser';
import type { SignInFunnel } from '@/features/account/signIn/signInChoices';
import { FLOW } from '@/features/onboarding/onboardingEvents';

/** Reports how a sign-in from onboarding goes. */
export function useOnboardingFunnel(isOnboarding: boolean, isSignedIn: boolean): SignInFunnel {
  const startedMethod = useRef<SignInMethod>(null);

  useEffect(() => {
    if (isOnboarding) trackEvent('onboarding_sign_in_viewed', FLOW);
  }, [isOnboarding]);

  useEffect(() => {
    if (!isSignedIn || !startedMethod.current) return;
    trackEvent('onboarding_sign_in_completed', { ...FLOW, method: startedMethod.current });
    startedMethod.current = null;
  }, [isSignedIn]);

  return {
    start(method) {
      startedMethod.current = method;
      trackEvent('onboarding_sign_in_started', { ...FLOW, method });
    },
    fail: (method) => trackEvent('onboarding_sign_in_failed', { ...FLOW, method }),
  };
}
