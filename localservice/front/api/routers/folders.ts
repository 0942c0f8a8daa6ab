import { failure } from '../../../ground/failures.ts';
import {
  addFolder,
  describeFolder,
  listFolders,
  moveStudySets,
  ownFolder,
  ownScope,
  removeFolder,
  updateFolder,
} from '../../../student/library/folders.ts';
import { listPage } from '../../../student/library/lists.ts';
import { makeOnce } from '../../../student/library/wishes.ts';
import { copyFolder, sharedFolder, shareToken, studySetsOfFolder } from '../../../student/sharing/sharing.ts';
import { signedIn, SUCCESS } from '../procedures.ts';

const { folders } = signedIn;

export const foldersRouter = {
  list: folders.list.handler(({ context: { db, user } }) => listFolders(db, user.id)),

  create: folders.create.handler(({ context: { db, user }, input: { studySetIds = [], ...folder } }) => {
    const id = makeOnce(db, 'folders', { userId: user.id, wishKey: folder.wishKey }, () => {
      const newId = addFolder(db, user.id, folder);
      moveStudySets(db, user.id, studySetIds, newId);
      return newId;
    });
    return describeFolder(db, ownFolder(db, user.id, id));
  }),

  update: folders.update.handler(({ context: { db, user }, input: { id, ...changes } }) => {
    updateFolder(db, ownFolder(db, user.id, id).id, changes);
    return describeFolder(db, ownFolder(db, user.id, id));
  }),

  remove: folders.remove.handler(({ context: { db, user }, input }) => {
    removeFolder(db, ownFolder(db, user.id, input.id).id);
    return SUCCESS;
  }),

  listStudySets: folders.listStudySets.handler(({ context: { db, user }, input }) =>
    listPage(db, ownScope(db, user.id, input.id), input),
  ),

  moveStudySet: folders.moveStudySet.handler(({ context: { db, user }, input }) => {
    moveStudySets(db, user.id, [input.id], input.folderId);
    return SUCCESS;
  }),

  createShareLink: folders.createShareLink.handler(({ context: { db, user }, input }) => ({
    token: shareToken(db, 'folders', ownFolder(db, user.id, input.id).id),
  })),

  getShared: folders.getShared.handler(({ context: { db, user }, input }) => {
    const folder = sharedFolder(db, input.id);
    const studySets = studySetsOfFolder(db, folder.id).map(({ id, name }) => ({ _id: id, name }));
    return {
      _id: folder.id,
      name: folder.name,
      studySetCount: studySets.length,
      studySets,
      viewerOwnsFolder: folder.user_id === user.id,
    };
  }),

  addSharedToLibrary: folders.addSharedToLibrary.handler(({ context: { service, db, user }, input }) => {
    const folder = sharedFolder(db, input.id);
    if (folder.user_id === user.id)
      throw failure(400, 'CANNOT_COPY_OWN_FOLDER', 'This folder is in your library already');
    return { folder: { _id: copyFolder(service, user.id, folder, input.wishKey) } };
  }),
};
