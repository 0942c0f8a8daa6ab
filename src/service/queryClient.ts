import { QueryClient } from '@tanstack/react-query';
import { isAccountPendingDeletionError, TimeoutError } from '@/service/errors';

// An offline browser would pause requests behind an endless spinner. They fail instead, as on a phone.
const networkMode = 'always';

export const queryClient = new QueryClient({
  defaultOptions: {
    queries: {
      staleTime: 0,
      gcTime: 30 * 60_000,
      retry: (earlierFailures, error) =>
        earlierFailures < 1 && !isAccountPendingDeletionError(error) && !(error instanceof TimeoutError),
      refetchOnWindowFocus: true,
      refetchOnMount: true,
      refetchOnReconnect: true,
      networkMode,
    },
    mutations: { networkMode },
  },
});

/** Forgets everything; nothing is fetched until a screen asks again. */
export function clearQueryCache() {
  queryClient.clear();
}

/** Marks everything stale; what is on screen is fetched again at once. */
export function refetchQueryCache() {
  void queryClient.invalidateQueries();
}
