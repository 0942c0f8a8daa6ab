import { queryOptions, useQuery, type QueryClient } from '@tanstack/react-query';
import { LIBRARY_STALE_MS, RECENT_STUDY_SETS_KEY, studySetKey } from '@/features/library/data/queryKeys';
import { api } from '@/service/api';

type Switch = { enabled?: boolean };

export function studySetQueryOptions(id: string) {
  return queryOptions({ queryKey: studySetKey(id), queryFn: () => api.studySets.get({ id }), staleTime: 15_000 });
}

export function useStudySet(id: string, { enabled = true }: Switch = {}) {
  return useQuery({ ...studySetQueryOptions(id), enabled });
}

/** Always asks the service, or joins a read that is under way. The answer also goes into the cache. */
export function fetchStudySetStatus(cache: QueryClient, id: string) {
  return cache.fetchQuery({ ...studySetQueryOptions(id), staleTime: 0, retry: false });
}

export const recentStudySetsQuery = queryOptions({
  queryKey: RECENT_STUDY_SETS_KEY,
  queryFn: () => api.studySets.list({}),
  staleTime: LIBRARY_STALE_MS,
});

export function useRecentStudySets() {
  return useQuery(recentStudySetsQuery);
}
