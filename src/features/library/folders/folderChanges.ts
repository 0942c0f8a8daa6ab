import { useMutation, useQueryClient } from '@tanstack/react-query';
import type { ApiInputs } from '@/contract/apiContract';
import { api } from '@/service/api';
import { isNotFoundError } from '@/service/errors';
import { FOLDERS_KEY, withFolderId } from '@/service/queries/folders';
import { sendWish } from '@/service/wishes';

type FolderUpdate = { folderId: string; folder: Omit<ApiInputs['folders']['update'], 'id'> };

/** The cache isn't touched until the service has agreed. A failure is logged and reaches the caller. */
function useFolderChange<Input, Result>(logPrefix: string, mutationFn: (input: Input) => Promise<Result>) {
  const cache = useQueryClient();
  const readAgain = () => void cache.invalidateQueries({ queryKey: FOLDERS_KEY });
  return useMutation({
    mutationFn,
    onSuccess: readAgain,
    onError(error) {
      console.error(logPrefix, error);
      // Deleted on another device, the folder leaves the list.
      if (isNotFoundError(error)) readAgain();
    },
  });
}

export function useCreateFolder() {
  return useFolderChange('ERROR - creating folder:', async (folder: Omit<ApiInputs['folders']['create'], 'wishKey'>) =>
    withFolderId(await sendWish({ folder }, (wishKey) => api.folders.create({ ...folder, wishKey }))),
  );
}

export function useUpdateFolder() {
  return useFolderChange('ERROR - updating folder:', async ({ folderId, folder }: FolderUpdate) =>
    withFolderId(await api.folders.update({ ...folder, id: folderId })),
  );
}

/** A folder that is gone counts as deleted: the answer to an earlier try may have been lost. */
export function useDeleteFolder() {
  return useFolderChange('ERROR - deleting folder:', async (id: string) => {
    await api.folders.remove({ id }).catch((error: unknown) => {
      if (!isNotFoundError(error)) throw error;
    });
  });
}
