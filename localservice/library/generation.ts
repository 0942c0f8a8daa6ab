// Nothing runs in the background: a state is read off stored times, so a restart changes nothing.
import type {
  ComponentGenerationStatus,
  GenerationStatus,
  StudyMethod,
  StudyStatus,
} from '../../src/contract/constants.ts';
import { failure } from '../api/failures.ts';
import type { Database } from '../database/database.ts';
import { newObjectId } from '../database/objectId.ts';
import { draftItems } from './draftItems.ts';

export const EXTRACTION_MS = 3000;
/** How long a method is pending, and then how long it is generating. */
export const METHOD_STEP_MS = 3000;

export type Outcome = 'completed' | 'failed';
type Extraction = { extracted_at: number | null; extraction_outcome: Outcome };

export type MethodRow = {
  method: StudyMethod;
  requested_at: number;
  starts_at: number | null;
  ends_at: number | null;
  outcome: Outcome;
};

export type StoredItem = { topic: string | null; fields: string; status?: StudyStatus };

const hasCome = (time: number | null, now: number) => time !== null && time <= now;

export function extractionStatus(set: Extraction, now: number): GenerationStatus {
  return hasCome(set.extracted_at, now) ? set.extraction_outcome : 'extracting';
}

export function methodStatus(row: MethodRow, now: number): ComponentGenerationStatus {
  if (!hasCome(row.starts_at, now)) return 'pending';
  return hasCome(row.ends_at, now) ? row.outcome : 'generating';
}

export function chosenMethods(db: Database, setId: string) {
  return db.all<MethodRow>('SELECT * FROM study_methods WHERE study_set_id = ?', setId);
}

/** Replaces what the set had of this method, items included. */
export function putMethod(db: Database, setId: string, row: MethodRow, items: StoredItem[]) {
  db.run('DELETE FROM study_methods WHERE study_set_id = ? AND method = ?', setId, row.method);
  db.run(
    'INSERT INTO study_methods (study_set_id, method, requested_at, starts_at, ends_at, outcome) VALUES (?, ?, ?, ?, ?, ?)',
    setId,
    row.method,
    row.requested_at,
    row.starts_at,
    row.ends_at,
    row.outcome,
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

/** Starts the methods, or makes them anew. While the material is being read they wait. */
export function generateMethods(
  db: Database,
  set: Extraction & { id: string },
  material: string,
  methods: StudyMethod[],
) {
  const now = Date.now();
  if (extractionStatus(set, now) === 'failed') {
    throw failure(409, 'EXTRACTION_FAILED', 'The material of this study set could not be read');
  }
  const start = set.extracted_at === null ? null : Math.max(now, set.extracted_at) + METHOD_STEP_MS;
  const times = { requested_at: now, starts_at: start, ends_at: start === null ? null : start + METHOD_STEP_MS };

  db.transaction(() => {
    for (const method of methods) {
      putMethod(db, set.id, { method, ...times, outcome: set.extraction_outcome }, draftItems(method, material));
    }
    db.run('UPDATE study_sets SET last_modified = ? WHERE id = ?', now, set.id);
  });
}
