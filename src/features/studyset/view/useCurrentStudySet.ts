import { useEffect, useEffectEvent } from 'react';
import type { StudySet } from '@/contract/models/studySet';
import { useStudySet } from '@/features/library/data/studySetQueries';
import { useStudySetGone } from '@/features/library/data/useStudySetGone';
import { isNotFoundError } from '@/service/errors';
import { notFoundAnswers } from '@/service/notFoundAnswers';

/** The set as last read, and until then as the opener knew it. `onGone` runs when it was deleted on another device. */
export function useCurrentStudySet(opened: StudySet, onGone: () => void): StudySet {
  const reportGone = useStudySetGone();
  const { data, error, refetch } = useStudySet(opened._id);
  const isGone = isNotFoundError(error);

  // Whatever isn't found while the set is open may be missing because the whole set is. The read that shows it joins in.
  useEffect(() => notFoundAnswers.subscribe(() => void refetch({ cancelRefetch: false })), [refetch]);

  const handleGone = useEffectEvent(() => {
    reportGone(opened._id);
    onGone();
  });

  useEffect(() => {
    if (isGone) handleGone();
  }, [isGone]);

  return data ?? opened;
}
