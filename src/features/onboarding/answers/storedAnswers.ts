import { z } from 'zod';
import {
  ONBOARDING_GOALS,
  ONBOARDING_INTENTS,
  ONBOARDING_REFERRAL_SOURCES,
  ONBOARDING_ROLES,
  ONBOARDING_SCHOOL_LEVELS,
  ONBOARDING_WORRIES,
} from '@/contract/constants';
import type { OnboardingAnswers } from '@/features/onboarding/answers/onboardingAnswers';
import { storage } from '@/platform/storage/storage';

const answersSchema = z
  .object({
    role: z.enum(ONBOARDING_ROLES),
    referralSource: z.enum(ONBOARDING_REFERRAL_SOURCES),
    name: z.string(),
    intent: z.enum(ONBOARDING_INTENTS),
    dailyMinutes: z.number(),
    worry: z.enum(ONBOARDING_WORRIES),
    goal: z.enum(ONBOARDING_GOALS),
    schoolLevel: z.enum(ONBOARDING_SCHOOL_LEVELS),
    schoolYear: z.number(),
    subject: z.string(),
  })
  .partial();

/** The questionnaire's answers as the device keeps them; none when they can't be read. */
export async function loadOnboardingAnswers(): Promise<OnboardingAnswers> {
  try {
    return answersSchema.parse(JSON.parse((await storage.get('onboarding_answers')) ?? '{}'));
  } catch {
    return {};
  }
}

/** New answers belong to no account yet, whoever those before them were waiting for. */
export function storeOnboardingAnswers(answers: OnboardingAnswers) {
  return storage.setMany({ onboarding_answers: JSON.stringify(answers), onboarding_answers_owner: '' });
}

export function clearOnboardingAnswers() {
  return storage.remove('onboarding_answers', 'onboarding_answers_owner');
}
