import { createListeners } from '@/core/createListeners';
import { storage, type StorageKey, type StoredValue } from '@/platform/storage/storage';

/** The warnings for a store that fails. */
type Warnings = { load: string; save: string };

/** A setting of this device that answers at once: `initial` holds until the stored value is read. Nothing rejects. */
export function storedSetting<Key extends StorageKey>(key: Key, initial: StoredValue<Key>, warnings: Warnings) {
  const { subscribe, notify } = createListeners();
  let value = initial;
  let wasChosen = false;

  storage.get(key).then(
    (stored) => {
      // A choice made since the start outranks a stored value that is read after it.
      if (wasChosen || stored === null) return;
      value = stored;
      notify();
    },
    (error) => console.warn(warnings.load, error),
  );

  return {
    subscribe,
    get: () => value,
    async set(choice: StoredValue<Key>) {
      value = choice;
      wasChosen = true;
      notify();
      await storage.set(key, choice).catch((error) => console.warn(warnings.save, error));
    },
  };
}
