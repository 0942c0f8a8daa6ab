import type { Database } from '../../ground/database/database.ts';

/** Makes what a user asked for, or finds what it became when they asked before: the answer may have been lost. */
export function makeOnce(
  db: Database,
  table: 'study_sets' | 'folders',
  { userId, wishKey }: { userId: string; wishKey?: string },
  make: () => string,
) {
  return db.transaction(() => {
    const sql = `SELECT id FROM ${table} WHERE user_id = ? AND wish_key = ?`;
    const existing = db.get<{ id: string }>(sql, userId, wishKey ?? null);
    return existing?.id ?? make();
  });
}
