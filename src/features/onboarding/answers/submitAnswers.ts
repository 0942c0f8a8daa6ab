import type { SavedOnboardingAnswers } from '@/contract/models/user';
import { trackEvent } from '@/core/analytics/events';
import type { SessionUser } from '@/features/account/session/sessionUser';
import type { OnboardingAnswers } from '@/features/onboarding/answers/onboardingAnswers';
import { clearOnboardingAnswers, loadOnboardingAnswers } from '@/features/onboarding/answers/storedAnswers';
import { FLOW } from '@/features/onboarding/onboardingEvents';
import { storage } from '@/platform/storage/storage';
import { api } from '@/service/api';
import { noteProfileChange } from '@/service/queries/profile';
import { firstName } from '@/ui/text/firstName';

type Account = Pick<SessionUser, 'id' | 'name'>;

const readOwner = () => storage.get('onboarding_answers_owner').catch(() => null);

function toOnboardingSubmission({ name: _name, role = 'other', ...rest }: OnboardingAnswers): SavedOnboardingAnswers {
  return { role, ...rest };
}

function trackOnboardingAnswers(answers: OnboardingAnswers) {
  const all = {
    onboarding_role: answers.role,
    onboarding_intent: answers.intent,
    onboarding_subject: answers.subject,
    onboarding_worry: answers.worry,
    onboarding_goal: answers.goal,
    onboarding_daily_minutes: answers.dailyMinutes,
    onboarding_school_level: answers.schoolLevel,
    onboarding_school_year: answers.schoolYear,
    onboarding_referral_source: answers.referralSource,
  };
  const person = Object.fromEntries(Object.entries(all).filter(([, value]) => value !== undefined));
  trackEvent('onboarding_answers_submitted', { ...person, ...FLOW, $set: person });
}

/** The stored answers, unless they are waiting to reach another account. */
export async function loadAnswersFor(userId: string): Promise<OnboardingAnswers> {
  const [answers, owner] = await Promise.all([loadOnboardingAnswers(), readOwner()]);
  return owner && owner !== userId ? {} : answers;
}

/** Never fails: answers that could not be sent stay on the device, noted as this account's. */
export async function submitAnswers(answers: OnboardingAnswers, account: Account) {
  if (Object.keys(answers).length === 0) return;
  try {
    if ((await readOwner()) !== account.id) {
      trackOnboardingAnswers(answers);
      // Noted ahead of the call, in case the app ends during it. A full device is no reason not to send.
      await storage.set('onboarding_answers_owner', account.id).catch(() => {});
    }
    await api.users.saveOnboarding(toOnboardingSubmission(answers));

    const name = firstName(answers.name);
    if (name && !account.name.trim()) {
      await api.users.update({ name });
      noteProfileChange({ name });
    }
    await clearOnboardingAnswers();
  } catch (error) {
    console.error('ERROR - Could not save onboarding answers:', error);
  }
}

export async function resendAnswers(account: Account) {
  await submitAnswers(await loadAnswersFor(account.id), account);
}
