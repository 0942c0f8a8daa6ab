import type { UploadType } from '../constants.ts';

export const MIB = 1024 * 1024;

const MAX_SIZE_BY_UPLOAD_TYPE: Partial<Record<UploadType, number>> = {
  solve: 10 * MIB,
  notes: 10 * MIB,
  chat: 10 * MIB,
  'profile-picture': 5 * MIB,
};

function maxSizeForContentType(contentType: string) {
  return /^(audio|video)\//.test(contentType) ? 1024 * MIB : 100 * MIB;
}

/** The most bytes that one file may have. */
export function maxSizeForUpload(uploadType: UploadType, contentType: string) {
  return MAX_SIZE_BY_UPLOAD_TYPE[uploadType] ?? maxSizeForContentType(contentType);
}
