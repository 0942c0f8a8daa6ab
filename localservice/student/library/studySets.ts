/*
 * Stores study sets and turns their rows into what the app sees. A set's own fields are in
 * `study_sets`, its text in `study_materials`, and its progress is counted from `study_items`
 * whenever it is described. Ids that come from a client go through `ownStudySet`, or through
 * `removeStudySets`, which checks the owner itself. The functions that take just a set id ask for
 * no owner, so their callers must have settled that before.
 */
import {
  PROGRESS_METHODS,
  type ProgressMethod,
  type StudyMethod,
  type StudyStatus,
} from '../../../src/contract/constants.ts';
import type { ReadingFailure, StudySet, StudySetFileType } from '../../../src/contract/models/studySet.ts';
import { emptyStudySetProgress } from '../../../src/contract/rules/progress.ts';
import type { Database } from '../../ground/database/database.ts';
import { newObjectId } from '../../ground/database/objectId.ts';
import { notFound } from '../../ground/failures.ts';
import { topPosition } from './customOrder.ts';
import { chosenMethods } from './generation.ts';
import { folderScope, libraryScope } from './scope.ts';

type ReadingStatus = 'extracting' | 'completed' | 'failed';

/**
 * A row as `SELECT *` gives it, so the names are those of the columns. Times are milliseconds
 * since 1970.
 */
export type StudySetRow = {
  id: string;
  user_id: string;
  folder_id: string | null;
  name: string;
  file_type: StudySetFileType;
  created_at: number;
  last_modified: number;
  /**
   * 0 means never viewed, and is left out of what the app gets.
   */
  last_viewed: number;
  library_position: number;
  /**
   * Counts within the folder, and is 0 for a set that was added without one.
   */
  folder_position: number;
  reading_status: ReadingStatus;
  /**
   * Counts only while `reading_status` is 'failed'. `retryReading` changes the status alone, so an
   * older reason may still stand here.
   */
  reading_failure: ReadingFailure | null;
  /**
   * 1 while the name was not chosen by the user. Renaming sets it to 0.
   */
  name_is_provisional: 0 | 1;
  /**
   * A JSON array of strings.
   */
  chat_suggestions: string;
  /** The app's, when the set was made. */
  language: string;
};

export type NewStudySet = {
  name: string;
  /**
   * May be empty, as it is for a set whose source is still to be read.
   */
  material: string;
  fileType: StudySetFileType;
  /** A folder of the same user. */
  folderId?: string;
  createdAt?: number;
  lastModified?: number;
  lastViewed?: number;
  /** Without it, the material counts as read. */
  readingStatus?: ReadingStatus;
  nameIsProvisional?: boolean;
  chatSuggestions?: string[];
  sampleKey?: string;
  wishKey?: string;
  /** The app's. What has been read already needs none. */
  language?: string;
};

/** Answers the new set's id. */
export function addStudySet(db: Database, userId: string, set: NewStudySet) {
  // Taken once, so that a new set has exactly the same time for its creation and its last change.
  const { createdAt = Date.now() } = set;
  const id = newObjectId();

  // The set and its material come into being together, and the top positions are worked out in the
  // same transaction that uses them.
  db.transaction(() => {
    db.run(
      `INSERT INTO study_sets (id, user_id, folder_id, name, file_type, created_at, last_modified,
         last_viewed, library_position, folder_position, reading_status, name_is_provisional, chat_suggestions, sample_key,
         wish_key, language)
       VALUES (?, ?, ?, ?, ?, ?, ?, ?, ?, ?, ?, ?, ?, ?, ?, ?)`,
      id,
      userId,
      set.folderId ?? null,
      set.name,
      set.fileType,
      createdAt,
      set.lastModified ?? createdAt,
      set.lastViewed ?? 0,
      topPosition(db, libraryScope(userId)),
      set.folderId ? topPosition(db, folderScope(set.folderId)) : 0,
      set.readingStatus ?? 'completed',
      Number(set.nameIsProvisional ?? false),
      JSON.stringify(set.chatSuggestions ?? []),
      set.sampleKey ?? null,
      set.wishKey ?? null,
      set.language ?? 'en',
    );
    db.run('INSERT INTO study_materials (study_set_id, text) VALUES (?, ?)', id, set.material);
  });
  return id;
}

/**
 * Takes the id as it is written and asks for no owner, unlike `ownStudySet`.
 */
export function findStudySet(db: Database, id: string) {
  return db.get<StudySetRow>('SELECT * FROM study_sets WHERE id = ?', id);
}

