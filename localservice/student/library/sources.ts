import type { StudySetSource } from '../../../src/contract/models/studySet.ts';
import type { Database } from '../../ground/database/database.ts';
import { failure } from '../../ground/failures.ts';
import { logFailure, reasonOf } from '../../ground/jobs/failureLog.ts';
import type { Jobs } from '../../ground/jobs/jobs.ts';
import { fileKeyOf } from '../../ground/storage/addresses.ts';
import type { Upload, Uploads } from '../../ground/storage/uploads.ts';
import type { Models } from '../../models/models.ts';
import { asName, nameOfFile, nameOfMoment, nameOfText, withoutMarks } from '../../skills/reading/naming.ts';
import { fileTypeOf, isBareTopic, isRecording, isYoutubeLink, linkOf } from '../../skills/reading/sourceKinds.ts';
import { isTaught, UNKNOWN_TOPIC } from '../../skills/reading/topics/topics.ts';
import { addStudySet, materialOf, type StudySetRow } from './studySets.ts';
import { transcriptOf } from './transcripts.ts';
import { makeOnce } from './wishes.ts';

export type SourceStores = { db: Database; uploads: Uploads; jobs: Jobs };

/** What a set was made from, unless that was pasted text. */
export type Source = { files: readonly Upload[]; link?: string };

type Wish = {
  sourceContent: string | string[];
  /** The app's, in which a topic is taught, and a set named that brings no name. */
  language: string;
  name?: string;
  folderId?: string;
  wishKey?: string;
};

type Creating = SourceStores & { origin: string; models: Models; encyclopaedia?: string };

/** A set on a topic that nobody can tell anything about would only fail later. */
async function refuseUnknownTopic(
  { db, models, encyclopaedia }: Creating,
  userId: string,
  { sourceContent: content, language }: Wish,
) {
  if (typeof content !== 'string' || linkOf(content) || !isBareTopic(content)) return;
  try {
    if (!(await isTaught(content, { models, language, encyclopaedia }))) throw new Error(UNKNOWN_TOPIC);
  } catch (error) {
    logFailure(db, userId, `No set could be made on "${content}"`, reasonOf(error));
    throw failure(422, 'EXTRACTION_FAILED', reasonOf(error));
  }
}

/** Answers the new set's id, and the same again to a caller whose answer was lost. Its reading has begun. */
export async function createStudySet(stores: Creating, userId: string, wish: Wish) {
  await refuseUnknownTopic(stores, userId, wish);
  return makeOnce(stores.db, 'study_sets', { userId, wishKey: wish.wishKey }, () => {
    const { source, fileType, name, text = '' } = recognise(stores, userId, wish.sourceContent);
    const cameAt = source.files[0]?.createdAt ?? Date.now();
    const id = addStudySet(stores.db, userId, {
      name: wish.name || name || nameOfMoment(cameAt, wish.language),
      nameIsProvisional: !wish.name,
      folderId: wish.folderId,
      fileType,
      material: text,
      readingStatus: 'extracting',
      lastViewed: Date.now(),
      wishKey: wish.wishKey,
      language: wish.language,
    });
    putSource(stores.db, id, source);
    startReading(stores, userId, id);
    return id;
  });
}

function recognise({ uploads, origin }: SourceStores & { origin: string }, userId: string, given: string | string[]) {
  function ofFiles(urls: string[]) {
    const files = [...new Set(urls)].map((url) => uploads.claim(userId, url));
    return { source: { files }, fileType: fileTypeOf(files), name: nameOfFile(files[0]?.filename ?? ''), text: '' };
  }
  if (Array.isArray(given)) return ofFiles(given);

  const link = linkOf(given);
  if (!link) return { source: { files: [] }, fileType: 'text', name: nameOfText(given), text: given } as const;
  // The port may have changed since the upload.
  if (link.hostname === new URL(origin).hostname && fileKeyOf(given)) return ofFiles([given]);
  const source: Source = { files: [], link: link.href };
  if (isYoutubeLink(link)) return { source, fileType: 'youtube', name: 'YouTube Video' } as const;
  return { source, fileType: 'website', name: asName(link.hostname.replace(/^www\./, '')) } as const;
}

export function putSource(db: Database, setId: string, { files, link }: Source) {
  if (link) db.run('INSERT INTO study_links (study_set_id, url) VALUES (?, ?)', setId, link);
  for (const [position, { fileKey }] of files.entries()) {
    db.run('INSERT INTO study_files (study_set_id, position, file_key) VALUES (?, ?, ?)', setId, position, fileKey);
  }
}

export function sourceOf({ db, uploads }: SourceStores, setId: string): Source {
  const keys = db.all<{ key: string }>(
    'SELECT file_key AS key FROM study_files WHERE study_set_id = ? ORDER BY position',
    setId,
  );
  return {
    files: keys.flatMap(({ key }) => uploads.findStored(key) ?? []),
    link: db.get<{ url: string }>('SELECT url FROM study_links WHERE study_set_id = ?', setId)?.url,
  };
}

export function describeSource(stores: SourceStores, set: StudySetRow): StudySetSource {
  const { files, link } = sourceOf(stores, set.id);
  const urls = files.map((file) => stores.uploads.fileUrl(file));
  const text = materialOf(stores.db, set.id);
  return {
    fileType: set.file_type,
    // The app shows it as it stands. In pasted text that isn't markdown, "#" and "**" mean something else.
    content:
      transcriptOf(stores.db, set.id) ??
      (set.file_type === 'text' && !text.startsWith('# ') ? text : withoutMarks(text)),
    sourceUrl: urls.length > 1 ? urls : (urls[0] ?? link),
  };
}

/** Recordings take long, and wait in a line of their own. */
export function startReading(stores: SourceStores, userId: string, setId: string) {
  const kind = sourceOf(stores, setId).files.some(isRecording) ? 'hearing' : 'reading';
  stores.jobs.add({ kind, userId, subjectId: setId, part: 'reading' });
}

/** A reading that is under way goes on, since a second tap or a repeated call may ask twice. */
export function retryReading(stores: SourceStores, set: StudySetRow) {
  if (set.reading_status === 'extracting') return;
  if (set.reading_status === 'completed') throw failure(409, 'NOT_FAILED', 'The material has been read already');
  stores.db.transaction(() => {
    stores.db.run("UPDATE study_sets SET reading_status = 'extracting' WHERE id = ?", set.id);
    startReading(stores, set.user_id, set.id);
  });
}
