/*
 * Reads a set's files, link or text into its material, then sets off the writing of methods and
 * the introduction. The slow reading happens in `run`, and its results are stored by the function
 * that `run` answers, so the set stays in extracting until there is something to store. Failures
 * leave a reason in the row, and `readUnheard` later picks out those that only lacked something to
 * hear them.
 */
import { logFailure } from '../../ground/jobs/failureLog.ts';
import type { Job, JobKind } from '../../ground/jobs/jobs.ts';
import type { Models } from '../../models/models.ts';
import type { OwnModels } from '../../models/ownModels/ownModels.ts';
import { readSource, whyUnread } from '../../skills/reading/reader.ts';
import { heardPiecesOf } from '../../skills/transcription/heardPieces.ts';
import { startWriting } from './generation.ts';
import { putSource, retryReading, sourceOf, type SourceStores } from './sources.ts';
import { findStudySet, materialOf, type StudySetRow } from './studySets.ts';
import { putTranscript } from './transcripts.ts';

type Stores = SourceStores & {
  testMode: boolean;
  models: Models;
  ownModels: OwnModels;
  videoSite?: string;
  encyclopaedia?: string;
};

/** Recordings that came while nothing could hear them are read once something can, since their lecture is over. */
export async function readUnheard({ models, ownModels, ...stores }: Omit<Stores, 'testMode'>) {
  const unheard = stores.db.all<StudySetRow>(
    "SELECT * FROM study_sets WHERE reading_status = 'failed' AND reading_failure = 'unheard'",
  );
  if (unheard.length === 0) return;
  // Any state but none of the own hearing model is enough to try again; only without one is a
  // recogniser looked for.
  if (ownModels.stateOf('hearing').status === 'none' && !(await models.recogniser())) return;
  for (const set of unheard) retryReading(stores, set);
}

/** Turns a set's source into its material, and then starts the methods that wait for it. */
export function readingJob(stores: Stores, atOnce: number): JobKind {
  const { db, uploads, testMode, models, ownModels, videoSite, encyclopaedia } = stores;

  // Only a set that is still extracting counts, so a job whose set was deleted or has been read
  // already finds no subject.
  function subjectOf({ subjectId }: Job) {
    const set = findStudySet(db, subjectId);
    return set?.reading_status === 'extracting' ? set : undefined;
  }

  return {
    atOnce,
    fail: (job, error) =>
      void db.run(
        "UPDATE study_sets SET reading_status = 'failed', reading_failure = ? WHERE id = ?",
        ...[whyUnread(error) ?? null, job.subjectId],
      ),

    titleOf(job) {
      const set = subjectOf(job);
      return set && `"${set.name}" could not be read`;
    },

    async run(job, signal) {
      const set = subjectOf(job);
      if (!set) throw new Error('It is no longer wanted.');
      const { files, link } = sourceOf(stores, set.id);
      const source = {
        files: files.map((file) => ({
          ...file,
          path: uploads.pathOf(file),
          heard: heardPiecesOf(db, file.fileKey),
        })),
        link,
        text: materialOf(db, set.id),
      };
      const { name, language } = set;
      const setting = { models, ownModels, name, language, anyAddress: testMode, videoSite, encyclopaedia, signal };
      const { title, fileName, isNamed, text, transcript, foundAt, suggestions, gaps } = await readSource(
        source,
        setting,
      );

      // The set may have been renamed during the reading, so what follows relies on the row as it
      // is now and not on the earlier `set`.
      return () => {
        db.run('UPDATE study_materials SET text = ? WHERE study_set_id = ?', text, set.id);
        putTranscript(db, set.id, transcript);
        if (foundAt) {
          // The text came from a page that was looked up, so that page becomes the source and the
          // set counts as a website.
          putSource(db, set.id, { files: [], link: foundAt });
          db.run("UPDATE study_sets SET file_type = 'website' WHERE id = ?", set.id);
        }
        for (const { heard } of source.files) heard.forget();
        // Has to come before `startWriting`, which adds no jobs for a set whose reading isn't
        // completed.
        db.run(
          "UPDATE study_sets SET reading_status = 'completed', chat_suggestions = ? WHERE id = ?",
          JSON.stringify(suggestions),
          set.id,
        );
        // All lectures of a course may bear its title.
        const isTaken = db.get(
          'SELECT 1 FROM study_sets WHERE user_id = ? AND id <> ? AND name = ?',
          ...[set.user_id, set.id, title],
        );
        // If another set of the user is already called "Biology", a file named "Week 2" gives this
        // one "Week 2" instead. A name that is no longer provisional stays. Unless `isNamed`, the
        // new name remains provisional, and the introducing job may still replace it.
        db.run(
          'UPDATE study_sets SET name = ?, name_is_provisional = ? WHERE id = ? AND name_is_provisional',
          ...[isTaken && fileName ? fileName : title, isNamed ? 0 : 1, set.id],
        );
        // Read again, because the update above may or may not have changed it.
        const name = findStudySet(db, set.id)?.name;
        if (gaps.length > 0) logFailure(db, set.user_id, `"${name}" was read only in part`, gaps.join(' '));
        startWriting(stores, set.id);
        stores.jobs.add({ kind: 'introducing', userId: set.user_id, subjectId: set.id, part: 'introduction' });
      };
    },
  };
}
