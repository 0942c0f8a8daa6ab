import type { ComponentType } from 'react';
import { useAuth } from '@/account/session/useAuth';
import { FOLDER_DIALOG, STUDY_SET_DIALOG, type PendingLink } from '@/library/sharing/overlays/pendingLink';
import { OverlayCard, OverlayFailure } from '@/library/sharing/overlays/OverlayCard';
import { useSharedFolder, useSharedStudySet } from '@/library/sharing/pendingShares';
import { useDialogViewed } from '@/shell/analytics/events';
import { lazyCode } from '@/ui/loading/lazyCode';

const StudySetDialog = lazyDialog(
  STUDY_SET_DIALOG,
  async () => (await import('@/library/sharing/overlays/SharedStudySetDialog')).SharedStudySetDialog,
);
const FolderDialog = lazyDialog(
  FOLDER_DIALOG,
  async () => (await import('@/library/sharing/overlays/SharedFolderDialog')).SharedFolderDialog,
);

/** Offers the study set of a pending link, as soon as somebody is signed in. */
export function SharedStudySetOverlay() {
  const { user } = useAuth();
  const { sharedStudySetId, settleSharedStudySet } = useSharedStudySet();
  if (!user || !sharedStudySetId) return null;
  return <StudySetDialog key={user.id} token={sharedStudySetId} settle={settleSharedStudySet} />;
}

/** Offers the folder of a pending link, as soon as somebody is signed in. */
export function SharedFolderOverlay() {
  const { user } = useAuth();
  const { sharedFolderId, settleSharedFolder } = useSharedFolder();
  useDialogViewed(FOLDER_DIALOG, !!user && !!sharedFolderId);
  if (!user || !sharedFolderId) return null;
  return <FolderDialog key={user.id} token={sharedFolderId} settle={settleSharedFolder} />;
}

/** Most visits have no link, so a dialog's code is fetched only when one is pending. */
function lazyDialog(analyticsId: string, load: () => Promise<ComponentType<PendingLink>>) {
  const useDialogCode = lazyCode(load);

  return function LazyDialog(link: PendingLink) {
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
