import { z } from 'zod';
import {
  acknowledgement,
  checked,
  contractBuilder,
  eventStream,
  result,
  route,
  wrapped,
  type RouteMeta,
} from '../contractBuilder.ts';
import {
  authorizeGoogleDriveBodySchema,
  exchangeGoogleDriveCodeBodySchema,
  importGoogleDriveFilesBodySchema,
  presignUploadBodySchema,
  signUploadUrlBodySchema,
} from '../inputs/uploads.ts';
import type { DriveAuthorization, DriveImportStreamEvent, PendingUpload, PresignedUpload } from '../models/uploads.ts';

/** The service has to ask Google first. */
const ASKS_GOOGLE = { answerWithinMs: 30_000 } satisfies RouteMeta;

export const uploadsContract = contractBuilder.prefix('/upload').router({
  presign: route('POST', '/presign')
    .input(checked(() => presignUploadBodySchema))
    .output(wrapped<{ uploads: PresignedUpload[] }>()),
  signUrl: route('POST', '/sign-url')
    .input(checked(() => signUploadUrlBodySchema))
    .output(wrapped<{ url: string }>()),
  listPending: route('GET', '/pending').output(wrapped<{ uploads: PendingUpload[] }>()),
  deletePending: route('DELETE', '/{uploadId}')
    .input(checked(() => z.object({ uploadId: z.string() })))
    .output(acknowledgement),
  authorizeGoogleDrive: route('POST', '/google-drive/authorize', ASKS_GOOGLE)
    .input(checked(() => authorizeGoogleDriveBodySchema.prefault({})))
    .output(result<DriveAuthorization>()),
  exchangeGoogleDriveCode: route('POST', '/google-drive/token', {
    ...ASKS_GOOGLE,
    invalidInputErrorCode: 'DRIVE_ACCESS_DENIED',
  })
    .input(checked(() => exchangeGoogleDriveCodeBodySchema))
    .output(result<{ accessToken: string }>()),
  importFromGoogleDrive: route('POST', '/google-drive')
    .input(checked(() => importGoogleDriveFilesBodySchema))
    .output(eventStream<DriveImportStreamEvent>()),
});
