import { useOneAtATime } from '@/core/useOneAtATime';
import type { PickResult } from '@/features/creation/uploads/pickers';
import { pause } from '@/service/pause';

/** A picker that has just returned is still leaving the screen. */
const RELEASE_MS = 500;

/** Keeps a second picker from opening over the first. */
export function usePickerGuard() {
  const picking = useOneAtATime((pick: () => Promise<void>) => pick().finally(() => pause(RELEASE_MS)));

  function withPicker(name: 'Image' | 'Document', pick: () => Promise<PickResult>, take: (result: PickResult) => void) {
    if (picking.isRunning) console.log(`${name} picker already active, ignoring...`);
    void picking.start(() => pick().then(take));
  }

  return { isPickerBusy: picking.isRunning, withPicker };
}
