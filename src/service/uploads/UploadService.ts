import { resolveFileSize } from '@/service/uploads/fileSize';
import { authorizeGoogleDrive, exchangeGoogleDriveCode, importGoogleDriveFiles } from '@/service/uploads/googleDrive';
import { getBatchPresignedUrls, getBatchUploadKey, getPresignedUrl } from '@/service/uploads/presign';
import { uploadFile, uploadMultipleFiles } from '@/service/uploads/uploadFiles';

/** Moves files to the object storage. Procedures are then given a file's address, never its bytes. */
export const UploadService = {
  uploadFile,
  uploadMultipleFiles,
  resolveFileSize,
  getPresignedUrl,
  getBatchPresignedUrls,
  getBatchUploadKey,
  authorizeGoogleDrive,
  exchangeGoogleDriveCode,
  importGoogleDriveFiles,
};
