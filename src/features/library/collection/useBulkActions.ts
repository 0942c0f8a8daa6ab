import { useQueryClient } from '@tanstack/react-query';
import type { StudySet } from '@/contract/models/studySet';
import { useTranslate } from '@/core/localisation/useTranslate';
import { idsOf, type ListEvent } from '@/features/library/collection/displayedList';
import { ALL_STUDY_SETS, invalidateAll, LIST_FAMILIES } from '@/features/library/data/queryKeys';
import { useBulkDeleteStudySets, useRemoveStudySetFromFolder } from '@/features/library/data/studySetChanges';
import { api } from '@/service/api';
import { FOLDERS_KEY } from '@/service/queries/folders';
import { FeatureType } from '@/ui/sheets/featureType';
import { useModalActions } from '@/ui/sheets/useModal';
import { useToast } from '@/ui/toasts/useToast';

type Options = {
  studySets: StudySet[];
  selected: StudySet[];
  currentFolderId: string;
  folderName: string;
  changeList: (event: ListEvent) => void;
  exitSelectionMode: () => void;
};

/** Runs the change for all sets side by side, and gives those for which it failed. */
async function failuresOf(studySets: StudySet[], change: (id: string) => Promise<unknown>) {
  const results = await Promise.allSettled(idsOf(studySets).map(change));
  return {
    failed: studySets.filter((_, index) => results[index]?.status === 'rejected'),
    rejections: results.filter(({ status }) => status === 'rejected'),
  };
}

/** The three actions on a selection. Each asks in a sheet, and works on the list as it was at the press. */
export function useBulkActions(options: Options) {
  const { studySets, selected, currentFolderId, folderName, changeList, exitSelectionMode } = options;
  const translate = useTranslate();
  const cache = useQueryClient();
  const { showModal } = useModalActions();
  const { showToast } = useToast();
  const { mutateAsync: deleteStudySets } = useBulkDeleteStudySets();
  const { mutateAsync: removeFromFolder } = useRemoveStudySetFromFolder();
  const ids = idsOf(selected);
  const count = ids.length;
  const isInFolder = currentFolderId !== ALL_STUDY_SETS;

  function deleteSelected() {
    changeList({ type: 'removed', ids });
    exitSelectionMode();
    return deleteStudySets(ids).catch((error: unknown) => {
      console.error('ERROR - bulk-delete study sets:', error);
      changeList({ type: 'deleteRefused', ids, studySetsBefore: studySets });
      // The sheet stays open and says so.
      throw error;
    });
  }

  async function moveSelected(folderId: string) {
    const leavesList = isInFolder && folderId !== currentFolderId;
    changeList(leavesList ? { type: 'removed', ids } : { type: 'edited', ids, fields: { folderId } });
    exitSelectionMode();
    const { failed, rejections } = await failuresOf(selected, (id) => api.folders.moveStudySet({ id, folderId }));
    invalidateAll(cache, [...LIST_FAMILIES, FOLDERS_KEY]);

    if (failed.length === 0) {
      const moved = '{count, plural, one {Study set moved to folder} other {{count} study sets moved to folder}}';
      return showToast({ type: 'success', title: translate(moved, { count }) });
    }
    console.error('ERROR - bulk-move study sets (partial failure):', rejections);
    if (leavesList) changeList({ type: 'removalRefused', studySets: failed });
    else for (const set of failed) changeList({ type: 'edited', ids: [set._id], fields: { folderId: set.folderId } });
    showToast({ type: 'error', title: translate('Failed to move study sets to folder') });
  }

  async function removeSelectedFromFolder() {
    if (!isInFolder) return;
    changeList({ type: 'removed', ids });
    exitSelectionMode();
    const { failed } = await failuresOf(selected, (studySetId) => removeFromFolder({ studySetId, currentFolderId }));

    if (failed.length === 0) {
      const removed =
        '{count, plural, one {Study set removed from folder} other {{count} study sets removed from folder}}';
      return showToast({ type: 'success', title: translate(removed, { count }) });
    }
    console.error('ERROR - bulk-remove study sets from folder:', idsOf(failed));
    changeList({ type: 'removalRefused', studySets: failed });
    showToast({ type: 'error', title: translate('Failed to remove study set from folder') });
  }

  function handleMultiDelete() {
    if (count > 0) showModal('delete', { type: FeatureType.STUDY_SET, count, onDelete: deleteSelected });
  }

  function handleMultiMove() {
    const [first] = selected;
    if (!first) return;
    const several = translate('{count, plural, one {# study set} other {# study sets}}', { count });
    const studySetName = count === 1 ? first.name : several;
    showModal('moveToFolder', { studySetName, currentFolderId, onMoveToFolder: moveSelected });
  }

  function handleMultiRemove() {
    if (count > 0) showModal('removeFromFolder', { count, folderName, onRemove: removeSelectedFromFolder });
  }

  return { handleMultiDelete, handleMultiMove, handleMultiRemove };
}

export type BulkActions = ReturnType<typeof useBulkActions>;
