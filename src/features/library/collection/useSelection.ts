import { useState } from 'react';
import { impactAsync, ImpactFeedbackStyle } from '@/ui/haptics/hapticsManager';

export type SelectionAction = 'delete' | 'move' | 'remove';
export type Selection = { action: SelectionAction; ids: string[] };

/** Selection mode, which is entered from one card for one action. Outside it `selection` is null. */
export function useSelection() {
  const [selection, setSelection] = useState<Selection | null>(null);

  function enterSelectionMode(action: SelectionAction, id: string) {
    void impactAsync(ImpactFeedbackStyle.Medium);
    setSelection({ action, ids: [id] });
  }

  function toggleSelected(id: string) {
    void impactAsync(ImpactFeedbackStyle.Light);
    setSelection((current) => {
      if (!current) return null;
      const { action, ids } = current;
      return { action, ids: ids.includes(id) ? ids.filter((each) => each !== id) : [...ids, id] };
    });
  }

  return { selection, enterSelectionMode, toggleSelected, exitSelectionMode: () => setSelection(null) };
}
