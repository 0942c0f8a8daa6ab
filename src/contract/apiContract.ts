import type { InferContractRouterInputs } from '@orpc/contract';
import { contentContract } from './routers/content.ts';
import { emailContract } from './routers/email.ts';
import { foldersContract } from './routers/folders.ts';
import { gradedPapersContract } from './routers/gradedPapers.ts';
import { liveTutorContract } from './routers/liveTutor.ts';
import { notificationsContract } from './routers/notifications.ts';
import { publicContract } from './routers/public.ts';
import { recordingsContract } from './routers/recordings.ts';
import { solveContract } from './routers/solve.ts';
import { streamsContract } from './routers/streams.ts';
import { studyMethodsContract } from './routers/studyMethods.ts';
import { studySetChatContract } from './routers/studySetChat.ts';
import { studySetsContract } from './routers/studySets.ts';
import { supportContract } from './routers/support.ts';
import { uploadsContract } from './routers/uploads.ts';
import { usersContract } from './routers/users.ts';

/**
 * Every procedure of the service. The app sends input as it is; the service checks and normalises it. Graded papers and the
 * live tutor's whiteboard have no screen here: other front ends of the service call them, and share this contract.
 */
export const apiContract = {
  folders: foldersContract,
  studySetChat: studySetChatContract,
  gradedPapers: gradedPapersContract,
  studySets: studySetsContract,
  content: contentContract,
  studyMethods: studyMethodsContract,
  liveTutor: liveTutorContract,
  solve: solveContract,
  streams: streamsContract,
  uploads: uploadsContract,
  recordings: recordingsContract,
  users: usersContract,
  notifications: notificationsContract,
  support: supportContract,
  email: emailContract,
  public: publicContract,
};

export type ApiContract = typeof apiContract;
/** What a caller passes, by router and procedure: `ApiInputs['folders']['create']`. */
export type ApiInputs = InferContractRouterInputs<ApiContract>;
