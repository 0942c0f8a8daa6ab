import { useQueryClient } from '@tanstack/react-query';
import { useEffect, useState } from 'react';
import type { StudySet } from '@/contract/models/studySet';
import { progressTotal } from '@/contract/rules/progress';
import { useTranslate } from '@/core/localisation/useTranslate';
import { studySetKey } from '@/features/library/data/queryKeys';
import {
  useDeleteStudySet,
  useMoveStudySetToFolder,
  useRemoveStudySetFromFolder,
  useRenameStudySet,
  useResetStudySet,
} from '@/features/library/data/studySetChanges';
import { shareStudySet } from '@/features/library/sharing/shareStudySet';
import type { MenuActionItem } from '@/ui/menus/MenuPanel';
import { FeatureType } from '@/ui/sheets/featureType';
import { useModalActions } from '@/ui/sheets/useModal';
import { useToast } from '@/ui/toasts/useToast';

type Options = {
  /** The menu is the one in the header. */
  isOffered: boolean;
  studySet: StudySet;
  initialFolderId: string | null;
  onReset: () => void;
  onDeleted: () => void;
};

/** What can be done with the set as a whole. A failed rename, reset or delete is told by its sheet. */
export function useStudySetMenuItems(options: Options): MenuActionItem[] {
  const { isOffered, studySet, initialFolderId, onReset, onDeleted } = options;
  const cache = useQueryClient();
  const translate = useTranslate();
  const { showToast } = useToast();
  const { showModal, hideModal } = useModalActions();
  const [currentFolderId, setCurrentFolderId] = useState(initialFolderId ?? undefined);
  const { mutateAsync: rename } = useRenameStudySet();
  const { mutateAsync: move } = useMoveStudySetToFolder();
  const { mutateAsync: takeOut } = useRemoveStudySetFromFolder();
  const { mutateAsync: reset } = useResetStudySet();
  const { mutateAsync: remove } = useDeleteStudySet();
  const { _id: studySetId, name, progress } = studySet;

  // Answers given on the other tabs decide whether there is progress to reset.
  useEffect(() => {
    if (isOffered) void cache.invalidateQueries({ queryKey: studySetKey(studySetId) }, { cancelRefetch: false });
  }, [cache, isOffered, studySetId]);

  const moveToFolder = (folderId: string) =>
    move({ studySetId, folderId }).then(
      () => setCurrentFolderId(folderId),
      (error: unknown) => {
        console.error('ERROR - moving study set to folder:', error);
        showToast({ type: 'error', title: translate('Something went wrong. Please try again.'), apiError: error });
      },
    );

  const removeFromFolder = (folderId: string) =>
    takeOut({ studySetId, currentFolderId: folderId }).then(
      () => {
        setCurrentFolderId(undefined);
        showToast({ type: 'success', title: translate('Study set successfully removed from folder') });
      },
      (error: unknown) => {
        console.error('ERROR - removing study set from folder:', error);
        showToast({ type: 'error', title: translate('Failed to remove study set from folder'), apiError: error });
      },
    );

  async function resetProgress() {
    await reset({ studySetId });
    onReset();
    hideModal();
    showToast({ type: 'success', title: translate('Study set progress has been reset') });
  }

  const share = () =>
    shareStudySet(studySet, translate, showToast).catch((error: unknown) => {
      console.error('ERROR - sharing study set:', error);
      showToast({ type: 'error', title: translate('Something went wrong. Please try again.'), apiError: error });
    });

  const type = FeatureType.STUDY_SET;
  const items: (MenuActionItem | false)[] = [
    {
      key: 'rename',
      label: translate('Rename'),
      icon: 'pen-edit',
      onPress: () =>
        showModal('rename', {
          type,
          id: studySetId,
          title: name,
          onRename: (newTitle) => rename({ studySetId, newTitle }),
        }),
    },
    { key: 'share', label: translate('Share'), icon: 'share-out', onPress: share },
    {
      key: 'moveToFolder',
      label: translate('Move to'),
      icon: 'move-to-folder',
      onPress: () => showModal('moveToFolder', { studySetName: name, currentFolderId, onMoveToFolder: moveToFolder }),
    },
    !!currentFolderId && {
      key: 'removeFromFolder',
      label: translate('Remove from folder'),
      icon: 'remove-from-folder',
      onPress: () => removeFromFolder(currentFolderId),
    },
    {
      key: 'reset',
      label: translate('Reset progress'),
      icon: 'reset-loop',
      disabled: !progress || progress.unfamiliar >= progressTotal(progress),
      onPress: () => showModal('reset', { onReset: resetProgress }),
    },
    {
      key: 'delete',
      label: translate('Delete'),
      icon: 'trash',
      destructive: true,
      separatorBefore: true,
      onPress: () => showModal('delete', { type, onDelete: () => remove(studySetId).then(onDeleted) }),
    },
  ];
  return items.filter((item) => item !== false);
}
