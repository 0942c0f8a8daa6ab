import { useEffect, useEffectEvent } from 'react';
import type { StudySet } from '@/contract/models/studySet';
import { useStudySet } from '@/features/library/data/studySetQueries';
import { useStudySetGone } from '@/features/library/data/useStudySetGone';
import { isNotFoundError } from '@/service/errors';

/** The set as last read, and until then as the opener knew it. `onGone` runs when it was deleted on another device. */
export function useCurrentStudySet(opened: StudySet, onGone: () => void): StudySet {
  const reportGone = useStudySetGone();
  const { data, error } = useStudySet(opened._id);
  const isGone = isNotFoundError(error);

  const handleGone = useEffectEvent(() => {
    reportGone(opened._id);
    onGone();
  });

  useEffect(() => {
    if (isGone) handleGone();
  }, [isGone]);

  return data ?? opened;
}
