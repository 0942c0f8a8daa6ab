import { useTranslate } from '@/core/localisation/useTranslate';
import { useDeleteFolder, useUpdateFolder } from '@/features/library/folders/folderChanges';
import { shareFolder } from '@/features/library/folders/shareFolder';
import type { ListedFolder } from '@/service/queries/folders';
import type { MenuActionItem } from '@/ui/menus/MenuPanel';
import { FeatureType } from '@/ui/sheets/featureType';
import { useModalActions } from '@/ui/sheets/useModal';
import { useToast } from '@/ui/toasts/useToast';

/** The actions menu of a folder's row. `onDeleted` runs once the service has confirmed the delete. */
export function useFolderMenuItems(folder: ListedFolder, onDeleted: () => void): MenuActionItem[] {
  const translate = useTranslate();
  const { showModal } = useModalActions();
  const { showToast } = useToast();
  const { mutateAsync: updateFolder } = useUpdateFolder();
  const { mutateAsync: deleteFolder } = useDeleteFolder();

  return [
    {
      key: 'edit',
      label: translate('Edit'),
      icon: 'pen-edit',
      onPress: () =>
        showModal('folder', {
          folder,
          onSubmit: (name, color) => updateFolder({ folderId: folder.id, folder: { ...folder, name, color } }),
        }),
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
            onDeleted();
          },
        }),
    },
  ];
}
