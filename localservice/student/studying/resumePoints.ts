import type { Place } from './methods.ts';

export function resumeIndex({ db, setId, method }: Place) {
  const sql = 'SELECT item_index FROM resume_points WHERE study_set_id = ? AND method = ?';
  return db.get<{ item_index: number }>(sql, setId, method)?.item_index ?? 0;
}

export function resumeAt({ db, setId, method }: Place, index: number) {
  // The start needs no row, and so no method for that row to belong to.
  if (index === 0) db.run('DELETE FROM resume_points WHERE study_set_id = ? AND method = ?', setId, method);
  else db.run('REPLACE INTO resume_points (study_set_id, method, item_index) VALUES (?, ?, ?)', setId, method, index);
}
