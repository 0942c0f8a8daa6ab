import type { QueryClient } from '@tanstack/react-query';
import { DEFAULT_STUDY_SET_SORT } from '@/contract/constants';
import { ALL_STUDY_SETS } from '@/features/library/data/queryKeys';
import { studySetListQuery } from '@/features/library/data/useStudySetList';
import { foldersQuery } from '@/service/queries/folders';

/** Asks for the home's data at once. The profile names the sort; rather than wait for it, this bets on the usual one. */
export function prefetchLibrary(cache: QueryClient) {
  void cache.prefetchQuery(foldersQuery);
  void cache.prefetchInfiniteQuery(studySetListQuery(ALL_STUDY_SETS, DEFAULT_STUDY_SET_SORT));
}
