import type { UploadType } from '@/contract/constants';
import { maxSizeForUpload, MIB } from '@/contract/rules/uploadLimits';
import { getFileInfo } from '@/platform/storage/files';
import { FileTooLargeError } from '@/service/uploads/uploadErrors';

/** A file on the device. `size` is what the picker reported, and counts only when the file system gives none. */
export type UploadSource = { uri: string; name: string; type: string; size?: number };

export type SizedFile = { file: UploadSource; resolvedSize: number };

/** Fails for a file that is missing, empty or above its limit. */
export async function resolveFileSize(source: UploadSource, uploadType: UploadType): Promise<SizedFile> {
  // Pickers often don't know the type of an e-book.
  const file = source.name.toLowerCase().endsWith('.epub') ? { ...source, type: 'application/epub+zip' } : source;

  const info = await getFileInfo(file.uri);
  if (!info.exists) throw new Error(`File not found: ${file.name}`);

  const resolvedSize = [info.size, file.size].find((size) => size !== undefined && size > 0);
  if (!resolvedSize) throw new Error(`Could not determine file size for ${file.name}`);

  const limit = maxSizeForUpload(uploadType, file.type);
  if (resolvedSize > limit) {
    const [allowed, actual] = [Math.round(limit / MIB), (resolvedSize / MIB).toFixed(2)];
    throw new FileTooLargeError(`File size exceeds maximum limit of ${allowed}MB. Your file is ${actual}MB`);
  }
  return { file, resolvedSize };
}
