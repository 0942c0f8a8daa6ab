import type { StorageKey } from '@/platform/storage/storage';

/** A phone runs the app only once, so nobody else changes its storage. */
export function onChangeInOtherTab(_key: StorageKey, _listener: () => void): () => void {
  return () => {};
}
