import type { UploadType } from '@/contract/constants';
import type { PresignedUpload } from '@/contract/models/uploads';
import { putFile } from '@/platform/storage/files';
import { resolveFileSize, type SizedFile, type UploadSource } from '@/service/uploads/fileSize';
import { getBatchPresignedUrls, getBatchUploadKey, getPresignedUrl } from '@/service/uploads/presign';
import { toError, toUploadError } from '@/service/uploads/uploadErrors';

const UPLOAD_FAILED = 'Upload failed';

/** `index` is the file's place in the list that was given. Each file gets either `onFileComplete` or `onFileError`. */
export type BatchCallbacks = {
  onFileProgress?: (index: number, percent: number) => void;
  onFileComplete?: (index: number, fileUrl: string) => void;
  onFileError?: (index: number, error: Error) => void;
};

type BatchFile = SizedFile & { index: number };

/** Answers the address of the stored file. */
export async function uploadFile(
  source: UploadSource,
  onProgress?: (percent: number) => void,
  uploadType: UploadType = 'study-set',
) {
  const { file, resolvedSize } = await resolveFileSize(source, uploadType);
  return sendBytes(file, await getPresignedUrl(file.name, file.type, resolvedSize, uploadType), onProgress);
}

/** Answers the addresses of the files that arrived, in the given order. No file's failure fails the others. */
export async function uploadMultipleFiles(
  sources: UploadSource[],
  { onFileProgress, onFileComplete, onFileError = () => {} }: BatchCallbacks = {},
  uploadType: UploadType = 'study-set',
) {
  const files = await sizeAll(sources, uploadType, onFileError);
  const matched = files.length > 0 ? await findTargets(files, uploadType, onFileError) : [];

  const outcomes = await Promise.all(
    matched.map(({ file, index, target }) =>
      sendBytes(file, target, (percent) => onFileProgress?.(index, percent)).then(
        (fileUrl) => {
          onFileComplete?.(index, fileUrl);
          return { index, fileUrl };
        },
        (failure: unknown) => ({ index, error: toUploadError(failure, UPLOAD_FAILED) }),
      ),
    ),
  );

  for (const outcome of outcomes) if ('error' in outcome) onFileError(outcome.index, outcome.error);
  return outcomes.sort((a, b) => a.index - b.index).flatMap((outcome) => ('fileUrl' in outcome ? outcome.fileUrl : []));
}

type ReportError = NonNullable<BatchCallbacks['onFileError']>;

async function sizeAll(sources: UploadSource[], uploadType: UploadType, report: ReportError) {
  const outcomes = await Promise.allSettled(sources.map((source) => resolveFileSize(source, uploadType)));
  const files: BatchFile[] = [];
  for (const [index, outcome] of outcomes.entries()) {
    if (outcome.status === 'fulfilled') files.push({ ...outcome.value, index });
    else report(index, toError(outcome.reason, UPLOAD_FAILED));
  }
  return files;
}

/** One request for the whole batch. Files that look alike take their targets in the answer's order. */
async function findTargets(files: BatchFile[], uploadType: UploadType, report: ReportError) {
  let targets: PresignedUpload[];
  try {
    const facts = files.map(({ file, resolvedSize: size }) => ({ filename: file.name, contentType: file.type, size }));
    targets = (await getBatchPresignedUrls(facts, uploadType)).uploads;
  } catch (failure) {
    const error = toUploadError(failure, 'Failed to get upload URLs');
    for (const { index } of files) report(index, error);
    return [];
  }

  const waiting = [...files];
  const matched = targets.flatMap((target) => {
    const key = getBatchUploadKey(target.filename, target.contentType, target.size);
    const place = waiting.findIndex(
      ({ file, resolvedSize }) => getBatchUploadKey(file.name, file.type, resolvedSize) === key,
    );
    return place < 0 ? [] : waiting.splice(place, 1).map((file) => ({ ...file, target }));
  });
  for (const { file, index } of waiting) report(index, new Error(`No upload URL returned for ${file.name}`));
  return matched;
}

async function sendBytes(file: UploadSource, target: PresignedUpload, onProgress?: (percent: number) => void) {
  const { status } = await putFile(target.uploadUrl, file.uri, {
    headers: target.headers,
    onProgress(sent, expected) {
      if (sent && expected) onProgress?.(Math.round((sent / expected) * 100));
    },
  }).catch((failure: unknown) => {
    throw toUploadError(failure, UPLOAD_FAILED);
  });

  if (status >= 200 && status < 300) return target.fileUrl;
  throw new Error(`Upload failed with status ${status || 'unknown'}`);
}
