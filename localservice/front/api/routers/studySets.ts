/*
 * Handles the library's requests: listing, opening, changing, generating and sharing study sets.
 * Most handlers turn the id they are given into a set through ownStudySet, or a folder into a
 * scope through ownScope, before they call the library. Removal passes the user's id along
 * instead, and the two handlers for shared sets look the set up without it, since the viewer need
 * not be its owner. Changes with nothing to show answer SUCCESS.
 */
import { normalizeAppLocale } from '../../../../src/contract/locales.ts';
import { emptyStudySetProgress } from '../../../../src/contract/rules/progress.ts';
import { failure } from '../../../ground/failures.ts';
import { moveInOrder } from '../../../student/library/customOrder.ts';
import { ownScope } from '../../../student/library/folders.ts';
import { generateMethods } from '../../../student/library/generation.ts';
import { listPage, searchStudySets } from '../../../student/library/lists.ts';
import { libraryScope } from '../../../student/library/scope.ts';
import { describeSource, retryReading } from '../../../student/library/sources.ts';
import {
  describeStudySet,
  ownStudySet,
  recordView,
  removeStudySets,
  renameStudySet,
  resetProgress,
} from '../../../student/library/studySets.ts';
import { copyStudySet, sharedStudySet, shareToken } from '../../../student/sharing/sharing.ts';
import { removeMethod } from '../../../student/studying/methods.ts';
import { signedIn, SUCCESS } from '../procedures.ts';

const { studySets } = signedIn;

export const studySetsRouter = {
  list: studySets.list.handler(({ context: { db, user }, input }) => listPage(db, libraryScope(user.id), input)),

  search: studySets.search.handler(({ context: { db, user }, input }) =>
    searchStudySets(db, ownScope(db, user.id, input.folderId), input),
  ),

  get: studySets.get.handler(({ context: { db, user }, input }) =>
    describeStudySet(db, ownStudySet(db, user.id, input.id)),
  ),

  recordView: studySets.recordView.handler(({ context: { db, user }, input }) => {
    const { id } = ownStudySet(db, user.id, input.id);
    recordView(db, id);
    // The set is fetched again because the one above was read before the view was recorded. The
    // empty progress stands in where the description has none, so the answer carries a progress
    // either way.
    const { lastViewed, progress = emptyStudySetProgress() } = describeStudySet(db, ownStudySet(db, user.id, id));
    return { lastViewed, progress };
  }),

  reorder: studySets.reorder.handler(({ context: { db, user }, input }) => {
    // The order is changed within one scope, which is made from the user and the folder named in
    // the request.
    moveInOrder(db, ownScope(db, user.id, input.folderId), input);
    return SUCCESS;
  }),

  rename: studySets.rename.handler(({ context: { db, user }, input }) => {
    renameStudySet(db, ownStudySet(db, user.id, input.id).id, input.name);
    return SUCCESS;
  }),

  reset: studySets.reset.handler(({ context: { db, user }, input }) => {
    resetProgress(db, ownStudySet(db, user.id, input.id).id, input.method);
    return SUCCESS;
  }),

  remove: studySets.remove.handler(({ context: { db, user }, input }) => {
    removeStudySets(db, user.id, [input.id]);
    return SUCCESS;
  }),

  removeMany: studySets.removeMany.handler(({ context: { db, user }, input }) => {
    // Takes the same path as a single removal, which passes a list of one id.
    removeStudySets(db, user.id, input.studySetIds);
    return SUCCESS;
  }),

  content: studySets.content.handler(({ context: { service, db, user }, input }) =>
    describeSource(service, ownStudySet(db, user.id, input.id)),
  ),

  retryExtraction: studySets.retryExtraction.handler(({ context: { service, db, user }, input }) => {
    retryReading(service, ownStudySet(db, user.id, input.id));
    return SUCCESS;
  }),

  generate: studySets.generate.handler(({ context: { service, db, user, headers }, input }) => {
    const { id } = ownStudySet(db, user.id, input.id);
    // Runs before any generation is started, so if the podcast options make it throw, the other
    // methods requested aren't begun either.
    if (input.methods.includes('podcast')) service.podcasts.prepare(input.options);
    const appLanguage = normalizeAppLocale(headers.get('Accept-Language'));
    // The app's language is kept under its own key beside the request's options, and comes from
    // the header even if the input holds the same key.
    generateMethods(service, id, input.methods, { ...input, appLanguage });
    return SUCCESS;
  }),

  removeStudyMethod: studySets.removeStudyMethod.handler(({ context: { db, user }, input }) => {
    removeMethod(db, ownStudySet(db, user.id, input.id).id, input.component);
    // Describes a freshly read set, so the answer reflects the removal.
    return describeStudySet(db, ownStudySet(db, user.id, input.id));
  }),

  createShareLink: studySets.createShareLink.handler(({ context: { db, user }, input }) => ({
    token: shareToken(db, 'study_sets', ownStudySet(db, user.id, input.id).id),
  })),

  getShared: studySets.getShared.handler(({ context: { db, user }, input }) => {
    const set = sharedStudySet(db, input.id);
    // Tells the page whether the viewer is the owner, for whom addSharedToLibrary would refuse to
    // make a copy.
    return { _id: set.id, name: set.name, viewerOwnsSet: set.user_id === user.id };
  }),

  addSharedToLibrary: studySets.addSharedToLibrary.handler(({ context: { service, db, user }, input }) => {
    const set = sharedStudySet(db, input.id);
    // Checked before copying, so an owner gets a 400 and no second set.
    if (set.user_id === user.id)
      throw failure(400, 'CANNOT_COPY_OWN_STUDY_SET', 'This study set is in your library already');
    return { studySet: { _id: copyStudySet(service, user.id, set, { wishKey: input.wishKey }) } };
  }),
};
