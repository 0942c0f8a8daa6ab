import { signedIn, success, SUCCESS } from '../procedures.ts';

export const uploadsRouter = {
  presign: signedIn.uploads.presign.handler(({ context: { service, user }, input }) => {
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
};
