import { translate } from '@/core/localisation/translate';
import type { FileUploadProgressStore } from '@/features/creation/uploads/progressStore';
import type { DeviceFile, UploadProblem, UploadVariant } from '@/features/creation/uploads/uploadItems';
import { deleteFile } from '@/platform/storage/files';
import { fallbackImageName } from '@/service/uploads/normalizeImages';
import { FileTooLargeError, isNetworkError } from '@/service/uploads/uploadErrors';
import { UploadService } from '@/service/uploads/UploadService';

type Listeners = {
  /** Its upload begins. */
  onFetched: (uri: string) => void;
  onUploaded: (uri: string, fileUrl: string) => void;
  onFailed: (uri: string, problem: UploadProblem) => void;
};

const FALLBACK_TYPES = { file: 'application/octet-stream', camera: 'image/jpeg' };

export const failedToUpload = (name?: string) =>
  translate('{fileName} failed to upload', { fileName: name || translate('File') });

/** Without a `file`, the whole batch has failed. */
function problemOf(error: unknown, variant: UploadVariant, file?: DeviceFile): UploadProblem {
  if (isNetworkError(error)) {
    return { message: translate('No internet connection. Please check your connection and try again.') };
  }
  const fileMessage = file ? failedToUpload(file.name) : translate('failed to upload');
  const message = variant === 'camera' ? translate('Image failed to upload') : fileMessage;
  if (error instanceof FileTooLargeError) {
    return { message, reason: translate('File size exceeds the maximum allowed limit') };
  }
  return file?.size === 0 ? { message, reason: translate('Try using a different file or input.') } : { message };
}

/** Uploads one pick as a batch, and reports on each of its files. Never rejects. */
export async function uploadImmediately(
  files: DeviceFile[],
  variant: UploadVariant,
  progressStore: FileUploadProgressStore,
  { onFetched, onUploaded, onFailed }: Listeners,
) {
  const session = progressStore.startSession(files.map(({ uri }) => uri));
  const copies: string[] = [];

  async function prepare(file: DeviceFile) {
    const { name = fallbackImageName(), mimeType, size } = file;
    const copy = await file.fetch?.();
    if (copy) {
      copies.push(copy.uri);
      const hasRow = file.uri in progressStore.getSnapshot();
      if (!hasRow) return undefined;
      onFetched(file.uri);
    }
    return { file, source: { uri: copy?.uri ?? file.uri, name, type: mimeType || FALLBACK_TYPES[variant], size } };
  }

  function fail(file: DeviceFile, error: unknown) {
    console.error(`ERROR - uploading ${variant === 'camera' ? 'image' : `file ${file.name}`}:`, error);
    onFailed(file.uri, problemOf(error, variant, file));
  }

  try {
    const outcomes = await Promise.all(files.map((file) => prepare(file).catch((error) => fail(file, error))));
    const ready = outcomes.filter((outcome) => outcome !== undefined);
    await UploadService.uploadMultipleFiles(
      ready.map(({ source }) => source),
      {
        onFileProgress: (index, percent) => session.update(ready[index]!.file.uri, percent),
        onFileComplete: (index, fileUrl) => onUploaded(ready[index]!.file.uri, fileUrl),
        onFileError: (index, error) => fail(ready[index]!.file, error),
      },
    );
  } catch (error) {
    console.error(`ERROR - batch uploading ${variant === 'camera' ? 'images' : 'files'}:`, error);
    for (const { uri } of files) onFailed(uri, problemOf(error, variant));
  } finally {
    session.finish();
    for (const uri of copies) deleteFile(uri).catch(() => {});
  }
}
