import { infiniteQueryOptions, useInfiniteQuery, useQueryClient, type QueryClient } from '@tanstack/react-query';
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
import { FOLDERS_KEY } from '@/service/queries/folders';

export async function readStudySetListPage(cache: QueryClient, scope: string, page: StudySetSort & { after?: string }) {
  if (scope === ALL_STUDY_SETS) return api.studySets.list(page);
  try {
    return await api.folders.listStudySets({ id: scope, ...page });
  } catch (error) {
    // The folder was deleted elsewhere. Once the folder list knows, the library leaves it, before any error shows.
    if (!page.after && isNotFoundError(error)) await cache.invalidateQueries({ queryKey: FOLDERS_KEY });
    throw error;
  }
}

export function studySetListQuery(scope: string, { sortBy, sortDirection }: StudySetSort) {
  return infiniteQueryOptions({
    queryKey: studySetListKey(scope, { sortBy, sortDirection }),
    queryFn: ({ client, pageParam: after }) => readStudySetListPage(client, scope, { sortBy, sortDirection, after }),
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
