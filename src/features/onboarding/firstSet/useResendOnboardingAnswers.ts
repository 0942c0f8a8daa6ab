import { useEffect, useEffectEvent } from 'react';
import { afterFirstScreen } from '@/core/firstScreen';
import { useAuth } from '@/features/account/session/useAuth';
import { storage } from '@/platform/storage/storage';

/** While the first study set is pending, its own screen sends them. */
async function hasUnsentAnswers(userId: string) {
  const [owner, isPending] = await Promise.all([
    storage.get('onboarding_answers_owner'),
    storage.get('onboarding_first_study_set_pending'),
  ]);
  return owner === userId && !isPending;
}

/** Each time the app starts for an account whose answers have not reached the service, it sends them again. */
export function useResendOnboardingAnswers() {
  const { user } = useAuth();
  const userId = user?.id;
  const latestUser = useEffectEvent(() => user);

  useEffect(() => {
    if (!userId) return;
    let isCurrent = true;

    async function resend(id: string) {
      if (!(await hasUnsentAnswers(id))) return;
      await afterFirstScreen();
      const { resendAnswers } = await import('@/features/onboarding/answers/submitAnswers');
      const account = latestUser();
      if (isCurrent && account) await resendAnswers(account);
    }
    resend(userId).catch((error) => console.error('ERROR - Could not save onboarding answers:', error));

    return () => {
      isCurrent = false;
    };
  }, [userId]);
}
