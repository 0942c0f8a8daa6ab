import type { SharedItem } from '@/platform/otherApps/incomingShares.types';

/** No share sheet offers a web page as its target. */
export function readSharedItems(): Promise<SharedItem[]> {
  return Promise.resolve([]);
}

export function clearSharedItems(): void {}
