import { useTranslate } from '@/core/localisation/useTranslate';
import { trackStudyEvent } from '@/features/library/model/studyEvents';
import { useLatest } from '@/features/study/session/useLatest';
import { useStateFor } from '@/features/study/session/useStateFor';
import type { StudySession } from '@/features/study/session/useStudySession';
import { api } from '@/service/api';
import { logApiError } from '@/service/errors';
import { useToast } from '@/ui/toasts/useToast';

const FETCH = {
  quiz: (id: string, questionId: string) => api.studyMethods.quiz.explain({ id, questionId }),
  fillInTheBlank: (id: string, questionId: string) => api.studyMethods.fillInTheBlank.explain({ id, questionId }),
  writtenTests: (id: string, testId: string) => api.studyMethods.writtenTests.explain({ id, testId }),
};

const HIDDEN = { explanation: null as string | null, isLoadingExplanation: false };

export type ExplainedMethod = keyof typeof FETCH;
export type Explanation = ReturnType<typeof useExplanation>;

/** The explanation of the item on screen. One that had to be fetched stays with its item, even if it comes late. */
export function useExplanation(session: StudySession<ExplainedMethod>) {
  const translate = useTranslate();
  const { showToast } = useToast();
  const { method, studySet, item, visit, verdict } = session;
  const [shown, update] = useStateFor(visit, HIDDEN);
  const currentVisit = useLatest(visit);

  async function revealExplanation() {
    if (!item) return;
    const show = (explanation: string, source: 'stored' | 'fetched') => {
      update({ explanation, isLoadingExplanation: false });
      const correct = verdict?.correct ?? false;
      trackStudyEvent('explanation_viewed', studySet._id, { method, correct, topic: item.topic ?? null, source });
    };
    if (item.explanation) return show(item.explanation, 'stored');

    update({ isLoadingExplanation: true });
    await FETCH[method](studySet._id, item._id).then(
      ({ explanation }) => {
        session.storeExplanation(item._id, explanation);
        if (currentVisit() === visit) show(explanation, 'fetched');
      },
      (error) => {
        logApiError(error, 'ERROR - fetching explanation:');
        showToast({ type: 'error', title: translate('Something went wrong. Please try again.'), apiError: error });
        update({ isLoadingExplanation: false });
      },
    );
  }

  return { ...shown, revealExplanation };
}
