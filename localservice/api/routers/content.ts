import { ownFolder } from '../../library/folders.ts';
import { createStudySet } from '../../library/sources.ts';
import { signedIn, success } from '../procedures.ts';

export const contentRouter = {
  createStudySet: signedIn.content.createStudySet.handler(async ({ context: { service, db, user }, input }) => {
    const folderId = input.folderId == null ? undefined : ownFolder(db, user.id, input.folderId).id;
    return success({ _id: await createStudySet(service, user.id, { ...input, folderId }) });
  }),
};
