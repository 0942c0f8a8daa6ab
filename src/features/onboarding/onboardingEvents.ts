import { trackEvent } from '@/core/analytics/events';

/** Goes with every onboarding event, so that one design of the flow can be told from the next. */
export const ONBOARDING_FLOW_VERSION = 'zub-scenes-3';

export const FLOW = { flow_version: ONBOARDING_FLOW_VERSION };

export function trackOnboardingIntroViewed() {
  trackEvent('onboarding_intro_viewed', FLOW);
}

export function trackOnboardingIntroStarted() {
  trackEvent('onboarding_intro_started', FLOW);
}

export function trackOnboardingExistingAccountChosen() {
  trackEvent('onboarding_existing_account_chosen', FLOW);
}
