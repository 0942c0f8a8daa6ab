import { onboardingStepIndex, type OnboardingStep } from '@/features/onboarding/flow/onboardingSteps';
import { SCENE_COLORS } from '@/features/onboarding/scene/sceneColors';
import type { SceneSpec } from '@/features/onboarding/scene/sceneLayout';

const SCENE_COLOR_ORDER = ['flame', 'pink', 'grape', 'blue', 'sky', 'mint'] as const;

const STEP_SCENES: Record<OnboardingStep, Omit<SceneSpec, 'color'>> = {
  role: { zub: { pose: 'wave', placement: 'peek' } },
  referral: { zub: { pose: 'curious', placement: 'corner' } },
  name: { zub: { pose: 'point', placement: 'peek' } },
  intent: { zub: { pose: 'curious', placement: 'corner' } },
  'daily-time': { zub: { pose: 'plan', placement: 'corner' } },
  'daily-payoff': {},
  worry: { zub: { pose: 'puzzled', placement: 'corner' } },
  goal: { zub: { pose: 'heart-paw', placement: 'corner' } },
  'goal-payoff': {},
  'school-level': { zub: { pose: 'read', placement: 'corner' } },
  'school-year': { zub: { pose: 'read', placement: 'corner' } },
  subject: { zub: { pose: 'read', placement: 'corner' } },
  reminders: {},
  personalizing: {},
  'profile-ready': { headerless: true },
};

export function sceneFor(step: OnboardingStep): SceneSpec {
  const colorName = SCENE_COLOR_ORDER[onboardingStepIndex(step) % SCENE_COLOR_ORDER.length]!;
  return { ...STEP_SCENES[step], color: SCENE_COLORS[colorName] };
}
