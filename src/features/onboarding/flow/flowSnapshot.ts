import type { OnboardingAnswers } from '@/features/onboarding/answers/onboardingAnswers';
import type { OnboardingStep } from '@/features/onboarding/flow/onboardingSteps';

export type FlowSnapshot = {
  hasStarted: boolean;
  step: OnboardingStep;
  answers: OnboardingAnswers;
  /** The steps whose answer was typed: they wait for a button instead of moving on by themselves. */
  typedSteps: Partial<Record<OnboardingStep, boolean>>;
};

const BEGINNING: FlowSnapshot = { hasStarted: false, step: 'role', answers: {}, typedSteps: {} };

let snapshot = BEGINNING;

/** Where the user stands. It outlives the screen, which a new system font size rebuilds, but not the app's run. */
export const flowSnapshot = {
  get: () => snapshot,
  change: (patch: Partial<FlowSnapshot>) => (snapshot = { ...snapshot, ...patch }),
  reset: () => void (snapshot = BEGINNING),
};
