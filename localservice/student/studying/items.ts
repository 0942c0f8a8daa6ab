import { randomInt } from 'node:crypto';
import { MAX_STUDY_ITEMS_PER_METHOD, type ProgressMethod, type StudyStatus } from '../../../src/contract/constants.ts';
import { newObjectId } from '../../ground/database/objectId.ts';
import { failure, notFound } from '../../ground/failures.ts';
import { ITEM_KINDS, type FieldsOf, type ItemOf } from '../../ground/itemKinds.ts';
import { markChanged, openForWriting, type Place } from './methods.ts';
import { resumeAt, resumeIndex } from './resumePoints.ts';

type ItemRow = { id: string; status: StudyStatus; topic: string | null; fields: string };
export type Item<Method extends ProgressMethod> = Omit<ItemRow, 'fields'> & { fields: FieldsOf[Method] };

const SELECT = 'SELECT id, status, topic, fields FROM study_items WHERE study_set_id = ? AND method = ?';

function itemFrom<Method extends ProgressMethod>(row: ItemRow): Item<Method> {
  return { ...row, fields: JSON.parse(row.fields) as FieldsOf[Method] };
}

export function itemsOf<Method extends ProgressMethod>({ db, setId, method }: Place<Method>) {
  return db.all<ItemRow>(`${SELECT} ORDER BY position`, setId, method).map(itemFrom<Method>);
}

export function findItem<Method extends ProgressMethod>({ db, setId, method }: Place<Method>, id: string) {
  const row = db.get<ItemRow>(`${SELECT} AND id = ?`, setId, method, id.toLowerCase());
  return row && itemFrom<Method>(row);
}

/** The item of this set and method, or a 404. */
export function ownItem<Method extends ProgressMethod>(place: Place<Method>, id: string) {
  const item = findItem(place, id);
  if (!item) throw notFound(ITEM_KINDS[place.method].name);
  return item;
}

/** As the app sees them: the passages that they came from stay here. */
export function listItems<Method extends ProgressMethod>(place: Place<Method>, randomize = false) {
  const items = itemsOf(place).map(
    ({ id, status, topic, fields }) =>
      ({ _id: id, status, topic: topic ?? undefined, ...fields, source: undefined }) as unknown as ItemOf[Method],
  );
  return randomize ? shuffled(items) : items;
}

function shuffled<Entry>(entries: Entry[]) {
  const result: Entry[] = [];
  for (const entry of entries) result.splice(randomInt(result.length + 1), 0, entry);
  return result;
}

export function addItem<Method extends ProgressMethod>(
  place: Place<Method>,
  fields: FieldsOf[Method],
  { status = 'unfamiliar', topic }: { status?: StudyStatus; topic?: string },
) {
  const { db, setId, method } = place;
  db.transaction(() => {
    openForWriting(place);
    const { count = 0, last = 0 } =
      db.get<{ count: number; last: number }>(
        'SELECT count(*) AS count, coalesce(max(position), -1) AS last FROM study_items WHERE study_set_id = ? AND method = ?',
        setId,
        method,
      ) ?? {};
    if (count >= MAX_STUDY_ITEMS_PER_METHOD) {
      const message = `A study method holds at most ${MAX_STUDY_ITEMS_PER_METHOD} items`;
      throw failure(400, ITEM_KINDS[method].codeWhenFull, message);
    }
    db.run(
      'INSERT INTO study_items (id, study_set_id, method, position, status, topic, fields) VALUES (?, ?, ?, ?, ?, ?, ?)',
      ...[newObjectId(), setId, method, last + 1, status, topic || null, JSON.stringify(fields)],
    );
  });
}

/** Keeps the status, and the topic unless one is sent. The old passage is kept only while the answer is the same. */
export function editItem<Method extends ProgressMethod>(
  place: Place<Method>,
  id: string,
  fields: FieldsOf[Method],
  topic: string | undefined,
) {
  const old = ownItem(place, id);
  const { answer } = ITEM_KINDS[place.method];
  const source = answer(fields) === answer(old.fields) ? old.fields.source : undefined;
  place.db.transaction(() => {
    openForWriting(place);
    place.db.run(
      'UPDATE study_items SET fields = ?, topic = ? WHERE id = ?',
      JSON.stringify({ ...fields, source }),
      (topic ?? old.topic) || null,
      old.id,
    );
  });
}

export function recordAnswer(
  place: Place<ProgressMethod>,
  id: string,
  { status, currentIndex }: { status: StudyStatus; currentIndex?: number },
) {
  place.db.transaction(() => {
    place.db.run('UPDATE study_items SET status = ? WHERE id = ?', status, ownItem(place, id).id);
    if (currentIndex !== undefined) resumeAt(place, currentIndex);
  });
}

/** An item that is gone already is no failure, since clients repeat a DELETE whose answer was lost. */
export function removeItems(place: Place<ProgressMethod>, ids: string[]) {
  const { db, setId, method } = place;
  const unwanted = new Set(ids.map((id) => id.toLowerCase()));
  const stays = itemsOf(place).map(({ id }) => !unwanted.has(id));

  db.transaction(() => {
    for (const id of unwanted) {
      db.run('DELETE FROM study_items WHERE id = ? AND study_set_id = ? AND method = ?', id, setId, method);
      if (db.get('SELECT 1 FROM study_items WHERE id = ?', id)) throw notFound(ITEM_KINDS[method].name);
    }
    const left = stays.filter(Boolean).length;
    if (left === stays.length) return;

    // Studying goes on at the same item, or at the one that took its place.
    const leftBefore = stays.slice(0, resumeIndex(place)).filter(Boolean).length;
    resumeAt(place, Math.max(0, Math.min(leftBefore, left - 1)));
    markChanged(db, setId);
  });
}
