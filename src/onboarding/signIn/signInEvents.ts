import type { SignInMethod } from '@/account/session/sessionUser';
import { ONBOARDING_FLOW_VERSION } from '@/onboarding/flowVersion';
import { analyticsClient } from '@/shell/analytics/client';

function capture(event: string, method?: SignInMethod) {
  analyticsClient?.capture(event, { flow_version: ONBOARDING_FLOW_VERSION, ...(method && { method }) });
}

export const trackOnboardingSignInViewed = () => capture('onboarding_sign_in_viewed');
export const trackOnboardingSignInStarted = (method: SignInMethod) => capture('onboarding_sign_in_started', method);
export const trackOnboardingSignInFailed = (method: SignInMethod) => capture('onboarding_sign_in_failed', method);
export const trackOnboardingSignInCompleted = (method: SignInMethod) => capture('onboarding_sign_in_completed', method);
