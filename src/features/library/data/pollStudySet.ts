import { QueryObserver, type QueryClient } from '@tanstack/react-query';
import type { StudySet } from '@/contract/models/studySet';
import { studySetQueryOptions } from '@/features/library/data/studySetQueries';
import { isNotFoundError } from '@/service/errors';

const POLL_EVERY_MS = 2000;

type Options = {
  /** Gets what the service answered, and when. */
  onRead: (set: StudySet, readAt: number) => void;
  onFailure?: (error: Error) => void;
  isDueNow?: boolean;
};

/**
 * Reads the set into the cache every two seconds, for as long as there is such a set. Answers the way to stop. After a
 * failed read the next one tries again.
 */
export function pollStudySet(cache: QueryClient, id: string, { onRead, onFailure, isDueNow = false }: Options) {
  const observer = new QueryObserver(cache, {
    ...studySetQueryOptions(id),
    retry: false,
    refetchOnMount: isDueNow && 'always',
    refetchInterval: ({ state }) => !isNotFoundError(state.error) && POLL_EVERY_MS,
    refetchIntervalInBackground: true,
    // A change made on this device is no news from the service, and leaves the time as it was.
    notifyOnChangeProps: ['dataUpdatedAt', 'errorUpdatedAt'],
  });
  return observer.subscribe(({ data, dataUpdatedAt, error }) => {
    if (error) onFailure?.(error);
    else if (data) onRead(data, dataUpdatedAt);
  });
}
