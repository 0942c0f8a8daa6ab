import { chooseFiles } from '@/platform/storage/chooseFiles.web';
import type { PickedFile } from '@/platform/storage/files.types';

/** Several documents, or none when the user cancels. A browser takes the types only as a suggestion. */
export async function pickDocuments(mimeTypes: string[]): Promise<PickedFile[]> {
  const files = await chooseFiles({ accept: mimeTypes.join(','), multiple: true });
  return files.map((file) => ({
    uri: URL.createObjectURL(file),
    name: file.name,
    mimeType: file.type || undefined,
    size: file.size,
  }));
}
