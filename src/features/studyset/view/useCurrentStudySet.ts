import { useQueryClient } from '@tanstack/react-query';
import { useEffect, useEffectEvent } from 'react';
import type { StudySet } from '@/contract/models/studySet';
import { useTranslate } from '@/core/localisation/useTranslate';
import { afterRemoval } from '@/features/library/data/studySetChanges';
import { useStudySet } from '@/features/library/data/studySetQueries';
import { isNotFoundError } from '@/service/errors';
import { useToast } from '@/ui/toasts/useToast';

/** The set as last read, and until then as the opener knew it. `onGone` runs when it was deleted on another device. */
export function useCurrentStudySet(opened: StudySet, onGone: () => void): StudySet {
  const cache = useQueryClient();
  const translate = useTranslate();
  const { showToast } = useToast();
  const { data, error } = useStudySet(opened._id);
  const isGone = isNotFoundError(error);

  const handleGone = useEffectEvent(() => {
    afterRemoval(cache, [opened._id]);
    showToast({
      type: 'error',
      title: translate('Error'),
      message: translate(
        "This shared study set couldn't be found. The link may be broken or the set may have been deleted.",
      ),
    });
    onGone();
  });

  useEffect(() => {
    if (isGone) handleGone();
  }, [isGone]);

  return data ?? opened;
}
