import { extensionForType } from '@/contract/rules/sourceFiles';
import type { PendingShare } from '@/features/creation/sharedIn/ShareIntentProvider';
import type { SharedItem } from '@/platform/otherApps/incomingShares.types';
import { copyToCache } from '@/platform/storage/files';
import { sanitizeName } from '@/platform/storage/sanitizeName';

const DEFAULT_TYPES: Partial<Record<SharedItem['kind'], string>> = { image: 'image/jpeg', audio: 'audio/mpeg' };

function ensureFileName({ name = '', kind }: SharedItem, mimeType: string, position: number) {
  const cleaned = sanitizeName(name);
  if (/\.[a-z\d]+$/i.test(cleaned)) return cleaned;
  const extension = extensionForType(mimeType) ?? (kind === 'image' ? 'jpg' : 'bin');
  return `${cleaned || `shared_${kind}_${Date.now()}_${position}`}.${extension}`;
}

async function toSharedAsset(item: SharedItem, position: number) {
  const mimeType = item.mimeType || DEFAULT_TYPES[item.kind] || 'application/octet-stream';
  const name = ensureFileName(item, mimeType, position);
  const uri = await copyToCache(item.temporaryUri, `${Date.now()}_${position}_${name}`, 'shared').then(
    (copy) => copy.uri,
    (error) => {
      console.warn('[ShareIntent] Failed to copy shared file to cache:', error);
      return item.contentUri;
    },
  );
  return { uri, name, mimeType, size: item.size };
}

/** Names the items and copies them to where they outlast the share. */
export async function toPendingShare(items: SharedItem[]): Promise<PendingShare> {
  return {
    kind: items.every(({ kind }) => kind === 'image') ? 'image' : 'file',
    assets: await Promise.all(items.map(toSharedAsset)),
  };
}