/** The user's own set, or a 404. */
export function ownStudySet(db: Database, userId: string, id: string) {
  // Capitals in the id don't matter. With the user in the condition, somebody else's set gives the
  // same 404 as one that doesn't exist.
  const set = db.get<StudySetRow>('SELECT * FROM study_sets WHERE id = ? AND user_id = ?', id.toLowerCase(), userId);
  if (!set) throw notFound('Study set');
  return set;
}

export function materialOf(db: Database, setId: string) {
  return db.get<{ text: string }>('SELECT text FROM study_materials WHERE study_set_id = ?', setId)?.text ?? '';
}

const asText = (time: number) => new Date(time).toISOString();

/** The set as the app sees it at this moment. Progress is counted, never stored. */
export function describeStudySet(db: Database, set: StudySetRow): StudySet {
  const methods = chosenMethods(db, set.id);
  // The 0 keeps `Math.max` from answering -Infinity for a set without methods, and then leaves the
  // time out below.
  const lastRequest = Math.max(0, ...methods.map((row) => row.requested_at));

  const progress = emptyStudySetProgress();
  const progressByMethod: StudySet['progressByMethod'] = {};
  const counts = db.all<{ method: StudyMethod; status: StudyStatus; count: number }>(
    'SELECT method, status, count(*) AS count FROM study_items WHERE study_set_id = ? GROUP BY method, status',
    set.id,
  );
  for (const { method, status, count } of counts) {
    // Items of a method that has no progress are left out of both the total and the counts by
    // method.
    const counted = PROGRESS_METHODS.find((each) => each === method);
    if (!counted) continue;
    // The total adds up over the methods, while the count by method is simply set, since the
    // grouping gives each pair of method and status once. With 8 quiz items and 16 others
    // mastered, the total is 24 and the quiz has 8.
    progress[status] += count;
    (progressByMethod[counted] ??= emptyStudySetProgress())[status] = count;
  }

  return {
    _id: set.id,
    name: set.name,
    folderId: set.folder_id,
    fileType: set.file_type,
    createdAt: asText(set.created_at),
    lastModified: asText(set.last_modified),
    lastViewed: set.last_viewed ? asText(set.last_viewed) : undefined,
    generationStartedAt: asText(set.created_at),
    lastComponentGenerationStartedAt: lastRequest ? asText(lastRequest) : undefined,
    generationStatus: set.reading_status,
    readingFailure: (set.reading_status === 'failed' && set.reading_failure) || undefined,
    studyMethods: Object.fromEntries(methods.map((row) => [row.method, true])),
    componentStatus: Object.fromEntries(methods.map((row) => [row.method, row.status])),
    unfitMethods: methods.flatMap((row) => (row.status === 'failed' && row.failure_is_final ? row.method : [])),
    regenerationCounts: Object.fromEntries(methods.map((row) => [row.method, row.regenerations])),
    chatSuggestions: JSON.parse(set.chat_suggestions) as string[],
    progress,
    progressByMethod,
  };
}

export function recordView(db: Database, setId: string) {
  db.run('UPDATE study_sets SET last_viewed = ? WHERE id = ?', Date.now(), setId);
}

/**
 * Stores the name as it comes, so trimming is up to the caller.
 */
export function renameStudySet(db: Database, setId: string, name: string) {
  db.run(
    'UPDATE study_sets SET name = ?, name_is_provisional = 0, last_modified = ? WHERE id = ?',
    name,
    Date.now(),
    setId,
  );
}

/** Without a method, every item of the set. Studying then begins at the first item again. */
export function resetProgress(db: Database, setId: string, method?: ProgressMethod) {
  // `?2` stands twice but is bound once. Where it is null, the first half holds for every row and
  // the method no longer matters.
  const chosen = 'study_set_id = ?1 AND (?2 IS NULL OR method = ?2)';
  db.transaction(() => {
    db.run(`UPDATE study_items SET status = 'unfamiliar' WHERE ${chosen}`, setId, method ?? null);
    db.run(`DELETE FROM resume_points WHERE ${chosen}`, setId, method ?? null);
  });
}

/** A set that is gone already is no failure, since clients repeat a DELETE whose answer was lost. */
export function removeStudySets(db: Database, userId: string, ids: string[]) {
  // One transaction for the whole list: a foreign id undoes the deletions before it.
  db.transaction(() => {
    for (const id of ids.map((each) => each.toLowerCase())) {
      // Asked before the deletion, which would pass over a foreign set without a word. An id that
      // nobody has, or that stands twice in the list, gets through both statements without effect.
      if (db.get('SELECT 1 FROM study_sets WHERE id = ? AND user_id <> ?', id, userId)) throw notFound('Study set');
      db.run('DELETE FROM study_sets WHERE id = ? AND user_id = ?', id, userId);
    }
  });
}
