import type { Database } from '../../ground/database/database.ts';

const DELETION_MAIL_PAUSE_MS = 60_000;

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

/** Takes the user's turn for a deletion mail. False within a minute of the last one. */
export function mayMailDeletionLink(db: Database, userId: string) {
  const takeTurn =
    'UPDATE users SET deletion_mailed_at = ?1 WHERE id = ?2 AND coalesce(deletion_mailed_at, 0) <= ?1 - ?3';
  return db.run(takeTurn, Date.now(), userId, DELETION_MAIL_PAUSE_MS) > 0;
}
