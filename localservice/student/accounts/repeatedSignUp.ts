import type { AuthContext, BetterAuthPlugin } from 'better-auth';
import { APIError, createAuthMiddleware, isAPIError, sendVerificationEmailFn } from 'better-auth/api';
import type { Account } from './unconfirmedAccounts.ts';

type Stores = Pick<AuthContext, 'internalAdapter' | 'password'>;
type SignUp = { name: string; email: string; password: string };

/** In place of a password that counts. */
const DISPUTED = 'disputed';
/** Each is tried at a sign-in, which takes a tenth of a second. */
const MOST_DISPUTED = 3;

async function disputedPasswords({ internalAdapter }: Pick<Stores, 'internalAdapter'>, userId: string) {
  const accounts = await internalAdapter.findAccounts(userId);
  return accounts
    .filter(({ providerId }) => providerId === DISPUTED)
    .sort((one, other) => other.createdAt.getTime() - one.createdAt.getTime());
}

export const isDisputed = async (stores: Pick<Stores, 'internalAdapter'>, userId: string) =>
  (await disputedPasswords(stores, userId)).length > 0;

export async function forgetDisputed(stores: Pick<Stores, 'internalAdapter'>, userId: string) {
  for (const { id } of await disputedPasswords(stores, userId)) await stores.internalAdapter.deleteAccount(id);
}

/** Whoever signs up again with the same password is the same person. Otherwise no password counts any more. */
async function settlePassword(stores: Stores, userId: string, password: string) {
  const { internalAdapter } = stores;
  const own = await internalAdapter.findCredentialAccount(userId);
  if (own?.password && (await stores.password.verify({ hash: own.password, password }))) return;

  if (own) await internalAdapter.updateAccount(own.id, { providerId: DISPUTED, accountId: own.id });
  const hash = await stores.password.hash(password);
  await internalAdapter.linkAccount({ userId, providerId: DISPUTED, accountId: crypto.randomUUID(), password: hash });
  const older = (await disputedPasswords(stores, userId)).slice(MOST_DISPUTED);
  for (const { id } of older) await internalAdapter.deleteAccount(id);
}

/**
 * The answer to a sign-up never tells whether its address is known. It promises a mail, so one always follows.
 * Of several sign-ups with an unconfirmed address any may be a stranger's, who knows its password. So unless they share
 * one, none of their passwords counts: each only brings another mail, and whoever opens its link sets a new one.
 */
export function repeatedSignUp(onAlreadyConfirmed: (user: Account) => void) {
  const follow = createAuthMiddleware(async (call) => {
    const { internalAdapter, returned } = call.context;
    if (isAPIError(returned)) return;
    const { name, email, password } = call.body as SignUp;
    const known = (await internalAdapter.findUserByEmail(email))?.user;
    if (known?.emailVerified) return onAlreadyConfirmed(known);

    // The library answers a repeated sign-up with an account that doesn't exist.
    const isRepeated = call.path === '/sign-up/email' && known?.id !== (returned as { user: Account }).user.id;
    if (!known || !isRepeated) return;
    await settlePassword(call.context, known.id, password);
    const user = await internalAdapter.updateUser(known.id, { name, createdAt: new Date() });
    await sendVerificationEmailFn(call, user);
  });

  const remind = createAuthMiddleware(async (call) => {
    if (!isAPIError(call.context.returned)) return;
    const { email, password } = call.body as SignUp;
    const known = (await call.context.internalAdapter.findUserByEmail(email))?.user;
    if (!known || known.emailVerified) return;
    for (const { password: hash } of await disputedPasswords(call.context, known.id)) {
      if (!hash || !(await call.context.password.verify({ hash, password }))) continue;
      await sendVerificationEmailFn(call, known);
      throw new APIError('FORBIDDEN', { code: 'EMAIL_NOT_VERIFIED', message: 'Email not verified' });
    }
  });

  return {
    id: 'repeated-sign-up',
    hooks: {
      after: [
        { matcher: ({ path }) => path === '/sign-up/email' || path === '/send-verification-email', handler: follow },
        { matcher: ({ path }) => path === '/sign-in/email', handler: remind },
      ],
    },
  } satisfies BetterAuthPlugin;
}
