import type { Database } from '../database/database.ts';

const KEPT = 20;

export type LoggedFailure = { title: string; reason: string; failedAt: number };

export const reasonOf = (error: unknown) => (error instanceof Error ? error.message : String(error));

/** The app only learns that something failed. Why it did stands in the terminal and on the service's own page. */
export function logFailure(db: Database, userId: string, title: string, reason: string) {
  // Names come from users and files, and must not steer the terminal.
  console.warn(`WARN - ${title}: ${reason}`.replace(/\p{Cc}/gu, ' '));
  db.run(
    'INSERT INTO job_failures (user_id, title, reason, failed_at) VALUES (?, ?, ?, ?)',
    userId,
    title,
    reason,
    Date.now(),
  );
  db.run(
    'DELETE FROM job_failures WHERE id IN (SELECT id FROM job_failures WHERE user_id = ? ORDER BY id DESC LIMIT -1 OFFSET ?)',
    userId,
    KEPT,
  );
}

/** Newest first. Without a user, those of everybody on this machine. */
export function recentFailures(db: Database, userId?: string) {
  return db.all<LoggedFailure>(
    'SELECT title, reason, failed_at AS failedAt FROM job_failures WHERE ?1 IS NULL OR user_id = ?1 ORDER BY id DESC LIMIT ?2',
    userId ?? null,
    KEPT,
  );
}
