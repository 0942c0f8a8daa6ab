import type { OnboardingGoal } from '@/contract/constants';
import type { SavedOnboardingAnswers } from '@/contract/models/user';
import { countsUniversityYears } from '@/contract/rules/schoolYears';
import { PRESET_DAILY_MINUTES } from '@/features/onboarding/answers/dailyMinutes';

/** A field that is absent or undefined is unanswered. The name is kept as it was typed. */
export type OnboardingAnswers = Partial<SavedOnboardingAnswers> & { name?: string };

export function answeredDailyMinutes({ dailyMinutes }: OnboardingAnswers): number {
  return dailyMinutes ?? PRESET_DAILY_MINUTES[0];
}

export function answeredGoal({ goal }: OnboardingAnswers): OnboardingGoal {
  return goal ?? 'understand_subject';
}

export function isForSomeoneElse({ role }: OnboardingAnswers) {
  return role === 'parent' || role === 'teacher';
}

export type Audience = 'self' | 'child' | 'class';

export function audienceFor({ role }: OnboardingAnswers): Audience {
  if (role === 'parent') return 'child';
  return role === 'teacher' ? 'class' : 'self';
}

export function asksForDegree({ role, schoolLevel }: OnboardingAnswers) {
  return role !== 'teacher' && countsUniversityYears(schoolLevel);
}

/** The patch, extended so that it also clears the answers which it makes meaningless. */
export function withoutStaleAnswers(answers: OnboardingAnswers, patch: OnboardingAnswers): OnboardingAnswers {
  const changesLevel = patch.schoolLevel !== undefined && patch.schoolLevel !== answers.schoolLevel;
  const changesSubjectQuestion = asksForDegree({ ...answers, ...patch }) !== asksForDegree(answers);
  return {
    ...patch,
    ...(changesLevel && { schoolYear: undefined }),
    ...(changesSubjectQuestion && { subject: undefined }),
  };
}
