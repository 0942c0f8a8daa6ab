import { useMutation, useQueryClient, type QueryClient } from '@tanstack/react-query';
import type { StudySetSort } from '@/contract/models/studySet';
import { parseStudySetSort } from '@/contract/rules/studySetSort';
import { ALL_STUDY_SETS } from '@/features/library/data/queryKeys';
import { api } from '@/service/api';
import { TimeoutError } from '@/service/errors';
import { FOLDERS_KEY, useFolders, type FolderList } from '@/service/queries/folders';
import { PREFERENCES_KEY, preferencesQuery, usePreferences } from '@/service/queries/profile';

export function isSameSort(a: StudySetSort, b: StudySetSort | undefined): boolean {
  return a.sortBy === b?.sortBy && a.sortDirection === b.sortDirection;
}

const sortOfFolder = (list: FolderList | undefined, id: string) =>
  list?.folders.find((folder) => folder.id === id)?.studySetSort;

/** The whole library's sort is kept in the profile. */
function profileSource(cache: QueryClient) {
  return {
    queryKey: PREFERENCES_KEY,
    read: () => cache.getQueryData(preferencesQuery.queryKey)?.studySetSort,
    write: (studySetSort: StudySetSort) =>
      cache.setQueryData(preferencesQuery.queryKey, (profile) => profile && { ...profile, studySetSort }),
    save: (studySetSort: StudySetSort): Promise<unknown> => api.users.update({ studySetSort }),
  };
}

function folderSource(cache: QueryClient, id: string) {
  return {
    queryKey: FOLDERS_KEY,
    read: () => sortOfFolder(cache.getQueryData<FolderList>(FOLDERS_KEY), id),
    write: (studySetSort: StudySetSort) =>
      cache.setQueryData<FolderList>(
        FOLDERS_KEY,
        (list) =>
          list && { ...list, folders: list.folders.map((each) => (each.id === id ? { ...each, studySetSort } : each)) },
      ),
    save: (studySetSort: StudySetSort): Promise<unknown> => api.folders.update({ id, studySetSort }),
  };
}

/** The sort of a scope. A new choice shows at once; a scope's saves reach the service one after another. */
export function useStudySetSort(scope: string) {
  const cache = useQueryClient();
  const isAll = scope === ALL_STUDY_SETS;
  const profile = usePreferences({ enabled: isAll });
  const folders = useFolders({ enabled: !isAll });

  const read = isAll ? profile : folders;
  const isOutOfReach = !read.data && read.error instanceof TimeoutError;

  const source = isAll ? profileSource(cache) : folderSource(cache, scope);
  const saveScope = `study-set-sort:${scope}`;
  // The key also keeps a waiting save bound to its own scope when the hook moves on to another.
  const mutationKey = [saveScope];

  const { mutate } = useMutation({
    mutationKey,
    scope: { id: saveScope },
    mutationFn: source.save,
    async onMutate(sort) {
      await cache.cancelQueries({ queryKey: source.queryKey });
      source.write(sort);
    },
    // Only the last save decides: reading the source any earlier would overwrite the choices that still wait.
    onSettled(_, error, sort) {
      const isLast = cache.isMutating({ mutationKey }) <= 1;
      if (isLast && (error || !isSameSort(sort, source.read()))) {
        void cache.invalidateQueries({ queryKey: source.queryKey });
      }
    },
  });

  return {
    sort: parseStudySetSort(isAll ? profile.data?.studySetSort : sortOfFolder(folders.data, scope)),
    /** The source has loaded or failed. One that failed is pending again while it is read anew, and still counts. */
    isReady: read.isFetched && !isOutOfReach,
    /** Nobody answers, so whoever waits for the list would wait as long again. */
    isOutOfReach,
    setSort: (sort: StudySetSort) => mutate(sort),
  };
}
