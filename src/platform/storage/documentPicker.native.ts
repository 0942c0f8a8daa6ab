import { getDocumentAsync } from 'expo-document-picker';
import { copyToCache } from '@/platform/storage/files.native';
import type { PickedFile } from '@/platform/storage/files.types';

/** What the system calls a file of which it has no type, such as markdown on older phones. */
const UNKNOWN_TYPE = 'application/octet-stream';

/** Several documents, which are still to be fetched, or none when the user cancels. The caller sorts out unknown ones. */
export async function pickDocuments(mimeTypes: string[], _extensions: string[]): Promise<PickedFile[]> {
  // The picker itself would copy on the thread that draws, and a large file would freeze the app.
  const { assets } = await getDocumentAsync({
    type: [...mimeTypes, UNKNOWN_TYPE],
    multiple: true,
    copyToCacheDirectory: false,
  });
  return (assets ?? []).map(({ uri, name, mimeType, size }, position) => {
    const fetch = () => copyToCache(uri, `${Date.now()}_${position}`, 'picked');
    return { uri, name, mimeType, size, fetch };
  });
}
