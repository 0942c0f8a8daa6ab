import type { BetterAuthPlugin } from 'better-auth';
import { createAuthMiddleware, isAPIError } from 'better-auth/api';
import { z } from 'zod';
import { discardUnconfirmed, type Account } from './unconfirmedAccounts.ts';

type Reactions = { onDiscarded: (user: Account) => void; onAlreadyConfirmed: (user: Account) => void };

/** The answer to a sign-up never tells whether its address is known. It promises a mail, so one always follows. */
export function repeatedSignUp({ onDiscarded, onAlreadyConfirmed }: Reactions) {
  const makeWay = createAuthMiddleware(async ({ body, context }) => {
    const { minPasswordLength, maxPasswordLength } = context.password.config;
    const { data: signUp } = z
      .object({
        name: z.string(),
        email: z.email(),
        password: z.string().min(minPasswordLength).max(maxPasswordLength),
      })
      .safeParse(body);
    if (signUp) await discardUnconfirmed(context, signUp.email, onDiscarded);
  });

  const tellOwner = createAuthMiddleware(async ({ body, context: { internalAdapter, returned } }) => {
    if (isAPIError(returned)) return;
    const known = await internalAdapter.findUserByEmail((body as Account).email);
    if (known?.user.emailVerified) onAlreadyConfirmed(known.user);
  });

  return {
    id: 'repeated-sign-up',
    hooks: {
      before: [{ matcher: ({ path }) => path === '/sign-up/email', handler: makeWay }],
      after: [
        { matcher: ({ path }) => path === '/sign-up/email' || path === '/send-verification-email', handler: tellOwner },
      ],
    },
  } satisfies BetterAuthPlugin;
}
