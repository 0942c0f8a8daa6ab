// None of these shows a message: that is for the screen that asked for the change.
import { useMutation, useQueryClient, type QueryClient } from '@tanstack/react-query';
import type { ProgressMethod } from '@/contract/constants';
import { cancelAll, invalidateAll, LIST_FAMILIES, patchEntry, studySetKey } from '@/features/library/data/queryKeys';
import { changeListedStudySet, findListedStudySet } from '@/features/library/data/studySetPages';
import { announceRemoved } from '@/features/library/data/studySetRemovals';
import { api } from '@/service/api';
import { isNotFoundError } from '@/service/errors';
import { FOLDERS_KEY, type FolderList } from '@/service/queries/folders';
import { forgetRatingsIn } from '@/service/ratings';

const LISTS_AND_COUNTS = [...LIST_FAMILIES, FOLDERS_KEY];

/** Also for sets that turn out to have been deleted on another device. */
export function afterRemoval(cache: QueryClient, studySetIds: string[]) {
  invalidateAll(cache, LISTS_AND_COUNTS);
  announceRemoved(studySetIds);
}

/** After a failed change: what was deleted on another device leaves the lists, or every further try would fail too. */
function dropIfGone(cache: QueryClient, error: unknown) {
  if (isNotFoundError(error)) invalidateAll(cache, LISTS_AND_COUNTS);
}

export function useDeleteStudySet() {
  const cache = useQueryClient();
  return useMutation({
    mutationFn: (id: string) => api.studySets.remove({ id }),
    onSuccess: (_, id) => afterRemoval(cache, [id]),
  });
}

export function useBulkDeleteStudySets() {
  const cache = useQueryClient();
  return useMutation({
    mutationFn: (studySetIds: string[]) => api.studySets.removeMany({ studySetIds }),
    onSuccess: (_, studySetIds) => afterRemoval(cache, studySetIds),
  });
}

export function useRenameStudySet() {
  const cache = useQueryClient();
  return useMutation({
    mutationFn: ({ studySetId, newTitle }: { studySetId: string; newTitle: string }) =>
      api.studySets.rename({ id: studySetId, name: newTitle }),
    onSuccess: (_, { studySetId }) => invalidateAll(cache, [...LIST_FAMILIES, studySetKey(studySetId)]),
    onError: (error) => dropIfGone(cache, error),
  });
}

/** Without a method, all progress is reset. */
export function useResetStudySet() {
  const cache = useQueryClient();
  return useMutation({
    async mutationFn({ studySetId, method }: { studySetId: string; method?: ProgressMethod }) {
      await api.studySets.reset({ id: studySetId, method });
      await forgetRatingsIn(studySetId, method);
    },
    onSuccess: (_, { studySetId }) => invalidateAll(cache, [...LIST_FAMILIES, studySetKey(studySetId)]),
    onError: (error) => dropIfGone(cache, error),
  });
}

export function useMoveStudySetToFolder() {
  const cache = useQueryClient();
  return useMutation({
    mutationFn: ({ studySetId, folderId }: { studySetId: string; folderId: string }) =>
      api.folders.moveStudySet({ id: studySetId, folderId }),
    async onMutate({ studySetId, folderId }) {
      await cancelAll(cache, LIST_FAMILIES);
      const previousFolderId = findListedStudySet(cache, studySetId)?.folderId ?? null;
      changeListedStudySet(cache, studySetId, { folderId });
      return { previousFolderId };
    },
    onError(error, { studySetId }, before) {
      if (before) changeListedStudySet(cache, studySetId, { folderId: before.previousFolderId });
      dropIfGone(cache, error);
    },
    onSuccess: () => invalidateAll(cache, LISTS_AND_COUNTS),
  });
}

export function useRemoveStudySetFromFolder() {
  const cache = useQueryClient();
  return useMutation({
    mutationFn: ({ studySetId }: { studySetId: string; currentFolderId: string }) =>
      api.folders.moveStudySet({ id: studySetId, folderId: null }),
    async onMutate({ studySetId, currentFolderId }) {
      await cancelAll(cache, LISTS_AND_COUNTS);
      changeFolderCount(cache, currentFolderId, -1);
      changeListedStudySet(cache, studySetId, { folderId: null });
    },
    onError(error, { studySetId, currentFolderId }) {
      changeFolderCount(cache, currentFolderId, 1);
      changeListedStudySet(cache, studySetId, { folderId: currentFolderId });
      dropIfGone(cache, error);
    },
    // The lowered count stands, so the folders aren't read again.
    onSuccess: () => invalidateAll(cache, LIST_FAMILIES),
  });
}

function changeFolderCount(cache: QueryClient, folderId: string, by: number) {
  patchEntry<FolderList>(cache, FOLDERS_KEY, (list) => ({
    ...list,
    folders: list.folders.map((folder) =>
      folder._id === folderId ? { ...folder, studySetCount: Math.max(0, folder.studySetCount + by) } : folder,
    ),
  }));
}
