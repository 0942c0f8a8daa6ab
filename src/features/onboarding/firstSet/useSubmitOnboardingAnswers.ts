import { useEffect, useState } from 'react';
import { useAuth } from '@/features/account/session/useAuth';
import type { OnboardingAnswers } from '@/features/onboarding/answers/onboardingAnswers';
import { loadAnswersFor, submitAnswers } from '@/features/onboarding/answers/submitAnswers';

/** Sends the stored answers for the signed-in user, and gives them. Null until they are loaded. */
export function useSubmitOnboardingAnswers() {
  const { id, name = '' } = useAuth().user ?? {};
  const [answers, setAnswers] = useState<OnboardingAnswers | null>(null);

  useEffect(() => {
    if (!id) return;
    let isCurrent = true;

    void loadAnswersFor(id).then((loaded) => {
      if (!isCurrent) return;
      // Once sent they are gone from the device, while the screen still greets with them.
      setAnswers((shown) => shown ?? loaded);
      return submitAnswers(loaded, { id, name });
    });

    return () => {
      isCurrent = false;
    };
  }, [id, name]);

  return answers;
}
