import type {
  OnboardingGoal,
  OnboardingIntent,
  OnboardingReferralSource,
  OnboardingRole,
  OnboardingWorry,
  SchoolLevel,
  StudySetLayout,
  UserTheme,
} from '../constants.ts';
import type { StudySetSort } from './studySet.ts';

export type SavedOnboardingAnswers = {
  role: OnboardingRole;
  intent?: OnboardingIntent;
  subject?: string;
  worry?: OnboardingWorry;
  goal?: OnboardingGoal;
  dailyMinutes?: number;
  schoolLevel?: SchoolLevel;
  schoolYear?: number;
  referralSource?: OnboardingReferralSource;
};

export type UserProfile = {
  name: string;
  email: string;
  /** Absent, null or empty without a picture. */
  profilePicture?: string | null;
  /** May be a code of an older version: read it through `normalizeAppLocale`. */
  language?: string;
  theme?: UserTheme;
  studySetLayout?: StudySetLayout;
  studySetSort?: StudySetSort;
  soundEffects?: boolean;
  onboarding?: SavedOnboardingAnswers;
  emailOptOut: boolean;
};

export type EmailPreference = Pick<UserProfile, 'emailOptOut'>;
