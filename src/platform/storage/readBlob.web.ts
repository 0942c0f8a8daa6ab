import { isPrivateUri, readPrivateFile } from '@/platform/storage/privateFiles.web';

/** The content behind a local file's `uri`. */
export async function readBlob(uri: string): Promise<Blob> {
  if (isPrivateUri(uri)) return readPrivateFile(uri);
  const response = await fetch(uri);
  if (!response.ok) throw new Error(`Could not read the file: status ${response.status}`);
  return response.blob();
}
