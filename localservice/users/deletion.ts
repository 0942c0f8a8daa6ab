import type { Database } from '../database/database.ts';

/** Until it is restored, the account can do nothing but sign out. */
export function scheduleDeletion(db: Database, userId: string) {
  db.run(
    'UPDATE users SET deletion_requested_at = coalesce(deletion_requested_at, ?) WHERE id = ?',
    Date.now(),
    userId,
  );
}

export function cancelDeletion(db: Database, userId: string) {
  db.run('UPDATE users SET deletion_requested_at = NULL WHERE id = ?', userId);
}

export function isPendingDeletion(db: Database, userId: string) {
  return db.get('SELECT 1 FROM users WHERE id = ? AND deletion_requested_at IS NOT NULL', userId) !== undefined;
}
