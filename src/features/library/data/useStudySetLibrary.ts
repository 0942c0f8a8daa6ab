import { useQueryClient } from '@tanstack/react-query';
import { useEffect, useRef, useState } from 'react';
import type { StudySet, StudySetSort } from '@/contract/models/studySet';
import { useStudySetListGenerationPolling } from '@/features/library/data/generationPolling';
import { invalidateAll, studySetListKey } from '@/features/library/data/queryKeys';
import {
  flattenStudySetPages,
  refetchFirstStudySetListPage,
  updateStudySetList,
} from '@/features/library/data/studySetPages';
import { useRereadOnReturn } from '@/features/library/data/useRereadOnReturn';
import { useStudySetList } from '@/features/library/data/useStudySetList';
import { isSameSort, useStudySetSort } from '@/features/library/data/useStudySetSort';
import { isNotFoundError } from '@/service/errors';
import { FOLDERS_KEY } from '@/service/queries/folders';
import { PREFERENCES_KEY } from '@/service/queries/profile';

/** The indicator stays a moment after the read, so that a quick refresh can be seen to have happened. */
const REFRESH_LINGERS_MS = 1000;

export type StudySetLibrary = {
  /** "all", or a folder's id. */
  folderId: string;
  sort: StudySetSort;
  studySets: StudySet[];
  isInitialLoading: boolean;
  /** The read failed and there is nothing to show. */
  hasFailed: boolean;
  isLoadingMore: boolean;
  /** The next page could not be read. A lost anchor doesn't count: the list starts over by itself. */
  hasPageFailed: boolean;
  isRefreshing: boolean;
  loadMore: () => void;
  /** Hears which card is the first in view. */
  lookAt: (card: number) => void;
  /** Goes back to a fresh first page, and reads the folders again. */
  refresh: () => void;
  changeSort: (sort: StudySetSort) => void;
  /** Writes the order into the cached list. Telling the service is up to `useStudySetOrdering`. */
  saveOrder: (studySets: StudySet[]) => void;
  /** While a drag or its saves are under way, `refresh` and `changeSort` do nothing. */
  setIsOrdering: (isOrdering: boolean) => void;
};

/** Everything that the library list needs about the study sets of one scope. */
export function useStudySetLibrary(folderId: string): StudySetLibrary {
  const cache = useQueryClient();
  const { sort, isReady, isOutOfReach, setSort } = useStudySetSort(folderId);
  const listKey = studySetListKey(folderId, sort);
  const list = useStudySetList(folderId, sort, { enabled: isReady });
  const { data, isPending, isFetching, isError, hasNextPage, isFetchingNextPage, fetchNextPage, refetch } = list;
  const studySets = flattenStudySetPages(data);
  const isEmpty = studySets.length === 0;
  const hasFailed = isEmpty && (isError || isOutOfReach);
  const isOrdering = useRef(false);
  const [isRefreshing, showRefreshOf] = useRefreshIndicator();

  const lookAt = useRereadOnReturn(folderId, sort, async () => isReady && refetch());
  useStudySetListGenerationPolling(studySets, listKey);

  async function readNextPage() {
    // Cancelling a re-read of the loaded pages would leave them stale for good: it is joined, and the page follows.
    const read = await fetchNextPage({ cancelRefetch: false });
    if (isFetching && read.hasNextPage) await fetchNextPage({ cancelRefetch: false });
  }

  return {
    folderId,
    sort,
    studySets,
    isInitialLoading: !isOutOfReach && (!isReady || isPending || (isEmpty && isFetching && !isError)),
    hasFailed,
    isLoadingMore: isFetchingNextPage,
    hasPageFailed: list.isFetchNextPageError && !isNotFoundError(list.error),
    isRefreshing,
    lookAt,
    loadMore() {
      if (hasNextPage && !isFetchingNextPage) void readNextPage();
    },
    refresh() {
      if (isOrdering.current) return;
      invalidateAll(cache, isOutOfReach ? [FOLDERS_KEY, PREFERENCES_KEY] : [FOLDERS_KEY]);
      void showRefreshOf(refetchFirstStudySetListPage(cache, listKey));
    },
    changeSort(next) {
      if (!isOrdering.current && !isSameSort(next, sort)) setSort(next);
    },
    saveOrder: (ordered) => updateStudySetList(cache, listKey, () => ordered),
    setIsOrdering(flag) {
      isOrdering.current = flag;
    },
  };
}

function useRefreshIndicator() {
  // A new object for each step, so that every finished read starts the moment anew.
  const [refresh, setRefresh] = useState<{ phase: 'reading' | 'lingering' }>();

  useEffect(() => {
    if (refresh?.phase !== 'lingering') return;
    const timer = setTimeout(() => setRefresh(undefined), REFRESH_LINGERS_MS);
    return () => clearTimeout(timer);
  }, [refresh]);

  async function showRefreshOf(read: Promise<void>) {
    setRefresh({ phase: 'reading' });
    await read;
    setRefresh({ phase: 'lingering' });
  }

  return [refresh !== undefined, showRefreshOf] as const;
}
