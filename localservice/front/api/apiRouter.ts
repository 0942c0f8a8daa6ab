import { isContractProcedure, type AnyContractRouter } from '@orpc/contract';
import type { AnyProcedure, Router } from '@orpc/server';
import { apiContract } from '../../../src/contract/apiContract.ts';
import { failure } from '../../ground/failures.ts';
import { anyone, signedIn, type ApiContext } from './procedures.ts';
import { contentRouter } from './routers/content.ts';
import { foldersRouter } from './routers/folders.ts';
import { notificationsRouter } from './routers/notifications.ts';
import { publicRouter } from './routers/public.ts';
import { recordingsRouter } from './routers/recordings.ts';
import { solveRouter } from './routers/solve.ts';
import { streamsRouter } from './routers/streams.ts';
import { studyMethodsRouter } from './routers/studyMethods.ts';
import { studySetChatRouter } from './routers/studySetChat.ts';
import { studySetsRouter } from './routers/studySets.ts';
import { uploadsRouter } from './routers/uploads.ts';
import { usersRouter } from './routers/users.ts';

type ApiRouter = Router<typeof apiContract, ApiContext>;
type SomeOf<Group> = Group extends AnyProcedure ? Group : { [Name in keyof Group]?: SomeOf<Group[Name]> };

/** What this service can do. Every other procedure of the contract answers 501. */
const BUILT: SomeOf<ApiRouter> = {
  content: contentRouter,
  folders: foldersRouter,
  notifications: notificationsRouter,
  public: publicRouter,
  recordings: recordingsRouter,
  solve: solveRouter,
  streams: streamsRouter,
  studyMethods: studyMethodsRouter,
  studySetChat: studySetChatRouter,
  studySets: studySetsRouter,
  uploads: uploadsRouter,
  users: usersRouter,
};

const OPEN_ROUTERS = ['public', 'email'];

const at = (tree: unknown, path: string[]) =>
  path.reduce((group, name) => (group as Record<string, unknown> | undefined)?.[name], tree);

export const isBuilt = (path: string[]) => at(BUILT, path) !== undefined;

function complete(contract: AnyContractRouter, path: string[]): unknown {
  if (isContractProcedure(contract)) return isBuilt(path) ? at(BUILT, path) : unavailable(path);
  return Object.fromEntries(Object.entries(contract).map(([name, part]) => [name, complete(part, [...path, name])]));
}

/** Checks session and input like any other procedure, and then says that there is nothing behind it. */
function unavailable(path: string[]) {
  const start = at(OPEN_ROUTERS.includes(path[0] ?? '') ? anyone : signedIn, path);
  return (start as { handler(run: () => never): AnyProcedure }).handler(() => {
    throw failure(501, 'SERVER_ERROR', `${path.join('.')} is not available on this service`);
  });
}

export const apiRouter = complete(apiContract, []) as ApiRouter;
