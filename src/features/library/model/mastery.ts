import { STUDY_STATUSES, type StudyStatus } from '@/contract/constants';
import type { StudyProgress } from '@/contract/models/progress';
import { knownStatus } from '@/contract/rules/progress';

/** One stage up or down the ladder, and no further than its ends. */
export function getNextStatus(current: string | null | undefined, isCorrect: boolean): StudyStatus {
  const status = knownStatus(current);
  return STUDY_STATUSES[STUDY_STATUSES.indexOf(status) + (isCorrect ? 1 : -1)] ?? status;
}

/** Whether this very answer mastered the last item that was left. */
export function completesMastery(statusBefore: string | undefined, itemsAfter: readonly { status?: string }[]) {
  return (
    statusBefore !== 'mastered' && itemsAfter.length > 0 && itemsAfter.every(({ status }) => status === 'mastered')
  );
}

export function inProgressCount(progress?: StudyProgress): number {
  return progress ? progress.learning + progress.familiar : 0;
}
