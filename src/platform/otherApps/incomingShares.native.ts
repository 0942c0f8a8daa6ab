import { clearSharedPayloads, getResolvedSharedPayloadsAsync } from 'expo-sharing';
import type { SharedItem } from '@/platform/otherApps/incomingShares.types';

/** What the share sheet last sent to the app, until it is cleared. */
export async function readSharedItems(): Promise<SharedItem[]> {
  const payloads = await getResolvedSharedPayloadsAsync();
  return payloads.map(({ value, contentUri, contentType, contentMimeType, originalName, contentSize }) => ({
    contentUri: value,
    temporaryUri: contentUri ?? value,
    kind: (contentUri && contentType) || 'text',
    mimeType: contentMimeType ?? undefined,
    name: originalName ?? undefined,
    size: contentSize ?? undefined,
  }));
}

export function clearSharedItems(): void {
  clearSharedPayloads();
}
