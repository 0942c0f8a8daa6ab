import { useQueryClient } from '@tanstack/react-query';
import { useEffect, useRef, useState } from 'react';
import type { StudySet } from '@/contract/models/studySet';
import { translate } from '@/core/localisation/translate';
import { createOrderSaves, type Move, type SavesOutcome } from '@/features/library/data/orderSaves';
import { ALL_STUDY_SETS, studySetScopeKey } from '@/features/library/data/queryKeys';
import { useToast } from '@/ui/toasts/useToast';

type Callbacks = {
  /** Gets the new order at once, before the service knows of it. */
  onChange: (studySets: StudySet[]) => void;
  /** Gets the order that the service holds, once all saves are answered and any of them failed. */
  onSaveError: (confirmedIds: string[]) => void;
};

/** Turns the drops of a drag into a new order on screen and into saves on the service. */
export function useStudySetOrdering({ folderId, onChange, onSaveError }: Callbacks & { folderId: string }) {
  const cache = useQueryClient();
  const { showToast } = useToast();
  const [saves] = useState(createOrderSaves);
  const [isDragging, setIsDragging] = useState(false);
  const [isSaving, setIsSaving] = useState(false);
  const queryKey = studySetScopeKey(folderId);

  // Saves outlive the screen, and find this empty once it has gone.
  const screen = useRef<Callbacks>(undefined);
  useEffect(() => {
    screen.current = { onChange, onSaveError };
    return () => {
      screen.current = undefined;
    };
  }, [onChange, onSaveError]);

  function finishSaving({ hasFailed, confirmedIds }: SavesOutcome) {
    setIsSaving(false);
    if (!hasFailed) return;
    screen.current?.onSaveError(confirmedIds);
    void cache.invalidateQueries({ queryKey });
    if (screen.current)
      showToast({ type: 'error', title: translate('Could not save study set order. Please try again.') });
  }

  function reorder(studySets: readonly StudySet[], fromIndex: number, toIndex: number) {
    setIsDragging(false);
    const moving = studySets[fromIndex];
    const target = studySets[toIndex];
    if (!moving || !target || fromIndex === toIndex) return;

    const reordered = studySets.filter((set) => set !== moving);
    reordered.splice(toIndex, 0, moving);
    // Cancelling puts the list back as it was before the read, so it has to come before the new order is written.
    void cache.cancelQueries({ queryKey });
    screen.current?.onChange(reordered);

    const move: Move = {
      id: moving._id,
      folderId: folderId === ALL_STUDY_SETS ? null : folderId,
      targetId: target._id,
      position: fromIndex < toIndex ? 'after' : 'before',
    };
    const idsBefore = studySets.map((set) => set._id);
    setIsSaving(true);
    saves.save(move, idsBefore, finishSaving);
  }

  return { beginDrag: () => setIsDragging(true), endDrag: () => setIsDragging(false), reorder, isDragging, isSaving };
}
