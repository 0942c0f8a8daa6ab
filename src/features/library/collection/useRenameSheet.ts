import { useRef } from 'react';
import type { StudySet } from '@/contract/models/studySet';
import type { ListEvent } from '@/features/library/collection/displayedList';
import { useRenameStudySet } from '@/features/library/data/studySetChanges';
import { useStudySetGone } from '@/features/library/data/useStudySetGone';
import { isNotFoundError } from '@/service/errors';
import { FeatureType } from '@/ui/sheets/featureType';
import { useModalActions } from '@/ui/sheets/useModal';

/** Gives the action that opens the rename sheet for a set. A failure goes on to the sheet, which stays open unless the set is gone. */
export function useRenameSheet(changeList: (event: ListEvent) => void) {
  const { showModal } = useModalActions();
  const { mutateAsync: renameStudySet } = useRenameStudySet();
  const reportGone = useStudySetGone();
  const renamingId = useRef<string>(undefined);

  function rename(studySetId: string, newTitle: string) {
    renamingId.current = studySetId;
    return renameStudySet({ studySetId, newTitle })
      .then(() => changeList({ type: 'edited', ids: [studySetId], fields: { name: newTitle } }))
      .catch((error: unknown) => {
        console.error('ERROR - renaming study set:', error);
        if (!isNotFoundError(error)) throw error;
        reportGone(studySetId);
      })
      .finally(() => (renamingId.current = undefined));
  }

  return ({ _id: id, name }: StudySet) =>
    showModal('rename', {
      type: FeatureType.STUDY_SET,
      id,
      title: name,
      isRenaming: renamingId.current === id,
      onRename: (newTitle) => rename(id, newTitle),
    });
}
