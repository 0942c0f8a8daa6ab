/*
 * Serves a signed-in student's notes, lesson and podcast for one study set. The handlers written
 * here first pass the user's id and the requested id to ownStudySet, then work with the set it
 * returns instead of using the requested id directly. The item routers and the live podcast
 * procedures are spread in from their own modules.
 */
import { ownStudySet } from '../../../student/library/studySets.ts';
import { appendToNotes, lessonOf, notesAsDocument, notesOf, replaceNotes } from '../../../student/studying/notes.ts';
import { signedIn, SUCCESS } from '../procedures.ts';
import { livePodcastProcedures } from './livePodcast.ts';
import { studyItemRouters } from './studyItems.ts';

const { notes, tutor, podcast } = signedIn.studyMethods;

export const studyMethodsRouter = {
  ...studyItemRouters,

  notes: {
    get: notes.get.handler(({ context: { db, user }, input }) => {
      const { id } = ownStudySet(db, user.id, input.id);
      return input.format === 'tiptap' ? notesAsDocument(db, id) : notesOf(db, id);
    }),

    update: notes.update.handler(async ({ context: { db, user }, input }) => {
      // Awaited, so a replacement that fails rejects the request instead of being reported as a
      // success.
      await replaceNotes(db, ownStudySet(db, user.id, input.id).id, input);
      return SUCCESS;
    }),

    append: notes.append.handler(({ context: { db, user }, input }) => {
      appendToNotes(db, ownStudySet(db, user.id, input.id).id, input.markdown);
      return SUCCESS;
    }),
  },

  tutor: {
    getLesson: tutor.getLesson.handler(({ context: { db, user }, input }) => ({
      lesson: lessonOf(db, ownStudySet(db, user.id, input.id).id),
    })),
  },

  podcast: {
    ...livePodcastProcedures,

    get: podcast.get.handler(async ({ context: { service, db, user }, input }) => {
      const set = ownStudySet(db, user.id, input.id);
      return { name: set.name, podcast: await service.podcasts.read(set) };
    }),
  },
};
