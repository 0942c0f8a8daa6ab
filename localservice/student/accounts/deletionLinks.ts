import type { BetterAuthPlugin } from 'better-auth';
import { APIError, createAuthMiddleware, getSessionFromCtx } from 'better-auth/api';
import { z } from 'zod';

/** The library spends a deletion link before it looks whose it is. Somebody else's try must not cost its owner the link. */
export function deletionLinks() {
  const requireOwner = createAuthMiddleware(async (call) => {
    const { data: token } = z.string().safeParse((call.body as { token?: unknown } | undefined)?.token);
    const session = token && (await getSessionFromCtx(call));
    if (!session) return;
    const link = await call.context.internalAdapter.findVerificationValue(`delete-account-${token}`);
    if (link && link.value !== session.user.id) {
      throw new APIError('NOT_FOUND', { code: 'INVALID_TOKEN', message: 'This link belongs to another account' });
    }
  });

  return {
    id: 'deletion-links',
    hooks: { before: [{ matcher: ({ path }) => path === '/delete-user', handler: requireOwner }] },
  } satisfies BetterAuthPlugin;
}
