/*
 * Stores a user's folders, describes them for the client and moves sets into or out of them.
 * Callers turn an id from a request into a row or scope with ownFolder or ownScope, which check
 * the owner. updateFolder and removeFolder take a bare id and check no owner, so that has to
 * happen before them. Counts are taken from the sets when asked for and are not stored.
 */
import { DEFAULT_FOLDER_COLOR, DEFAULT_STUDY_SET_SORT, type FolderColor } from '../../../src/contract/constants.ts';
import type { Folder } from '../../../src/contract/models/folder.ts';
import type { StudySetSort } from '../../../src/contract/models/studySet.ts';
import type { Database } from '../../ground/database/database.ts';
import { newObjectId } from '../../ground/database/objectId.ts';
import { notFound } from '../../ground/failures.ts';
import { topPosition } from './customOrder.ts';
import { folderScope, libraryScope, type Scope } from './scope.ts';
import { ownStudySet } from './studySets.ts';

export type FolderRow = {
  id: string;
  user_id: string;
  name: string;
  color: FolderColor;
  sort_by: StudySetSort['sortBy'];
  sort_direction: StudySetSort['sortDirection'];
};

type NewFolder = {
  name: string;
  color?: FolderColor;
  studySetSort?: StudySetSort;
  sampleKey?: string;
  wishKey?: string;
};

/** Answers the new folder's id. */
export function addFolder(db: Database, userId: string, folder: NewFolder) {
  const {
    name,
    color = DEFAULT_FOLDER_COLOR,
    studySetSort = DEFAULT_STUDY_SET_SORT,
    sampleKey = null,
    wishKey = null,
  } = folder;
  const id = newObjectId();
  db.run(
    `INSERT INTO folders (id, user_id, name, color, sort_by, sort_direction, updated_at, sample_key, wish_key)
     VALUES (?, ?, ?, ?, ?, ?, ?, ?, ?)`,
    id,
    userId,
    name,
    color,
    studySetSort.sortBy,
    studySetSort.sortDirection,
    Date.now(),
    sampleKey,
    wishKey,
  );
  return id;
}

/** The user's own folder, or a 404. */
export function ownFolder(db: Database, userId: string, id: string) {
  // Another user's folder gives the same 404 as one that doesn't exist.
  const folder = db.get<FolderRow>('SELECT * FROM folders WHERE id = ? AND user_id = ?', id.toLowerCase(), userId);
  if (!folder) throw notFound('Folder');
  return folder;
}

/** That folder of the user, or without one their whole library. */
export function ownScope(db: Database, userId: string, folderId?: string | null): Scope {
  // Null and undefined both mean the library; an empty string is looked up as a folder id.
  return folderId == null ? libraryScope(userId) : folderScope(ownFolder(db, userId, folderId).id);
}

function countStudySets(db: Database, { column, id }: Scope) {
  return db.get<{ count: number }>(`SELECT count(*) AS count FROM study_sets WHERE ${column} = ?`, id)?.count ?? 0;
}

export function describeFolder(db: Database, folder: FolderRow): Folder {
  return {
    _id: folder.id,
    name: folder.name,
    color: folder.color,
    studySetCount: countStudySets(db, folderScope(folder.id)),
    studySetSort: { sortBy: folder.sort_by, sortDirection: folder.sort_direction },
  };
}

/** The newest change first. */
export function listFolders(db: Database, userId: string) {
  // Folders changed in the same millisecond are told apart by rowid, the later made first.
  const rows = db.all<FolderRow>(
    'SELECT * FROM folders WHERE user_id = ? ORDER BY updated_at DESC, rowid DESC',
    userId,
  );
  return {
    folders: rows.map((row) => describeFolder(db, row)),
    totalStudySetCount: countStudySets(db, libraryScope(userId)),
  };
}

/** A saved sort alone doesn't count as a change, or the folder would jump to the top of the drawer. */
export function updateFolder(db: Database, id: string, { name, color, studySetSort }: Partial<NewFolder>) {
  // A null keeps the stored value, so a caller passes just the fields that change. Renaming alone
  // sets name and updated_at and leaves colour and sort as they were.
  db.run(
    `UPDATE folders SET name = coalesce(?, name), color = coalesce(?, color), sort_by = coalesce(?, sort_by),
       sort_direction = coalesce(?, sort_direction), updated_at = coalesce(?, updated_at)
     WHERE id = ?`,
    name ?? null,
    color ?? null,
    studySetSort?.sortBy ?? null,
    studySetSort?.sortDirection ?? null,
    name || color ? Date.now() : null,
    id,
  );
}

/** Its sets stay in the library. */
export function removeFolder(db: Database, id: string) {
  // Touches the folders table alone; folders.test.ts expects a set that was inside to have no
  // folder afterwards.
  db.run('DELETE FROM folders WHERE id = ?', id);
}

/** All of the sets or none. They arrive at the top, in the given order; one that is there already keeps its place. */
export function moveStudySets(db: Database, userId: string, setIds: string[], folderId?: string | null) {
  // Checked before the transaction, so a foreign folder is refused before any set is read.
  const target = folderId == null ? null : ownFolder(db, userId, folderId).id;
  db.transaction(() => {
    // Each set goes above the one before it, so A, B has to be worked as B, then A to end as A, B.
    for (const setId of setIds.toReversed()) {
      const set = ownStudySet(db, userId, setId);
      // This also skips an id that is listed twice, as its first turn has already put it into the
      // target.
      if (set.folder_id === target) continue;
      // Asked anew for each set, because the previous one has just become the top. Outside a
      // folder the position has no meaning and is set to 0.
      const position = target === null ? 0 : topPosition(db, folderScope(target));
      db.run('UPDATE study_sets SET folder_id = ?, folder_position = ? WHERE id = ?', target, position, set.id);
    }
  });
}
