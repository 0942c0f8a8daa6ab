import type { BetterAuthPlugin } from 'better-auth';
import { APIError, createAuthMiddleware, createEmailVerificationToken, getSessionFromCtx } from 'better-auth/api';
import { verifyJWT } from 'better-auth/crypto';
import { z } from 'zod';
import { discardUnconfirmed, type Account } from './unconfirmedAccounts.ts';

type Reactions = {
  sendApproval: (change: { user: Account; newEmail: string; token: string }) => Promise<void>;
  onDiscarded: (user: Account) => void;
};

const invalidLink = (message: string) => new APIError('UNAUTHORIZED', { code: 'INVALID_TOKEN', message });

/** What the library leaves open when an account changes its address. */
export function addressChanges({ sendApproval, onDiscarded }: Reactions) {
  /** The library takes an address for taken, and mails nothing, also when its sign-up was never confirmed. */
  const allowUnconfirmedAddress = createAuthMiddleware(async (call) => {
    const { internalAdapter, secret } = call.context;
    const { data: newEmail } = z.email().safeParse((call.body as { newEmail?: unknown } | undefined)?.newEmail);
    const holder = newEmail && (await internalAdapter.findUserByEmail(newEmail));
    const session = holder && !holder.user.emailVerified && (await getSessionFromCtx(call));
    if (!session) return;

    const { user } = session;
    const link = { requestType: 'change-email-confirmation', userId: user.id };
    const token = await createEmailVerificationToken(secret, user.email, newEmail, undefined, link);
    await sendApproval({ user, newEmail, token });
    return call.json({ status: true });
  });

  /** A new password shuts out whoever knew the old one, also from an address change that they began. */
  const refuseOutdated = createAuthMiddleware(async ({ query, context }) => {
    const { token = '' } = (query ?? {}) as { token?: string };
    const link = await verifyJWT<{ updateTo?: string; userId: string; iat: number }>(token, context.secret);
    if (!link?.updateTo) return;
    const password = await context.internalAdapter.findCredentialAccount(link.userId);
    if (password && link.iat < Math.floor(password.updatedAt.getTime() / 1000)) {
      throw invalidLink('The password was set after this link was mailed');
    }
  });

  return {
    id: 'address-changes',
    hooks: {
      before: [
        { matcher: ({ path }) => path === '/change-email', handler: allowUnconfirmedAddress },
        { matcher: ({ path }) => path === '/verify-email', handler: refuseOutdated },
      ],
    },
    init: () => ({
      options: {
        databaseHooks: {
          user: {
            update: {
              /** Somebody may have signed up with the new address since the change began. */
              async before({ email }, call) {
                const holder = email && call && (await call.context.internalAdapter.findUserByEmail(email));
                if (!holder) return;
                // Somebody who waits for the mail of their own sign-up might open this link by mistake,
                // and hand their address to a stranger's account.
                if (holder.user.emailVerified || !(await getSessionFromCtx(call))) {
                  throw invalidLink('This address belongs to another account');
                }
                await discardUnconfirmed(call.context, email, onDiscarded);
              },
            },
          },
        },
      },
    }),
  } satisfies BetterAuthPlugin;
}
