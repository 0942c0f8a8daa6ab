import type { StudyProgress } from '@/contract/models/progress';

/** Whether this very answer mastered the last item that was left. */
export function completesMastery(statusBefore: string | undefined, itemsAfter: readonly { status?: string }[]) {
  return (
    statusBefore !== 'mastered' && itemsAfter.length > 0 && itemsAfter.every(({ status }) => status === 'mastered')
  );
}

export function inProgressCount(progress?: StudyProgress): number {
  return progress ? progress.learning + progress.familiar : 0;
}
