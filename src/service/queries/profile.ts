import { queryOptions, useQuery } from '@tanstack/react-query';
import type { UserProfile } from '@/contract/models/user';
import { api } from '@/service/api';
import { queryClient } from '@/service/queryClient';

export const PROFILE_KEY = ['preferences'] as const;

/** The one read of the signed-in user's profile. A sign-out or another user empties the cache. */
export const profileQuery = queryOptions({
  queryKey: PROFILE_KEY,
  queryFn: () => api.users.getProfile(),
  staleTime: 5 * 60_000,
});

export function useProfile({ enabled = true }: { enabled?: boolean } = {}) {
  return useQuery({ ...profileQuery, enabled });
}

/** Always asks the service, or joins a read that is under way. */
export function readProfile() {
  return queryClient.fetchQuery({ ...profileQuery, staleTime: 0, retry: false });
}

/** For when the profile may have changed since a read under way began. */
export async function readProfileAnew() {
  await queryClient.cancelQueries({ queryKey: PROFILE_KEY });
  return readProfile();
}

/** Call it once the service has the change: a read that is cancelled answers with what the cache holds. */
export function noteProfileChange(change: Partial<UserProfile>) {
  queryClient.setQueryData(profileQuery.queryKey, (profile) => profile && { ...profile, ...change });
}
