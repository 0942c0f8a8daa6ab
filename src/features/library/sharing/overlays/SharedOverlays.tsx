import type { ComponentType } from 'react';
import { useDialogViewed } from '@/core/analytics/events';
import { useAuth } from '@/features/account/session/useAuth';
import { OverlayCard, OverlayFailure } from '@/features/library/sharing/overlays/OverlayCard';
import {
  FOLDER_DIALOG,
  STUDY_SET_DIALOG,
  type PendingSharedLink,
} from '@/features/library/sharing/overlays/pendingSharedLink';
import { useSharedFolder, useSharedStudySet } from '@/features/library/sharing/pendingShares';
import { lazyCode } from '@/ui/loading/lazyCode';

const StudySetDialog = lazyDialog(
  STUDY_SET_DIALOG,
  async () => (await import('@/features/library/sharing/overlays/SharedStudySetDialog')).SharedStudySetDialog,
);
const FolderDialog = lazyDialog(
  FOLDER_DIALOG,
  async () => (await import('@/features/library/sharing/overlays/SharedFolderDialog')).SharedFolderDialog,
);

/** Offers the study set of a pending link, as soon as somebody is signed in. */
export function SharedStudySetOverlay() {
  const { user } = useAuth();
  const { sharedStudySetId, sharedStudySetOpenedAt, settleSharedStudySet } = useSharedStudySet();
  if (!user || !sharedStudySetId) return null;
  return (
    <StudySetDialog
      key={user.id}
      token={sharedStudySetId}
      openedAt={sharedStudySetOpenedAt}
      settle={settleSharedStudySet}
    />
  );
}

/** Offers the folder of a pending link, as soon as somebody is signed in. */
export function SharedFolderOverlay() {
  const { user } = useAuth();
  const { sharedFolderId, sharedFolderOpenedAt, settleSharedFolder } = useSharedFolder();
  useDialogViewed(FOLDER_DIALOG, !!user && !!sharedFolderId);
  if (!user || !sharedFolderId) return null;
  return (
    <FolderDialog key={user.id} token={sharedFolderId} openedAt={sharedFolderOpenedAt} settle={settleSharedFolder} />
  );
}

/** Most visits have no link, so a dialog's code is fetched only when one is pending. */
function lazyDialog(analyticsId: string, load: () => Promise<ComponentType<PendingSharedLink>>) {
  const useDialogCode = lazyCode(load);

  return function LazyDialog(link: PendingSharedLink) {
    const dialog = useDialogCode();
    if (dialog.status === 'loading') return null;
    if (dialog.status === 'ready') return <dialog.code {...link} />;
    return (
      <OverlayCard analyticsId={analyticsId} onDismiss={() => link.settle(link.token)}>
        <OverlayFailure onRetry={dialog.retry} />
      </OverlayCard>
    );
  };
}
