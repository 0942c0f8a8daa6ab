import type { Database } from '../database/database.ts';
import type { FileFolder } from './fileFolder.ts';

const KEEP_MISSED_MS = 30 * 24 * 60 * 60_000;

/**
 * Deletes the files whose rows were deleted. One that has no row for any other reason waits for 30 days: it might be the
 * database that was lost, and it may come back.
 */
export function sweepFiles(
  db: Database,
  folder: FileFolder,
  owner: 'uploads' | 'recording_chunks' | 'podcasts',
  now = Date.now(),
) {
  const keysIn = (sql: string, ...values: (string | number)[]) =>
    db.all<{ key: string }>(sql, ...values).map(({ key }) => key);
  const claimed = new Set(keysIn(`SELECT file_key AS key FROM ${owner}`));

  db.transaction(() => {
    for (const key of folder.keys()) {
      if (!claimed.has(key))
        db.run('INSERT OR IGNORE INTO unclaimed_files VALUES (?, ?, ?)', owner, key, now + KEEP_MISSED_MS);
    }
  });

  const overdue = 'FROM unclaimed_files WHERE owner = ? AND keep_until <= ?';
  for (const key of keysIn(`SELECT file_key AS key ${overdue}`, owner, now)) if (!claimed.has(key)) folder.remove(key);
  db.run(`DELETE ${overdue}`, owner, now);
}
