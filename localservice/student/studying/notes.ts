// Notes and the lesson are each the one item of their method.
import type { RichTextDocument, StudySetNotes, TutorLesson } from '../../../src/contract/models/reading.ts';
import type { Database } from '../../ground/database/database.ts';
import { newObjectId } from '../../ground/database/objectId.ts';
import { notFound } from '../../ground/failures.ts';
import { openForWriting } from './methods.ts';

/**
 * Stored content is markdown text, while the contract's type also allows a document.
 */
type Notes = Omit<StudySetNotes, 'content'> & { content: string };

// The app asks only for markdown, so the service starts without the parser.
const loadDocuments = () => import('./notesDocument.ts');

/**
 * Gives undefined when there is no row. The type of the fields is a cast and isn't checked.
 */
function readText<Fields>(db: Database, setId: string, method: 'notes' | 'personalTutor') {
  const row = db.get<{ fields: string }>(
    'SELECT fields FROM study_items WHERE study_set_id = ? AND method = ?',
    setId,
    method,
  );
  return row && (JSON.parse(row.fields) as Fields);
}

export function lessonOf(db: Database, setId: string) {
  const lesson = readText<TutorLesson>(db, setId, 'personalTutor');
  if (!lesson) throw notFound('Tutor lesson', 'STUDY_SET_TUTOR_NOT_FOUND');
  return lesson;
}

/** A set without notes has empty ones. */
export function notesOf(db: Database, setId: string): Notes {
  // Stored fields come last and win over the defaults, so notes saved without key points still
  // read as having an empty list.
  return { content: '', keypoints: [], ...readText<Partial<Notes>>(db, setId, 'notes') };
}

export async function notesAsDocument(db: Database, setId: string): Promise<StudySetNotes> {
  const notes = notesOf(db, setId);
  return { ...notes, content: (await loadDocuments()).toDocument(notes.content) };
}

/**
 * The check, the read and the replacement share one transaction. A method that is still being
 * generated throws in openForWriting, before anything is touched.
 */
function changeNotes(db: Database, setId: string, change: (notes: Notes) => Notes) {
  db.transaction(() => {
    openForWriting({ db, setId, method: 'notes' });
    // Must run before the DELETE, or the change would start from empty notes.
    const fields = JSON.stringify(change(notesOf(db, setId)));
    db.run("DELETE FROM study_items WHERE study_set_id = ? AND method = 'notes'", setId);
    db.run(
      "INSERT INTO study_items (id, study_set_id, method, position, status, fields) VALUES (?, ?, 'notes', 0, 'unfamiliar', ?)",
      ...[newObjectId(), setId, fields],
    );
  });
}

/**
 * Blank notes are replaced, so the text doesn't begin with empty lines.
 */
export function appendToNotes(db: Database, setId: string, markdown: string) {
  changeNotes(db, setId, (notes) => ({
    ...notes,
    content: notes.content.trim() ? `${notes.content.trimEnd()}\n\n${markdown}` : markdown,
  }));
}

/** What isn't sent stays as it is. */
export async function replaceNotes(db: Database, setId: string, sent: { content?: RichTextDocument; title?: string }) {
  // Loading the parser is asynchronous, so the conversion is done before the transaction starts.
  // An empty document becomes '', which ?? keeps: it clears the notes, while absent content leaves
  // them.
  const content = sent.content && (await loadDocuments()).toMarkdownText(sent.content);
  changeNotes(db, setId, (notes) => ({
    ...notes,
    content: content ?? notes.content,
    title: sent.title ?? notes.title,
  }));
}
