import type { Database } from '../../ground/database/database.ts';
import type { Uploads } from '../../ground/storage/uploads.ts';
import type { Accounts } from '../accounts/accounts.ts';
import { removeMails } from '../accounts/mailbox.ts';
import type { Podcasts } from '../podcasts/podcasts.ts';
import type { Recordings } from '../recordings/recordings.ts';
import type { Streams } from '../streams/streams.ts';
import { scheduleDeletion } from './deletion.ts';

const RESTORABLE_MS = 30 * 24 * 60 * 60_000;

type Stores = { db: Database; uploads: Uploads; recordings: Recordings; streams: Streams; podcasts: Podcasts };

/** Everything that a deleted account leaves behind. What refers to its row in `users` goes with that row. */
export function eraseUserData(
  { db, uploads, recordings, streams, podcasts }: Stores,
  { id, email }: { id: string; email?: string },
) {
  streams.forget(id);
  recordings.removeAllOf(id);
  uploads.removeAllOf(id);
  removeMails(db, { id, email });
  db.run('DELETE FROM users WHERE id = ?', id);
  podcasts.sweep();
}

/**
 * Deletes the accounts that nobody has restored within 30 days. Data that an account has left behind, since the service
 * ended in the midst of its deletion, waits as long: it might be the accounts' file that was lost.
 */
export async function eraseOverdueAccounts(service: Stores & { accounts: Accounts }, now = Date.now()) {
  const { internalAdapter } = await service.accounts.$context;
  const overdue = 'SELECT id FROM users WHERE deletion_requested_at < ?';

  for (const { id } of service.db.all<{ id: string }>(overdue, now - RESTORABLE_MS)) {
    const account = await internalAdapter.findUserById(id);
    if (account) await internalAdapter.deleteUser(id);
    eraseUserData(service, { id, email: account?.email });
  }

  for (const { id } of service.db.all<{ id: string }>('SELECT id FROM users WHERE deletion_requested_at IS NULL')) {
    if (!(await internalAdapter.findUserById(id))) scheduleDeletion(service.db, id);
  }
}
