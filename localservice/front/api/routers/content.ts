import { ownFolder } from '../../../student/library/folders.ts';
import { createStudySet } from '../../../student/library/sources.ts';
import { languageOf } from '../../../student/users/language.ts';
import { signedIn, success } from '../procedures.ts';

export const contentRouter = {
  createStudySet: signedIn.content.createStudySet.handler(
    async ({ context: { service, db, user, headers }, input }) => {
      const folderId = input.folderId == null ? undefined : ownFolder(db, user.id, input.folderId).id;
      const language = languageOf(db, user.id, headers);
      return success({ _id: await createStudySet(service, user.id, { ...input, folderId, language }) });
    },
  ),
};
