import { infiniteQueryOptions, useInfiniteQuery, useQueryClient } from '@tanstack/react-query';
import { useEffect } from 'react';
import type { StudySetSort } from '@/contract/models/studySet';
import { ALL_STUDY_SETS, LIBRARY_STALE_MS, studySetListKey } from '@/features/library/data/queryKeys';
import {
  isStudySetListStalled,
  nextStudySetListAnchor,
  refetchFirstStudySetListPage,
} from '@/features/library/data/studySetPages';
import { api } from '@/service/api';
import { isNotFoundError } from '@/service/errors';

export function studySetListQuery(scope: string, { sortBy, sortDirection }: StudySetSort) {
  return infiniteQueryOptions({
    queryKey: studySetListKey(scope, { sortBy, sortDirection }),
    queryFn: ({ pageParam: after }) =>
      scope === ALL_STUDY_SETS
        ? api.studySets.list({ sortBy, sortDirection, after })
        : api.folders.listStudySets({ id: scope, sortBy, sortDirection, after }),
    initialPageParam: undefined as string | undefined,
    getNextPageParam: nextStudySetListAnchor,
    staleTime: LIBRARY_STALE_MS,
  });
}

/** A scope's sets, page by page. When the service can't continue where the list stopped, it starts over. */
export function useStudySetList(
  scope: string,
  { sortBy, sortDirection }: StudySetSort,
  { enabled = true }: { enabled?: boolean } = {},
) {
  const cache = useQueryClient();
  const list = useInfiniteQuery({ ...studySetListQuery(scope, { sortBy, sortDirection }), enabled });

  const isAnchorGone = list.isFetchNextPageError && isNotFoundError(list.error);
  const needsRecovery = isAnchorGone || isStudySetListStalled(list.data);

  useEffect(() => {
    if (needsRecovery) void refetchFirstStudySetListPage(cache, studySetListKey(scope, { sortBy, sortDirection }));
  }, [needsRecovery, cache, scope, sortBy, sortDirection]);

  return list;
}
