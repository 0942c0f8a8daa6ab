import { queryOptions, useQuery } from '@tanstack/react-query';
import type { Folder } from '@/contract/models/folder';
import { api } from '@/service/api';

export const FOLDERS_KEY = ['folders'] as const;

/** A folder as the app holds it: `id` repeats `_id`. */
export type ListedFolder = Folder & { id: string };

export type FolderList = {
  folders: ListedFolder[];
  /** The study sets of the whole library, in folders or not. */
  totalStudySetCount: number;
};

export function withFolderId(folder: Folder): ListedFolder {
  return { ...folder, id: folder._id };
}

async function fetchFolders(): Promise<FolderList> {
  const { folders, totalStudySetCount } = await api.folders.list({ sortBy: 'updatedAt' });
  return { folders: folders.map(withFolderId), totalStudySetCount };
}

export const foldersQuery = queryOptions({ queryKey: FOLDERS_KEY, queryFn: fetchFolders, staleTime: 5 * 60_000 });

export function useFolders({ enabled = true }: { enabled?: boolean } = {}) {
  return useQuery({ ...foldersQuery, enabled });
}
