// Where every procedure starts: `signedIn.folders.list.handler(({ context, input }) => …)`.
import { implement } from '@orpc/server';
import { apiContract } from '../../../src/contract/apiContract.ts';
import { failure } from '../../ground/failures.ts';
import { signedInUser } from '../../student/accounts/signedInUser.ts';
import type { Service } from '../../student/service.ts';
import { isPendingDeletion } from '../../student/users/deletion.ts';

export type ApiContext = { service: Service; db: Service['db']; headers: Headers };

/** For procedures that need no session. */
export const anyone = implement(apiContract).$context<ApiContext>();

/** Adds `context.user`, and lets an account that awaits deletion through. */
export const signedInOrLeaving = anyone.use(async ({ context, next }) => {
  const user = await signedInUser(context.service, context.headers);
  if (!user) throw failure(401, 'UNAUTHORIZED', 'Sign in to continue');
  return next({ context: { user } });
});

/** Adds `context.user`. The session is checked before the input. */
export const signedIn = signedInOrLeaving.use(({ context, next }) => {
  if (isPendingDeletion(context.db, context.user.id)) {
    throw failure(403, 'ACCOUNT_PENDING_DELETION', 'This account is scheduled for deletion');
  }
  return next();
});

/** The result of a procedure that has nothing to tell. */
export const SUCCESS = { status: 'success' } as const;

/** The result of a procedure whose callers read through `data`. */
export function success<Data>(data: Data) {
  return { ...SUCCESS, data };
}
