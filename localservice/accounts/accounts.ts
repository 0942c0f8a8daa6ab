import { expo } from '@better-auth/expo';
import { betterAuth, type BetterAuthOptions } from 'better-auth';
import { getMigrations } from 'better-auth/db/migration';
import type { DatabaseSync } from 'node:sqlite';

export type Accounts = Awaited<ReturnType<typeof createAccounts>>;

type Setting = { connection: DatabaseSync; origin: string; secret: string };

/** The account service, mounted under /api/auth. */
export async function createAccounts({ connection, origin, secret }: Setting) {
  const options = {
    baseURL: origin,
    basePath: '/api/auth',
    secret,
    database: connection,
    trustedOrigins: [origin, 'kestova://'],
    emailAndPassword: { enabled: true },
    plugins: [expo()],
    telemetry: { enabled: false },
  } satisfies BetterAuthOptions;

  await (await getMigrations(options)).runMigrations();
  return betterAuth(options);
}
