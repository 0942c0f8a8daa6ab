import { z } from 'zod';
import {
  MAX_DAILY_STUDY_MINUTES,
  MAX_ONBOARDING_SCHOOL_YEAR,
  MAX_ONBOARDING_SUBJECT_LENGTH,
  MAX_USER_NAME_LENGTH,
  ONBOARDING_GOALS,
  ONBOARDING_INTENTS,
  ONBOARDING_REFERRAL_SOURCES,
  ONBOARDING_ROLES,
  ONBOARDING_SCHOOL_LEVELS,
  ONBOARDING_WORRIES,
  STUDY_SET_LAYOUTS,
  USER_THEMES,
} from '../constants.ts';
import { APP_LOCALES } from '../locales.ts';
import { isSchoolYearOfLevel } from '../rules/schoolYears.ts';
import { studySetSortSchema, text, trimmedText } from '../schemas.ts';

export const updateUserBodySchema = z
  .object({
    name: text(0, MAX_USER_NAME_LENGTH),
    theme: z.enum(USER_THEMES),
    language: z.enum(APP_LOCALES),
    studySetLayout: z.enum(STUDY_SET_LAYOUTS),
    studySetSort: studySetSortSchema,
    soundEffects: z.boolean(),
  })
  .partial()
  .refine((fields) => Object.values(fields).some((value) => value !== undefined), 'Provide a profile field to update');

export const commitProfilePictureBodySchema = z.object({ fileUrl: text(1, 2048) });

const role = z.enum(ONBOARDING_ROLES);
const answersSoFar = z
  .object({
    role,
    intent: z.enum(ONBOARDING_INTENTS),
    subject: trimmedText(1, MAX_ONBOARDING_SUBJECT_LENGTH),
    worry: z.enum(ONBOARDING_WORRIES),
    goal: z.enum(ONBOARDING_GOALS),
    dailyMinutes: z.int().min(1).max(MAX_DAILY_STUDY_MINUTES),
    schoolLevel: z.enum(ONBOARDING_SCHOOL_LEVELS),
    schoolYear: z.int().min(0).max(MAX_ONBOARDING_SCHOOL_YEAR),
    referralSource: z.enum(ONBOARDING_REFERRAL_SOURCES),
  })
  .partial()
  .refine(isSchoolYearOfLevel, { error: 'School year does not belong to the school level', path: ['schoolYear'] });

export const saveOnboardingAnswersBodySchema = answersSoFar.safeExtend({ role });
export const saveOnboardingProgressBodySchema = z.object({
  step: z.string().regex(/^[a-z][a-z-]{0,39}$/),
  answers: answersSoFar,
});
export const updateEmailPreferenceBodySchema = z.object({ unsubscribe: z.boolean() });
