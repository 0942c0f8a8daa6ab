import { getDocumentAsync } from 'expo-document-picker';
import { copyToCache } from '@/platform/storage/files.native';
import type { PickedFile } from '@/platform/storage/files.types';

/** Several documents, copied into the cache, or none when the user cancels. */
export async function pickDocuments(mimeTypes: string[]): Promise<PickedFile[]> {
  // The picker itself would copy on the thread that draws, and a large file would freeze the app.
  const { assets } = await getDocumentAsync({ type: mimeTypes, multiple: true, copyToCacheDirectory: false });
  const pickedAt = Date.now();
  return Promise.all(
    (assets ?? []).map(async ({ uri, name, mimeType, size }, position) => {
      // One that can't be read fails later, by itself and in sight.
      const copy = await copyToCache(uri, name, `picked-${pickedAt}-${position}`).catch(() => ({ uri }));
      return { uri: copy.uri, name, mimeType, size };
    }),
  );
}
