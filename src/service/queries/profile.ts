import { queryOptions, useQuery } from '@tanstack/react-query';
import type { UserProfile } from '@/contract/models/user';
import { api } from '@/service/api';
import { queryClient } from '@/service/queryClient';

export const PREFERENCES_KEY = ['preferences'] as const;

/** The one read of the signed-in user's profile. A sign-out or another user empties the cache. */
export const preferencesQuery = queryOptions({
  queryKey: PREFERENCES_KEY,
  queryFn: () => api.users.getProfile(),
  staleTime: 5 * 60_000,
});

export function usePreferences({ enabled = true }: { enabled?: boolean } = {}) {
  return useQuery({ ...preferencesQuery, enabled });
}

/** Always asks the service, or joins a read that is under way. */
export function readProfile() {
  return queryClient.fetchQuery({ ...preferencesQuery, staleTime: 0, retry: false });
}

/** For when the profile may have changed since a read under way began. */
export async function readProfileAnew() {
  await queryClient.cancelQueries({ queryKey: PREFERENCES_KEY });
  return readProfile();
}

/** Call it once the service has the change: a read that is cancelled answers with what the cache holds. */
export function noteProfileChange(change: Partial<UserProfile>) {
  queryClient.setQueryData(preferencesQuery.queryKey, (profile) => profile && { ...profile, ...change });
}
