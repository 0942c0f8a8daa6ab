import { useEffect } from 'react';
import { useShareIntent, type PendingShare } from '@/features/creation/sharedIn/ShareIntentProvider';
import { clearSharedItems, readSharedItems } from '@/platform/otherApps/incomingShares';
import type { SharedItem } from '@/platform/otherApps/incomingShares.types';
import { onAppStateChange } from '@/platform/system/appState';

const isTaken = ({ kind, mimeType }: SharedItem) =>
  ['image', 'file', 'audio'].includes(kind) && mimeType !== 'image/gif';

/** Null when the platform can't tell. */
const readItems = () => readSharedItems().catch(() => null);

function tryToClear() {
  try {
    clearSharedItems();
  } catch {
    // The key keeps items that stay from being offered again.
  }
}

function createShareReader(onShare: (share: PendingShare) => void) {
  let isReading = false;
  /** Names the share that was offered last, for as long as the platform still holds it. */
  let lastKey = '';

  async function takeShare() {
    const items = await readItems();
    if (items?.length === 0) lastKey = '';
    if (!items?.length) return;

    const taken = items.filter(isTaken);
    if (taken.length === 0) return tryToClear();
    const key = taken.map(({ contentUri, size }) => `${contentUri}|${size}`).join(',');
    if (key === lastKey) return;

    const { toPendingShare } = await import('@/features/creation/sharedIn/toPendingShare');
    onShare(await toPendingShare(taken));
    tryToClear();
    lastKey = (await readItems())?.length === 0 ? '' : key;
  }

  return function read() {
    if (isReading) return;
    isReading = true;
    void takeShare()
      .catch((error) => console.error('[ShareIntent] Failed to process shared content:', error))
      .finally(() => (isReading = false));
  };
}

/** Looks for shared content at the start and each time the app becomes active. Mount it once. */
export function useShareIntentHandler() {
  const { setPendingShare } = useShareIntent();

  useEffect(() => {
    const read = createShareReader(setPendingShare);
    read();
    return onAppStateChange((state) => state === 'active' && read());
  }, [setPendingShare]);
}
