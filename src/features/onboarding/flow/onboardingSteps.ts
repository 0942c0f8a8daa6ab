import { schoolYearsFor } from '@/contract/rules/schoolYears';
import type { OnboardingAnswers } from '@/features/onboarding/answers/onboardingAnswers';

export const ONBOARDING_STEPS = [
  'role',
  'referral',
  'name',
  'intent',
  'daily-time',
  'daily-payoff',
  'worry',
  'goal',
  'goal-payoff',
  'school-level',
  'school-year',
  'subject',
  'reminders',
  'personalizing',
  'profile-ready',
] as const;

export type OnboardingStep = (typeof ONBOARDING_STEPS)[number];

type FieldByStep = Partial<Record<OnboardingStep, keyof OnboardingAnswers>>;

/** The steps that ask something, with the answer that each needs. */
const ANSWER_FIELDS: FieldByStep = {
  role: 'role',
  referral: 'referralSource',
  name: 'name',
  intent: 'intent',
  'daily-time': 'dailyMinutes',
  worry: 'worry',
  goal: 'goal',
  'school-level': 'schoolLevel',
  'school-year': 'schoolYear',
  subject: 'subject',
};

/** With the answer that skipping clears. */
export const SKIPPABLE_STEPS: FieldByStep = { name: 'name', subject: 'subject' };

/** The steps on which a choice moves on by itself: every question but the name, which can only be typed. */
export const AUTO_ADVANCING_STEPS = new Set(
  ONBOARDING_STEPS.filter((step) => step in ANSWER_FIELDS && step !== 'name'),
);

/** The steps that apply to somebody with these answers. */
export function onboardingSteps({ schoolLevel }: OnboardingAnswers): OnboardingStep[] {
  const hasYears = !schoolLevel || schoolYearsFor(schoolLevel).length > 0;
  return ONBOARDING_STEPS.filter((step) => hasYears || step !== 'school-year');
}

/** The place in the full list, whichever steps apply. */
export function onboardingStepIndex(step: OnboardingStep) {
  return ONBOARDING_STEPS.indexOf(step);
}

export function nextOnboardingStep(answers: OnboardingAnswers, step: OnboardingStep): OnboardingStep | undefined {
  const steps = onboardingSteps(answers);
  return steps[steps.indexOf(step) + 1];
}

export function previousOnboardingStep(answers: OnboardingAnswers, step: OnboardingStep): OnboardingStep | undefined {
  const steps = onboardingSteps(answers);
  return steps[steps.indexOf(step) - 1];
}

export function onboardingProgress(answers: OnboardingAnswers, step: OnboardingStep) {
  const steps = onboardingSteps(answers);
  return (steps.indexOf(step) + 1) / steps.length;
}

export function allowsGoingBack(step: OnboardingStep) {
  return onboardingStepIndex(step) < onboardingStepIndex('personalizing');
}

export function canCompleteStep(step: OnboardingStep, answers: OnboardingAnswers) {
  const field = ANSWER_FIELDS[step];
  return !field || String(answers[field] ?? '').trim() !== '';
}
