import { useRef, useState } from 'react';
import type { PickResult } from '@/features/creation/uploads/pickers';

/** A picker that has just returned is still leaving the screen. */
const RELEASE_MS = 500;

/** Keeps a second picker from opening over the first. */
export function usePickerGuard() {
  const isHeld = useRef(false);
  const [isPickerBusy, setIsPickerBusy] = useState(false);

  function setBusy(isBusy: boolean) {
    isHeld.current = isBusy;
    setIsPickerBusy(isBusy);
  }

  function withPicker(name: 'Image' | 'Document', pick: () => Promise<PickResult>, take: (result: PickResult) => void) {
    if (isHeld.current) return console.log(`${name} picker already active, ignoring...`);
    setBusy(true);
    void pick()
      .then(take)
      .finally(() => setTimeout(setBusy, RELEASE_MS, false));
  }

  return { isPickerBusy, withPicker };
}
