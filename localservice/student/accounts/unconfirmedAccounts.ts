import type { AuthContext } from 'better-auth';

export type Account = { id: string; email: string };

/** Nobody has ever been inside an unconfirmed account. Its password and its links go with it. */
export async function discardUnconfirmed(
  { internalAdapter }: Pick<AuthContext, 'internalAdapter'>,
  email: string,
  onDiscarded: (user: Account) => void,
) {
  const known = await internalAdapter.findUserByEmail(email);
  if (!known || known.user.emailVerified) return;
  await internalAdapter.deleteUser(known.user.id);
  onDiscarded(known.user);
}
