// Notes and the lesson are each the one item of their method.
import type { StudySetNotes, TutorLesson } from '../../src/contract/models/reading.ts';
import { notFound } from '../api/failures.ts';
import type { Database } from '../database/database.ts';
import { newObjectId } from '../database/objectId.ts';
import { openForWriting } from './methods.ts';

export type Notes = StudySetNotes & { content: string };

function readText<Fields>(db: Database, setId: string, method: 'notes' | 'personalTutor') {
  const row = db.get<{ fields: string }>(
    'SELECT fields FROM study_items WHERE study_set_id = ? AND method = ?',
    setId,
    method,
  );
  return row && (JSON.parse(row.fields) as Fields);
}

export function findLesson(db: Database, setId: string) {
  return readText<TutorLesson>(db, setId, 'personalTutor');
}

export function lessonOf(db: Database, setId: string) {
  const lesson = findLesson(db, setId);
  if (!lesson) throw notFound('Tutor lesson', 'STUDY_SET_TUTOR_NOT_FOUND');
  return lesson;
}

/** A set without notes has empty ones. */
export function notesOf(db: Database, setId: string): Notes {
  return { content: '', keypoints: [], ...readText<Partial<Notes>>(db, setId, 'notes') };
}

export function changeNotes(db: Database, setId: string, change: (notes: Notes) => Notes) {
  db.transaction(() => {
    openForWriting({ db, setId, method: 'notes' });
    const fields = JSON.stringify(change(notesOf(db, setId)));
    db.run("DELETE FROM study_items WHERE study_set_id = ? AND method = 'notes'", setId);
    db.run(
      "INSERT INTO study_items (id, study_set_id, method, position, status, fields) VALUES (?, ?, 'notes', 0, 'unfamiliar', ?)",
      ...[newObjectId(), setId, fields],
    );
  });
}

export function appendToNotes(db: Database, setId: string, markdown: string) {
  changeNotes(db, setId, (notes) => ({
    ...notes,
    content: notes.content.trim() ? `${notes.content.trimEnd()}\n\n${markdown}` : markdown,
  }));
}
