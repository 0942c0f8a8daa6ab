import { trackEvent } from '@/core/analytics/events';
import type { AnalyticsEvents } from '@/core/analytics/eventTable';
import type { OnboardingAnswers } from '@/features/onboarding/answers/onboardingAnswers';
import { onboardingStepIndex, type OnboardingStep } from '@/features/onboarding/flow/onboardingSteps';
import { FLOW } from '@/features/onboarding/onboardingEvents';

export type BackMethod = AnalyticsEvents['onboarding_step_back']['method'];

type Place = { step: OnboardingStep; answers: OnboardingAnswers };

function onboardingBranch({ role = 'student' }: OnboardingAnswers) {
  return role === 'student' ? 'study' : role;
}

function stepProperties({ step, answers }: Place) {
  return { step, step_index: onboardingStepIndex(step), branch: onboardingBranch(answers), ...FLOW };
}

export function trackOnboardingStepViewed(place: Place) {
  trackEvent('onboarding_step_viewed', stepProperties(place));
}

export function trackOnboardingStepCompleted(place: Place, durationMs: number, skipped: boolean) {
  trackEvent('onboarding_step_completed', { ...stepProperties(place), duration_ms: durationMs, skipped });
}

export function trackOnboardingStepBack(place: Place, method: BackMethod) {
  trackEvent('onboarding_step_back', { ...stepProperties(place), method });
}

export function trackOnboardingAbandoned(place: Place) {
  trackEvent('onboarding_abandoned', stepProperties(place));
}

export function trackOnboardingRemindersAnswered(accepted: boolean, granted: boolean) {
  trackEvent('onboarding_reminders_answered', { ...FLOW, accepted, granted });
}
