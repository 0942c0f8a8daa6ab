import { randomBytes } from 'node:crypto';
import type { Database } from '../../ground/database/database.ts';
import { notFound } from '../../ground/failures.ts';
import { addFolder, describeFolder, type FolderRow } from '../library/folders.ts';
import { chosenMethods, putMethod, startWriting, type StoredItem } from '../library/generation.ts';
import { putSource, sourceOf, startReading, type SourceStores } from '../library/sources.ts';
import { addStudySet, materialOf, type StudySetRow } from '../library/studySets.ts';
import { putTranscript, transcriptOf } from '../library/transcripts.ts';
import { makeOnce } from '../library/wishes.ts';
import { copyEpisode } from '../podcasts/episodes.ts';

/** Made at the first request, and the same for as long as the item exists. */
export function shareToken(db: Database, table: 'study_sets' | 'folders', id: string) {
  const known = db.get<{ token: string | null }>(`SELECT share_token AS token FROM ${table} WHERE id = ?`, id)?.token;
  if (known) return known;
  const token = randomBytes(18).toString('base64url');
  db.run(`UPDATE ${table} SET share_token = ? WHERE id = ?`, token, id);
  return token;
}

export function sharedStudySet(db: Database, token: string) {
  const set = db.get<StudySetRow>('SELECT * FROM study_sets WHERE share_token = ?', token);
  if (!set) throw notFound('Study set');
  return set;
}

export function sharedFolder(db: Database, token: string) {
  const folder = db.get<FolderRow>('SELECT * FROM folders WHERE share_token = ?', token);
  if (!folder) throw notFound('Folder');
  return folder;
}

/** In the folder's custom order. */
export function studySetsOfFolder(db: Database, folderId: string) {
  return db.all<StudySetRow>('SELECT * FROM study_sets WHERE folder_id = ? ORDER BY folder_position', folderId);
}

type CopyWish = { folderId?: string; wishKey?: string };

/** The copy has ids, files and jobs of its own, and none of the owner's progress. Answers its id. */
export function copyStudySet(stores: SourceStores, userId: string, original: StudySetRow, wish: CopyWish) {
  const { db, uploads } = stores;
  return makeOnce(db, 'study_sets', { userId, wishKey: wish.wishKey }, () => {
    const id = addStudySet(db, userId, {
      name: original.name,
      material: materialOf(db, original.id),
      fileType: original.file_type,
      readingStatus: original.reading_status,
      nameIsProvisional: original.name_is_provisional === 1,
      chatSuggestions: JSON.parse(original.chat_suggestions) as string[],
      ...wish,
    });
    const { files, link } = sourceOf(stores, original.id);
    putTranscript(db, id, transcriptOf(db, original.id));
    putSource(db, id, { link, files: files.map((file) => uploads.copyFor(userId, file)) });
    for (const row of chosenMethods(db, original.id)) {
      const items = db.all<StoredItem>(
        'SELECT topic, fields FROM study_items WHERE study_set_id = ? AND method = ? ORDER BY position',
        original.id,
        row.method,
      );
      putMethod(db, id, { ...row, regenerations: 0 }, items);
    }
    copyEpisode(db, original.id, id);
    if (original.reading_status === 'extracting') startReading(stores, userId, id);
    startWriting(stores, id);
    return id;
  });
}

export function copyFolder(stores: SourceStores, userId: string, original: FolderRow, wishKey?: string) {
  const { db } = stores;
  return makeOnce(db, 'folders', { userId, wishKey }, () => {
    const id = addFolder(db, userId, { ...describeFolder(db, original), wishKey });
    // Each newcomer goes to the top, so the last is copied first.
    for (const set of studySetsOfFolder(db, original.id).toReversed())
      copyStudySet(stores, userId, set, { folderId: id });
    return id;
  });
}
