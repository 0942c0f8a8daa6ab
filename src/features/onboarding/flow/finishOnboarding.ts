import { trackEvent } from '@/core/analytics/events';
import { currentLocale } from '@/core/localisation/i18n';
import type { OnboardingAnswers } from '@/features/onboarding/answers/onboardingAnswers';
import { markFirstStudySetPending } from '@/features/onboarding/firstSet/firstStudySet';
import { FLOW } from '@/features/onboarding/onboardingEvents';
import { storage } from '@/platform/storage/storage';

/** Notes on the device that the questionnaire is done. Never fails: sign-in follows in any case. */
export async function finishOnboarding({ role, intent, goal, referralSource }: OnboardingAnswers) {
  trackEvent('onboarding_completed', {
    role: role ?? null,
    intent: intent ?? null,
    goal: goal ?? null,
    referral_source: referralSource ?? null,
    ...FLOW,
  });
  try {
    await storage.setMany({ has_completed_onboarding: true, onboarding_language: currentLocale() });
    await markFirstStudySetPending();
  } catch (error) {
    console.error('ERROR - saving finished onboarding:', error);
  }
}
