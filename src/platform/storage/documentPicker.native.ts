import { getDocumentAsync } from 'expo-document-picker';
import { copyToCache } from '@/platform/storage/files.native';
import type { PickedFile } from '@/platform/storage/files.types';

/** Several documents, which are still to be fetched, or none when the user cancels. */
export async function pickDocuments(mimeTypes: string[]): Promise<PickedFile[]> {
  // The picker itself would copy on the thread that draws, and a large file would freeze the app.
  const { assets } = await getDocumentAsync({ type: mimeTypes, multiple: true, copyToCacheDirectory: false });
  return (assets ?? []).map(({ uri, name, mimeType, size }, position) => {
    const fetch = () => copyToCache(uri, `${Date.now()}_${position}`, 'picked');
    return { uri, name, mimeType, size, fetch };
  });
}
