import { getDocumentAsync } from 'expo-document-picker';
import type { PickedFile } from '@/platform/storage/files.types';

/** Several documents, copied into the cache, or none when the user cancels. */
export async function pickDocuments(mimeTypes: string[]): Promise<PickedFile[]> {
  const { assets } = await getDocumentAsync({ type: mimeTypes, multiple: true, copyToCacheDirectory: true });
  return assets ?? [];
}
