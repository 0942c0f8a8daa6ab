import { inChild } from '../jobs/inChild.ts';
import type { Job, JobKind } from '../jobs/jobs.ts';
import type * as ReadingTasks from '../reading/tasks.ts';
import { startWriting } from './generation.ts';
import { sourceOf, type SourceStores } from './sources.ts';
import { findStudySet, materialOf } from './studySets.ts';

const reading = inChild<typeof ReadingTasks>(new URL('../reading/tasks.ts', import.meta.url));
const BOUNDS = { seconds: 120, megabytes: 1024 };

/** Turns a set's source into its material, and then starts the methods that wait for it. */
export function readingJob(stores: SourceStores & { testMode: boolean }): JobKind {
  const { db } = stores;

  function subjectOf({ subjectId }: Job) {
    const set = findStudySet(db, subjectId);
    return set?.reading_status === 'extracting' ? set : undefined;
  }

  return {
    atOnce: 2,
    fail: (job) => void db.run("UPDATE study_sets SET reading_status = 'failed' WHERE id = ?", job.subjectId),

    titleOf(job) {
      const set = subjectOf(job);
      return set && `"${set.name}" could not be read`;
    },

    async run(job, signal) {
      const set = subjectOf(job);
      if (!set) throw new Error('It is no longer wanted.');
      const { files, link } = sourceOf(stores, set.id);
      const given = { name: set.name, text: materialOf(db, set.id) };
      const isSpoken = set.file_type === 'audio' || set.file_type === 'youtube';
      if (!isSpoken && (files.length > 0 || link || !given.text))
        throw new Error('Only pasted text can be read so far.');
      const { text, suggestions } = await reading('prepare', [given, { mayBeTopic: !isSpoken }], { ...BOUNDS, signal });

      return () => {
        db.run('UPDATE study_materials SET text = ? WHERE study_set_id = ?', text, set.id);
        db.run(
          "UPDATE study_sets SET reading_status = 'completed', chat_suggestions = ? WHERE id = ?",
          JSON.stringify(suggestions),
          set.id,
        );
        startWriting(stores, set.id);
      };
    },
  };
}
