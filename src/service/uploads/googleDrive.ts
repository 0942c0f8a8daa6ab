import type { DriveImportEvent, DriveImportStreamEvent } from '@/contract/models/uploads';
import type { DriveReturnTarget } from '@/contract/rules/driveRedirect';
import { api } from '@/service/api';
import { isApiError } from '@/service/errors';
import { receiveStreamResult } from '@/service/streams/receiveStreamResult';
import { openResumableStream } from '@/service/streams/resumableStream';

export type DriveCode = { state: string; code: string; codeVerifier: string };
export type DriveImport = { accessToken: string; files: { id: string }[]; maxTotalSize?: number };

export function authorizeGoogleDrive(returnTo: DriveReturnTarget, signal: AbortSignal) {
  return api.uploads.authorizeGoogleDrive(returnTo, { signal });
}

/** Answers the Drive access token. A refusal fails with its code as the message. */
export async function exchangeGoogleDriveCode(input: DriveCode, signal: AbortSignal) {
  try {
    return (await api.uploads.exchangeGoogleDriveCode(input, { signal })).accessToken;
  } catch (error) {
    throw isApiError(error) ? new Error(error.code) : error;
  }
}

/** Has the service fetch the picked files. Settles when all are dealt with, or when the signal aborts. */
export async function importGoogleDriveFiles(
  input: DriveImport,
  signal: AbortSignal,
  onEvent: (event: DriveImportEvent) => void,
) {
  await receiveStreamResult<void>((resolve, reject) => {
    const failImport = () => reject(new Error('DRIVE_IMPORT_FAILED'));

    return openResumableStream<DriveImportStreamEvent>({
      start: (signal: AbortSignal) =>
        api.uploads.importFromGoogleDrive({ ...input, uploadType: 'study-set' }, { signal }),
      onEvent(event) {
        if ('error' in event) return reject(new Error(event.error));
        // "complete" would have settled the import before this, so some files were never reported.
        if ('done' in event) return failImport();
        if (event.type === 'heartbeat') return;
        onEvent(event);
        if (event.type === 'complete') resolve();
      },
      onError: failImport,
    });
  }, signal);
}
