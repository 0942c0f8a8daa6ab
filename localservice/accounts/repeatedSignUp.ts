import type { BetterAuthPlugin } from 'better-auth';
import { createAuthMiddleware, isAPIError, sendVerificationEmailFn } from 'better-auth/api';
import type { Account } from './unconfirmedAccounts.ts';

type SignUp = { name: string; email: string };

/**
 * The answer to a sign-up never tells whether its address is known. It promises a mail, so one always follows.
 * Of several sign-ups with an unconfirmed address any may be a stranger's, who knows its password. So none of their
 * passwords counts, and whoever opens one of the mailed links sets a new one.
 */
export function repeatedSignUp(onAlreadyConfirmed: (user: Account) => void) {
  const follow = createAuthMiddleware(async (call) => {
    const { internalAdapter, returned } = call.context;
    if (isAPIError(returned)) return;
    const { name, email } = call.body as SignUp;
    const known = (await internalAdapter.findUserByEmail(email))?.user;
    if (known?.emailVerified) return onAlreadyConfirmed(known);

    // The library answers a repeated sign-up with an account that doesn't exist.
    const isRepeated = call.path === '/sign-up/email' && known?.id !== (returned as { user: Account }).user.id;
    if (!known || !isRepeated) return;
    await internalAdapter.deleteAccounts(known.id);
    const user = await internalAdapter.updateUser(known.id, { name, createdAt: new Date() });
    await sendVerificationEmailFn(call, user);
  });

  return {
    id: 'repeated-sign-up',
    hooks: {
      after: [
        { matcher: ({ path }) => path === '/sign-up/email' || path === '/send-verification-email', handler: follow },
      ],
    },
  } satisfies BetterAuthPlugin;
}
