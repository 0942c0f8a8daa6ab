/*
 * Connects upload requests to the upload store and to Google Drive. Files are announced, listed
 * and deleted under the user's id. For Drive, the student authorizes access, the code is exchanged
 * for an access token, and an import then reports its events over a stream.
 */
import type { StreamHeartbeatEvent } from '../../../../src/contract/models/streams.ts';
import type { DriveImportEvent } from '../../../../src/contract/models/uploads.ts';
import { authorizeDrive, exchangeDriveCode } from '../../../student/drive/access.ts';
import { importDriveFiles } from '../../../student/drive/importFiles.ts';
import { signedIn, success, SUCCESS } from '../procedures.ts';

export const uploadsRouter = {
  presign: signedIn.uploads.presign.handler(({ context: { service, user }, input }) => {
    // A request either lists its files or describes a single file itself. The single one is
    // wrapped, so announce gets a list in both cases: two files give two entries, a lone file
    // gives one.
    const files = 'files' in input ? input.files : [input];
    return success({ uploads: service.uploads.announce(user.id, files, input.uploadType) });
  }),

  listPending: signedIn.uploads.listPending.handler(({ context: { service, user } }) =>
    success({ uploads: service.uploads.listPending(user.id) }),
  ),

  deletePending: signedIn.uploads.deletePending.handler(({ context: { service, user }, input }) => {
    service.uploads.deletePending(user.id, input.uploadId);
    return SUCCESS;
  }),

  authorizeGoogleDrive: signedIn.uploads.authorizeGoogleDrive.handler(({ context: { service }, input }) =>
    authorizeDrive(service.origin, input),
  ),

  exchangeGoogleDriveCode: signedIn.uploads.exchangeGoogleDriveCode.handler(({ context: { db, user }, input }) => ({
    accessToken: exchangeDriveCode(db, user.id, input),
  })),

  importFromGoogleDrive: signedIn.uploads.importFromGoogleDrive.handler(
    ({ context: { service, user }, input, signal }) =>
      service.streams.start<DriveImportEvent | StreamHeartbeatEvent>(
        { userId: user.id, heartbeat: { type: 'heartbeat' }, work: () => importDriveFiles(service, user.id, input) },
        signal,
      ),
  ),
};
