import { clearSharedPayloads, getResolvedSharedPayloadsAsync, type ResolvedSharePayload } from 'expo-sharing';
import type { SharedItem } from '@/platform/otherApps/incomingShares.types';

/** A text that comes as a file, such as markdown, is one. A typed text has no content of its own, and a link a web address. */
function kindOf({ contentType, contentUri }: ResolvedSharePayload): SharedItem['kind'] {
  if (!contentUri || !contentType) return 'text';
  return contentType === 'text' && contentUri.startsWith('file:') ? 'file' : contentType;
}

/** What the share sheet last sent to the app, until it is cleared. */
export async function readSharedItems(): Promise<SharedItem[]> {
  const payloads = await getResolvedSharedPayloadsAsync();
  return payloads.map((payload) => ({
    contentUri: payload.value,
    temporaryUri: payload.contentUri ?? payload.value,
    kind: kindOf(payload),
    mimeType: payload.contentMimeType ?? undefined,
    name: payload.originalName ?? undefined,
    size: payload.contentSize ?? undefined,
  }));
}

export function clearSharedItems(): void {
  clearSharedPayloads();
}
