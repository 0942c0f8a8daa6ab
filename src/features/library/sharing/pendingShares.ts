import { createPendingShareContext } from '@/features/library/sharing/createPendingShareContext';

const { Provider: SharedFolderProvider, useShared: usePendingFolder } = createPendingShareContext({
  storageKey: 'pending_shared_folder',
  ttlMs: 30 * 60_000,
  hookName: 'useSharedFolder',
});

const { Provider: SharedStudySetProvider, useShared: usePendingStudySet } = createPendingShareContext({
  storageKey: 'pending_shared_study_set',
  ttlMs: 10 * 60_000,
  hookName: 'useSharedStudySet',
});

export { SharedFolderProvider, SharedStudySetProvider };

export function useSharedFolder() {
  const { sharedId, openedAt, setSharedId, clearShared, settleShared } = usePendingFolder();
  return {
    sharedFolderId: sharedId,
    sharedFolderOpenedAt: openedAt,
    setSharedFolderId: setSharedId,
    clearSharedFolder: clearShared,
    settleSharedFolder: settleShared,
  };
}

export function useSharedStudySet() {
  const { sharedId, openedAt, setSharedId, clearShared, settleShared } = usePendingStudySet();
  return {
    sharedStudySetId: sharedId,
    sharedStudySetOpenedAt: openedAt,
    setSharedStudySetId: setSharedId,
    clearSharedStudySet: clearShared,
    settleSharedStudySet: settleShared,
  };
}
