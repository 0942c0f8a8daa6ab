import { useLayoutEffect, useRef, useState } from 'react';
import type { StudySet } from '@/contract/models/studySet';
import { restoreStudySetOrder, type DisplayedList, type ListEvent } from '@/features/library/collection/displayedList';
import { useStudySetOrdering } from '@/features/library/data/useStudySetOrdering';
import { impactAsync, ImpactFeedbackStyle } from '@/ui/haptics/hapticsManager';

type Options = {
  folderId: string;
  list: DisplayedList;
  changeList: (event: ListEvent) => void;
  onOrderChange?: (studySets: StudySet[]) => void;
};

/** Joins the grid's lifts and drops to the displayed list and to the saving of the custom order. */
export function useCardDrag({ folderId, list, changeList, onOrderChange }: Options) {
  const { beginDrag, reorder, isDragging, isSaving } = useStudySetOrdering({
    folderId,
    onChange(studySets) {
      changeList({ type: 'reordered', studySets });
      onOrderChange?.(studySets);
    },
    onSaveError(confirmedIds) {
      const studySets = restoreStudySetOrder(list, confirmedIds);
      changeList({ type: 'orderRefused', studySets });
      onOrderChange?.(studySets);
    },
  });

  function liftCard() {
    changeList({ type: 'dragStarted' });
    beginDrag();
    void impactAsync(ImpactFeedbackStyle.Medium);
  }

  function dropCard(id: string, toIndex: number) {
    const fromIndex = list.studySets.findIndex((set) => set._id === id);
    reorder(list.studySets, fromIndex, toIndex);
    changeList({ type: 'dragEnded' });
  }

  // One function for good, or each change of the list would draw every card anew.
  const drop = useRef(dropCard);
  useLayoutEffect(() => {
    drop.current = dropCard;
  });
  const [movedTo, setMovedTo] = useState<{ index: number }>();
  const [moveCard] = useState(() => (id: string, index: number) => {
    drop.current(id, index);
    setMovedTo({ index });
  });

  return { liftCard, dropCard, moveCard, movedTo, isDragging, isBusy: isDragging || isSaving };
}
