import type { QueryClient, QueryKey } from '@tanstack/react-query';
import type { StudySetSort } from '@/contract/models/studySet';

/** The scope of the whole library. Any other scope is a folder's id. */
export const ALL_STUDY_SETS = 'all';

export const LIBRARY_STALE_MS = 5 * 60_000;

const STUDY_SETS_KEY = ['studySets'] as const;
const FOLDER_STUDY_SETS_KEY = ['folderStudySets'] as const;
export const RECENT_STUDY_SETS_KEY = [...STUDY_SETS_KEY, 'recent'] as const;

/** Between them these prefixes reach every cached list of study sets. */
export const LIST_FAMILIES = [STUDY_SETS_KEY, FOLDER_STUDY_SETS_KEY] as const;

export function studySetKey(id: string) {
  return ['studySet', id] as const;
}

/** The prefix of a scope's lists in every sort. */
export function studySetScopeKey(scope: string): QueryKey {
  return scope === ALL_STUDY_SETS ? STUDY_SETS_KEY : [...FOLDER_STUDY_SETS_KEY, scope];
}

export function studySetListKey(scope: string, sort: StudySetSort): QueryKey {
  return [...studySetScopeKey(scope), sort];
}

/** What is on screen is read again at once. Nobody waits for that: the change itself is done. */
export function invalidateAll(cache: QueryClient, prefixes: readonly QueryKey[]) {
  for (const queryKey of prefixes) void cache.invalidateQueries({ queryKey });
}

/** Keeps an answer that left the service before a change from overwriting it. */
export async function cancelAll(cache: QueryClient, prefixes: readonly QueryKey[]) {
  await Promise.all(prefixes.map((queryKey) => cache.cancelQueries({ queryKey })));
}

/** Edits a cached entry. A plain write would also pass it off as freshly read, and a due re-read would never come. */
export function patchEntry<Data>(cache: QueryClient, queryKey: QueryKey, change: (data: Data) => Data) {
  const state = cache.getQueryState<Data>(queryKey);
  if (state?.data === undefined) return;
  cache.setQueryData(queryKey, change(state.data), { updatedAt: state.dataUpdatedAt });
  if (state.isInvalidated) void cache.invalidateQueries({ queryKey, exact: true, refetchType: 'none' });
}
