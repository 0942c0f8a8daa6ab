import { useQueryClient, type QueryKey } from '@tanstack/react-query';
import { useEffect, useEffectEvent } from 'react';
import type { StudySet } from '@/contract/models/studySet';
import { pollStudySet } from '@/features/library/data/pollStudySet';
import { studySetKey } from '@/features/library/data/queryKeys';
import { updateStudySetList } from '@/features/library/data/studySetPages';
import { isStudySetGenerating } from '@/features/library/model/generation';
import { useIsScreenFocused } from '@/ui/focus/useIsScreenFocused';

/** While the screen is in front, follows the generating sets of a cached list, and updates their entries in place. */
export function useStudySetListGenerationPolling(studySets: readonly StudySet[], listKey: QueryKey) {
  const cache = useQueryClient();
  const isFocused = useIsScreenFocused();
  const generating = studySets
    .filter(isStudySetGenerating)
    .map(({ _id }) => _id)
    .sort()
    .join();

  const merge = useEffectEvent((fresh: StudySet) =>
    updateStudySetList(cache, listKey, (sets) =>
      sets.map((set) => (set._id === fresh._id ? { ...set, ...fresh } : set)),
    ),
  );

  useEffect(() => {
    if (!isFocused || !generating) return;

    const stops = generating.split(',').map((id) => {
      const stop = pollStudySet(cache, id, { onRead: take, isDueNow: true });

      function take(fresh: StudySet) {
        merge(fresh);
        if (isStudySetGenerating(fresh)) return;
        stop();
        void cache.invalidateQueries({ queryKey: studySetKey(id) });
      }
      return stop;
    });
    return () => stops.forEach((stop) => stop());
  }, [cache, isFocused, generating]);
}
