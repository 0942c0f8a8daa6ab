import { isAppLocale } from '@/contract/locales';
import { identifyTikTokUser, trackTikTokSignIn } from '@/core/analytics/attribution';
import type { Attempt, SessionState } from '@/features/account/session/sessionState';
import type { SessionUser } from '@/features/account/session/sessionUser';
import { storage } from '@/platform/storage/storage';
import { notifications } from '@/platform/system/notifications';
import { api } from '@/service/api';
import { logApiError } from '@/service/errors';
import { NotificationService } from '@/service/push/NotificationService';

/** At most once for an attempt, whichever road brought the user. Never fails. */
export async function runPostSignInTasks({ marks, noteAttempt }: SessionState, user: SessionUser) {
  const attempt = noteAttempt();
  if (!attempt.isCurrent() || marks.tasksAttempt === attempt.number) return;
  marks.tasksAttempt = attempt.number;

  const kind = marks.attributionKind;
  marks.attributionKind = null;
  if (kind) trackTikTokSignIn(user, { isVerifiedSignUp: kind === 'verifiedSignUp' });
  else identifyTikTokUser(user);

  await Promise.all([
    registerPushToken(attempt).catch((error) => console.warn('WARN - Push registration after sign-in failed:', error)),
    applyOnboardingLanguage(attempt).catch(logApiError),
  ]);
}

async function registerPushToken({ isCurrent }: Attempt) {
  const { granted } = await notifications.permission.get();
  if (granted && isCurrent()) await NotificationService.registerPushToken();
}

/** Writes the language of the questionnaire to the profile. A failure leaves it for the next sign-in or start. */
export async function applyOnboardingLanguage({ isCurrent }: Attempt) {
  const language = await storage.get('onboarding_language');
  if (language === null || !isCurrent()) return;
  if (isAppLocale(language)) await api.users.update({ language });
  if (isCurrent()) await storage.remove('onboarding_language');
}
