import type { AuthContext } from 'better-auth';

type Stores = Pick<AuthContext, 'internalAdapter'> & { adapter: Pick<AuthContext['adapter'], 'deleteMany'> };

/** A new password shuts out whoever knew the old one: other sessions end, and so do all earlier links to set another. */
export async function shutOthersOut(
  { adapter, internalAdapter }: Stores,
  userId: string,
  ownSessionToken: string | undefined,
) {
  const sessions = await internalAdapter.listSessions(userId);
  await internalAdapter.deleteSessions(sessions.map(({ token }) => token).filter((token) => token !== ownSessionToken));
  await adapter.deleteMany({
    model: 'verification',
    where: [
      { field: 'value', value: userId },
      { field: 'identifier', operator: 'starts_with', value: 'reset-password:' },
    ],
  });
}
