import type { FolderColor } from '@/contract/constants';
import { useTranslate } from '@/core/localisation/useTranslate';
import { useDeleteFolder, useUpdateFolder } from '@/features/library/folders/folderChanges';
import { shareFolder } from '@/features/library/folders/shareFolder';
import { isNotFoundError } from '@/service/errors';
import type { ListedFolder } from '@/service/queries/folders';
import type { MenuActionItem } from '@/ui/menus/MenuPanel';
import { FeatureType } from '@/ui/sheets/featureType';
import { useModalActions } from '@/ui/sheets/useModal';
import { useToast } from '@/ui/toasts/useToast';

/** The actions menu of a folder's row. `onGone` runs once the service has said that there is no such folder any more. */
export function useFolderMenuItems(folder: ListedFolder, onGone: () => void): MenuActionItem[] {
  const translate = useTranslate();
  const { showModal } = useModalActions();
  const { showToast } = useToast();
  const { mutateAsync: updateFolder } = useUpdateFolder();
  const { mutateAsync: deleteFolder } = useDeleteFolder();

  const update = (name: string, color: FolderColor) =>
    updateFolder({ folderId: folder.id, folder: { ...folder, name, color } }).catch((error: unknown) => {
      if (!isNotFoundError(error)) throw error;
      onGone();
      showToast({
        type: 'error',
        title: translate('Error'),
        message: translate(
          "This shared folder couldn't be found. The link may be broken or the folder may have been deleted.",
        ),
      });
    });

  return [
    {
      key: 'edit',
      label: translate('Edit'),
      icon: 'pen-edit',
      onPress: () => showModal('folder', { folder, onSubmit: update }),
    },
    {
      key: 'share',
      label: translate('Share'),
      icon: 'share-out',
      disabled: !folder.studySetCount,
      onPress: () => void shareFolder(folder, showToast),
    },
    {
      key: 'delete',
      label: translate('Delete'),
      icon: 'trash',
      destructive: true,
      onPress: () =>
        showModal('delete', {
          type: FeatureType.FOLDER,
          async onDelete() {
            await deleteFolder(folder.id);
            onGone();
          },
        }),
    },
  ];
}
