import type { StorageKey } from '@/platform/storage/storage';

/** Calls back when another tab of the app has stored or removed that value. Answers the way to stop. */
export function onChangeInOtherTab(key: StorageKey, listener: () => void): () => void {
  const follow = (event: StorageEvent) => event.key === key && listener();
  window.addEventListener('storage', follow);
  return () => window.removeEventListener('storage', follow);
}
