import { randomUUID } from 'node:crypto';
import { makeSignature } from 'better-auth/crypto';
import type { Service } from '../student/service.ts';

export type TestUserWish = { name?: string; password?: string };
export type TestUser = Awaited<ReturnType<typeof createTestUser>>;

/** A verified account with a session, made without the captcha and the mail that a real sign-up takes. */
export async function createTestUser({ accounts, db, secret }: Service, wish: TestUserWish = {}) {
  const { internalAdapter, password, authCookies } = await accounts.$context;
  const { id, email, name, createdAt } = await internalAdapter.createUser(
    {
      name: wish.name ?? 'Ada Lindqvist',
      email: `student-${randomUUID().slice(0, 8)}@example.org`,
      emailVerified: true,
    },
    { method: 'email-password' },
  );
  if (wish.password) {
    const hash = await password.hash(wish.password);
    await internalAdapter.linkAccount({ userId: id, providerId: 'credential', accountId: id, password: hash });
  }
  db.run('INSERT OR IGNORE INTO users (id) VALUES (?)', id);

  const { token } = await internalAdapter.createSession(id);
  const signedToken = encodeURIComponent(`${token}.${await makeSignature(token, secret)}`);
  return {
    id,
    email,
    name,
    createdAt: createdAt.toISOString(),
    cookie: `${authCookies.sessionToken.name}=${signedToken}`,
  };
}
