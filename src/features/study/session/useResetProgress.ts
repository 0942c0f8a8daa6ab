import { useTranslate } from '@/core/localisation/useTranslate';
import { useResetStudySet } from '@/features/library/data/studySetChanges';
import { STUDY_MODES } from '@/features/study/session/studyModes';
import type { StudySession } from '@/features/study/session/useStudySession';
import { logApiError } from '@/service/errors';
import { useModalActions } from '@/ui/sheets/useModal';
import { useToast } from '@/ui/toasts/useToast';

/** Gives the action that asks whether to set all items of the method back, does so, and starts a new round. */
export function useResetProgress({ method, studySet, writesSettled, continueLearning, refetch }: StudySession) {
  const translate = useTranslate();
  const { showModal, hideModal } = useModalActions();
  const { showToast } = useToast();
  const { mutateAsync: resetStudySet } = useResetStudySet();

  async function confirmResetProgress() {
    await writesSettled();
    try {
      await resetStudySet({ studySetId: studySet._id, method });
    } catch (error) {
      logApiError(error, 'ERROR - resetting progress');
      hideModal();
      showToast({ type: 'error', title: translate('Failed to reset progress') });
      return;
    }
    hideModal();
    if (!STUDY_MODES[method].reloadsForNextRound) void refetch();
    await continueLearning({ wasReset: true });
  }

  return () =>
    showModal('reset', {
      title: translate('Reset progress'),
      description: translate(
        'Are you sure you want to reset everything in this study method to unfamiliar? Progress in your other study methods will not change.',
      ),
      onReset: confirmResetProgress,
    });
}
