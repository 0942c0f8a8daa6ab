/*
 * Records which provider a user has disconnected, and checks that record before the library stores
 * a new provider account. Nothing here erases a record: connecting again on purpose succeeds
 * because that flow skips the check.
 */
import type { BetterAuthOptions } from 'better-auth';
import { APIError, getOAuthState } from 'better-auth/api';
import type { Database } from '../../ground/database/database.ts';

/** A provider joins the account with its address at the first sign-in, but not once the user has disconnected it. */
export function keepDisconnected(db: Database): BetterAuthOptions['databaseHooks'] {
  return {
    account: {
      delete: {
        before({ userId, providerId }, call) {
          // Accounts are also deleted on other paths, as when disputed passwords are dropped, and
          // those leave no record.
          if (call?.path === '/unlink-account') recordDisconnection(db, userId, providerId);
          return Promise.resolve();
        },
      },
      create: {
        async before({ userId, providerId }, call) {
          // The path is the route's pattern, not the visited address. `link` is set when a
          // signed-in user began the flow to connect a provider, so that case passes even with a
          // record.
          const isSignIn = call?.path === '/callback/:id' && !(await getOAuthState())?.link;
          if (isSignIn && wasDisconnected(db, userId, providerId)) {
            const message = 'Sign in another way, and connect this account on the Account screen';
            throw new APIError('FORBIDDEN', { code: 'account_not_linked', message });
          }
        },
      },
    },
  };
}

function recordDisconnection(db: Database, userId: string, provider: string) {
  // Accounts live in another database, so this one may not know the user yet.
  db.run('INSERT OR IGNORE INTO users (id) VALUES (?)', userId);
  db.run('INSERT OR IGNORE INTO disconnected_providers (user_id, provider) VALUES (?, ?)', userId, provider);
}

function wasDisconnected(db: Database, userId: string, provider: string) {
  return (
    db.get('SELECT 1 FROM disconnected_providers WHERE user_id = ? AND provider = ?', userId, provider) !== undefined
  );
}
