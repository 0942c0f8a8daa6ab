import { useQueryClient } from '@tanstack/react-query';
import { useTranslate } from '@/core/localisation/useTranslate';
import { afterRemoval } from '@/features/library/data/studySetChanges';
import { useToast } from '@/ui/toasts/useToast';

/** Answers what to do about a set that turns out to have been deleted on another device. */
export function useStudySetGone() {
  const cache = useQueryClient();
  const translate = useTranslate();
  const { showToast } = useToast();

  return (studySetId: string) => {
    afterRemoval(cache, [studySetId]);
    showToast({ type: 'error', title: translate('Study set unavailable') });
  };
}
