import type { StudyMethod } from '../../../src/contract/constants.ts';
import type { Database } from '../../ground/database/database.ts';
import { failure } from '../../ground/failures.ts';
import { chosenMethod, isUnderWay } from '../library/generation.ts';

/** One method of one set. The caller has checked whose set it is. */
export type Place<Method extends StudyMethod = StudyMethod> = { db: Database; setId: string; method: Method };

export function markChanged(db: Database, setId: string) {
  db.run('UPDATE study_sets SET last_modified = ? WHERE id = ?', Date.now(), setId);
}

/** What the user writes by hand makes a missing or failed method ready. One that is being generated would soon overwrite it. */
export function openForWriting({ db, setId, method }: Place) {
  const row = chosenMethod(db, setId, method);
  if (row && isUnderWay(row)) throw failure(409, 'METHOD_GENERATING', 'This study method is still being generated');
  db.run(
    `INSERT INTO study_methods (study_set_id, method, status, requested_at) VALUES (?, ?, 'completed', ?)
     ON CONFLICT DO UPDATE SET status = 'completed'`,
    ...[setId, method, Date.now()],
  );
  markChanged(db, setId);
}

/** Its items and its resume point go with it. A method that is gone already is no failure. */
export function removeMethod(db: Database, setId: string, method: StudyMethod) {
  db.transaction(() => {
    if (db.run('DELETE FROM study_methods WHERE study_set_id = ? AND method = ?', setId, method))
      markChanged(db, setId);
  });
}
