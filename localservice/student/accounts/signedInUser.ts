import type { Service } from '../service.ts';

/** The account behind a request's session cookie, or null. Its row in `users` exists afterwards. */
export async function signedInUser({ accounts, db }: Service, headers: Headers) {
  // Only the account service's own answers renew the cookie. A session prolonged here would outlive its cookie.
  const session = await accounts.api.getSession({ headers, query: { disableRefresh: true } });
  if (!session) return null;
  db.run('INSERT OR IGNORE INTO users (id) VALUES (?)', session.user.id);
  return session.user;
}
