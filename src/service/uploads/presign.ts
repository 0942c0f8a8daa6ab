import type { UploadType } from '@/contract/constants';
import type { UploadFileFacts } from '@/contract/models/uploads';
import { api } from '@/service/api';
import { toUploadError } from '@/service/uploads/uploadErrors';

async function presignUploads(files: UploadFileFacts[], uploadType: UploadType, fallback: string) {
  try {
    const { data } = await api.uploads.presign({ files, uploadType });
    if (!data?.uploads) throw new Error('No upload URLs were returned');
    return data;
  } catch (error) {
    throw toUploadError(error, fallback);
  }
}

export async function getPresignedUrl(
  filename: string,
  contentType: string,
  size: number,
  uploadType: UploadType = 'general',
) {
  const { uploads } = await presignUploads([{ filename, contentType, size }], uploadType, 'Failed to get upload URL');
  if (!uploads[0]) throw new Error('No upload URL was returned');
  return uploads[0];
}

export function getBatchPresignedUrls(files: UploadFileFacts[], uploadType: UploadType) {
  return presignUploads(files, uploadType, 'Failed to get upload URLs');
}

/** Matches the targets of an answer to the files that were asked for. */
export function getBatchUploadKey(filename: string, contentType: string, size: number) {
  return JSON.stringify([filename, contentType, size]);
}
