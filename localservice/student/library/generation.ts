import type { ComponentGenerationStatus, StudyMethod, StudyStatus } from '../../../src/contract/constants.ts';
import type { StudyMethodOptions } from '../../../src/contract/inputs/studySets.ts';
import type { Database } from '../../ground/database/database.ts';
import { newObjectId } from '../../ground/database/objectId.ts';
import type { Jobs } from '../../ground/jobs/jobs.ts';
import { forgetAnswers, forgetFailures } from './modelAnswers.ts';

export type MethodRow = {
  method: StudyMethod;
  status: Exclude<ComponentGenerationStatus, 'deleted'>;
  failure_is_final?: 0 | 1;
  requested_at: number;
  regenerations: number;
  options: string;
  /** The language to write in. Without one, the material's. */
  language?: string | null;
  is_left_to_rules?: 0 | 1;
};

/** What a request says of how to make its methods. `appLanguage` is what the app speaks. */
export type MethodWish = { options?: StudyMethodOptions | null; language?: string | null; appLanguage?: string };

export type StoredItem = { topic: string | null; fields: string; status?: StudyStatus };

type Stores = { db: Database; jobs: Jobs };

export const isUnderWay = ({ status }: MethodRow) => status === 'pending' || status === 'generating';

export function chosenMethods(db: Database, setId: string) {
  return db.all<MethodRow>('SELECT * FROM study_methods WHERE study_set_id = ?', setId);
}

export function chosenMethod(db: Database, setId: string, method: string) {
  return db.get<MethodRow>('SELECT * FROM study_methods WHERE study_set_id = ? AND method = ?', setId, method);
}

/** Replaces what the set had of this method, with its items and whatever else hangs on its row. */
export function putMethod(db: Database, setId: string, row: MethodRow, items: StoredItem[]) {
  db.run('DELETE FROM study_methods WHERE study_set_id = ? AND method = ?', setId, row.method);
  db.run(
    'INSERT INTO study_methods (study_set_id, method, status, requested_at, regenerations, options, language) VALUES (?, ?, ?, ?, ?, ?, ?)',
    setId,
    row.method,
    row.status,
    row.requested_at,
    row.regenerations,
    row.options,
    row.language ?? null,
  );
  for (const [position, { topic, fields, status = 'unfamiliar' }] of items.entries()) {
    db.run(
      'INSERT INTO study_items (id, study_set_id, method, position, status, topic, fields) VALUES (?, ?, ?, ?, ?, ?, ?)',
      newObjectId(),
      setId,
      row.method,
      position,
      status,
      topic,
      fields,
    );
  }
}

/** "Try again" says nothing of how, and sends the app's own language, so what was asked of the failed try still holds. */
function wishFor(before: MethodRow | undefined, { options, language, appLanguage }: MethodWish) {
  const isTryAgain = before?.status === 'failed' && !options?.[before.method as keyof StudyMethodOptions];
  if (!isTryAgain) return { options: JSON.stringify(options ?? {}), language };
  return { options: before.options, language: language === appLanguage ? before.language : language };
}

/** Starts the methods, or makes them anew. Their old items stay until the new ones are written. */
export function generateMethods({ db, jobs }: Stores, setId: string, methods: StudyMethod[], wish: MethodWish) {
  const now = Date.now();
  db.transaction(() => {
    for (const [place, method] of methods.entries()) {
      const before = chosenMethod(db, setId, method);
      if (before) forgetFailures(db, setId);
      const { options, language } = wishFor(before, wish);
      const isSameWish = before?.options === options && before.language === (language || null);
      if (before?.status === 'completed' && isSameWish) forgetAnswers(db, setId);
      db.run(
        `INSERT INTO study_methods (study_set_id, method, status, requested_at, options, language)
           VALUES (?1, ?2, 'pending', ?3, ?4, ?5)
         ON CONFLICT DO UPDATE SET status = 'pending', requested_at = ?3, options = ?4, language = ?5,
           regenerations = regenerations + 1, is_left_to_rules = 0`,
        // A millisecond apart, so that their order lasts.
        ...[setId, method, now + place, options, language || null],
      );
    }
    db.run('UPDATE study_sets SET last_modified = ? WHERE id = ?', now, setId);
    startWriting({ db, jobs }, setId, methods);
  });
}

/** Rules write whatever the set still waits for. */
export const leaveToRules = (db: Database, setId: string) =>
  db.run(
    "UPDATE study_methods SET is_left_to_rules = 1 WHERE study_set_id = ? AND status IN ('pending', 'generating')",
    setId,
  );

/** Does nothing until the material has been read: the reading calls it again when it is done. */
export function startWriting({ db, jobs }: Stores, setId: string, methods = waitingMethods(db, setId)) {
  const set = db.get<{ userId: string }>(
    "SELECT user_id AS userId FROM study_sets WHERE id = ? AND reading_status = 'completed'",
    setId,
  );
  if (!set) return;
  for (const part of methods) {
    jobs.add({ kind: part === 'podcast' ? 'speaking' : 'writing', userId: set.userId, subjectId: setId, part });
  }
}

/** In the order in which they were asked for. */
function waitingMethods(db: Database, setId: string) {
  return chosenMethods(db, setId)
    .filter(isUnderWay)
    .sort((one, other) => one.requested_at - other.requested_at)
    .map((row) => row.method);
}
