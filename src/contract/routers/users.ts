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
import { acknowledgement, contractBuilder, result, route } from '../contractBuilder.ts';
import { APP_LOCALES } from '../locales.ts';
import type { UserProfile } from '../models/user.ts';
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

export const usersContract = contractBuilder.prefix('/users').router({
  getProfile: route('GET', '/').output(result<UserProfile>()),
  update: route('PUT', '/', { invalidInputErrorCode: 'INVALID_PROFILE_UPDATE' })
    .input(updateUserBodySchema.prefault({}))
    .output(acknowledgement),
  commitProfilePicture: route('PATCH', '/profile-picture', { invalidInputErrorCode: 'INVALID_FILE_URL' })
    .input(commitProfilePictureBodySchema)
    .output(result<Pick<UserProfile, 'profilePicture'>>()),
  saveOnboarding: route('PUT', '/onboarding', { invalidInputErrorCode: 'INVALID_ONBOARDING_ANSWERS' })
    .input(saveOnboardingAnswersBodySchema)
    .output(acknowledgement),
  saveOnboardingProgress: route('PUT', '/onboarding/progress', { invalidInputErrorCode: 'INVALID_ONBOARDING_ANSWERS' })
    .input(saveOnboardingProgressBodySchema)
    .output(acknowledgement),
  requestPasswordLink: route('POST', '/password-link').output(acknowledgement),
  deleteAccount: route('DELETE', '/').output(acknowledgement),
  sendDeletionEmail: route('POST', '/deletion-email').output(acknowledgement),
  restore: route('POST', '/restore').output(acknowledgement),
  updateEmailPreferences: route('PUT', '/email-preferences', { invalidInputErrorCode: 'INVALID_EMAIL_PREFERENCE' })
    .input(updateEmailPreferenceBodySchema)
    .output(acknowledgement),
});
