import { logFailure } from '../jobs/failureLog.ts';
import type { Job, JobKind } from '../jobs/jobs.ts';
import { prepare, readFiles, readLink, type SourceReading } from '../reading/reader.ts';
import { startWriting } from './generation.ts';
import { sourceOf, type SourceStores } from './sources.ts';
import { findStudySet, materialOf, type StudySetRow } from './studySets.ts';

/** Turns a set's source into its material, and then starts the methods that wait for it. */
export function readingJob(stores: SourceStores & { testMode: boolean }): JobKind {
  const { db, uploads, testMode } = stores;

  function subjectOf({ subjectId }: Job) {
    const set = findStudySet(db, subjectId);
    return set?.reading_status === 'extracting' ? set : undefined;
  }

  async function readSource(set: StudySetRow, signal: AbortSignal): Promise<SourceReading & { isPasted?: true }> {
    const { files, link } = sourceOf(stores, set.id);
    if (files.length > 0)
      return readFiles(
        files.map((file) => ({ ...file, path: uploads.pathOf(file) })),
        signal,
      );
    if (link) return set.file_type === 'youtube' ? { text: '', gaps: [] } : readLink(link, testMode, signal);
    const text = materialOf(db, set.id);
    if (!text) throw new Error('Its files are no longer there.');
    return { text, gaps: [], isPasted: true };
  }

  return {
    atOnce: 3,
    fail: (job) => void db.run("UPDATE study_sets SET reading_status = 'failed' WHERE id = ?", job.subjectId),

    titleOf(job) {
      const set = subjectOf(job);
      return set && `"${set.name}" could not be read`;
    },

    async run(job, signal) {
      const set = subjectOf(job);
      if (!set) throw new Error('It is no longer wanted.');
      const { title = set.name, gaps, isPasted = false, ...read } = await readSource(set, signal);
      const { text, suggestions } = await prepare({ name: title, text: read.text }, isPasted, signal);

      return () => {
        db.run('UPDATE study_materials SET text = ? WHERE study_set_id = ?', text, set.id);
        db.run(
          "UPDATE study_sets SET reading_status = 'completed', chat_suggestions = ? WHERE id = ?",
          JSON.stringify(suggestions),
          set.id,
        );
        db.run('UPDATE study_sets SET name = ? WHERE id = ? AND name_is_provisional', ...[title, set.id]);
        const name = findStudySet(db, set.id)?.name;
        if (gaps.length > 0) logFailure(db, set.user_id, `"${name}" was read only in part`, gaps.join(' '));
        startWriting(stores, set.id);
      };
    },
  };
}
