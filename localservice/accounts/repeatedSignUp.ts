import type { BetterAuthPlugin } from 'better-auth';
import { createAuthMiddleware, isAPIError } from 'better-auth/api';
import { z } from 'zod';

type Account = { id: string; email: string };
type Reactions = { onDiscarded: (user: Account) => void; onAlreadyConfirmed: (user: Account) => void };

/** The answer to a sign-up never tells whether its address is known. It promises a mail, so one always follows. */
export function repeatedSignUp({ onDiscarded, onAlreadyConfirmed }: Reactions) {
  // Nobody has ever been inside an unconfirmed account. Its password and its links go with it.
  const discardUnconfirmed = createAuthMiddleware(async ({ body, context: { internalAdapter, password } }) => {
    const { minPasswordLength, maxPasswordLength } = password.config;
    const { data: signUp } = z
      .object({
        name: z.string(),
        email: z.email(),
        password: z.string().min(minPasswordLength).max(maxPasswordLength),
      })
      .safeParse(body);
    const known = signUp && (await internalAdapter.findUserByEmail(signUp.email));
    if (!known || known.user.emailVerified) return;
    await internalAdapter.deleteUser(known.user.id);
    onDiscarded(known.user);
  });

  const tellOwner = createAuthMiddleware(async ({ body, context: { internalAdapter, returned } }) => {
    if (isAPIError(returned)) return;
    const known = await internalAdapter.findUserByEmail((body as Account).email);
    if (known?.user.emailVerified) onAlreadyConfirmed(known.user);
  });

  return {
    id: 'repeated-sign-up',
    hooks: {
      before: [{ matcher: ({ path }) => path === '/sign-up/email', handler: discardUnconfirmed }],
      after: [
        { matcher: ({ path }) => path === '/sign-up/email' || path === '/send-verification-email', handler: tellOwner },
      ],
    },
  } satisfies BetterAuthPlugin;
}
