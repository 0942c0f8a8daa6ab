import { PROGRESS_METHODS, type ProgressMethod } from '@/contract/constants';
import type { StudyProgress } from '@/contract/models/progress';
import type { StudySet } from '@/contract/models/studySet';
import { isFullyMastered, progressTotal } from '@/contract/rules/progress';

type ProgressByMethod = StudySet['progressByMethod'];

function otherMethods(progressByMethod: ProgressByMethod, method: ProgressMethod): StudyProgress[] {
  return PROGRESS_METHODS.flatMap((other) => (other === method ? [] : (progressByMethod?.[other] ?? [])));
}

/** `counts` stand in for the method's own entry, which is older. */
export function isStudySetMasteredAfter(byMethod: ProgressByMethod, method: ProgressMethod, counts: StudyProgress) {
  const isDone = (progress: StudyProgress) => progress.mastered === progressTotal(progress);
  return isFullyMastered(counts) && otherMethods(byMethod, method).every(isDone);
}

export function studySetItemTotal(byMethod: ProgressByMethod, method: ProgressMethod, counts: StudyProgress) {
  return [counts, ...otherMethods(byMethod, method)].reduce((total, progress) => total + progressTotal(progress), 0);
}
