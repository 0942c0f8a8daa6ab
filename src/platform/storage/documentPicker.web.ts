import { chooseFiles } from '@/platform/storage/chooseFiles.web';
import type { PickedFile } from '@/platform/storage/files.types';

/**
 * Several documents, or none when the user cancels. A browser takes the types only as a suggestion, and by the extensions
 * it knows files whose type its system has no name for.
 */
export async function pickDocuments(mimeTypes: string[], extensions: string[]): Promise<PickedFile[]> {
  const accept = [...mimeTypes, ...extensions.map((extension) => `.${extension}`)].join(',');
  const files = await chooseFiles({ accept, multiple: true });
  return files.map((file) => ({
    uri: URL.createObjectURL(file),
    name: file.name,
    mimeType: file.type || undefined,
    size: file.size,
  }));
}
