/*
 * Wraps the making of one study method as a job whose state lives in the method's row. The row
 * goes to generating at the start and to failed on an error, while success is stored by the
 * function that `make` answers. Set and row are looked up afresh by each step that needs them,
 * since either may have changed while the job waited.
 */
import type { StudyMethod } from '../../../src/contract/constants.ts';
import type { Database } from '../../ground/database/database.ts';
import { FinalFailure } from '../../ground/jobs/finalFailure.ts';
import type { Job, JobKind } from '../../ground/jobs/jobs.ts';
import { chosenMethod, isUnderWay, type MethodRow } from './generation.ts';
import { findStudySet, type StudySetRow } from './studySets.ts';

const METHOD_NAMES: Record<StudyMethod, string> = {
  flashcards: 'flashcards',
  quiz: 'quiz',
  writtenTests: 'written test',
  personalTutor: 'tutor lesson',
  fillInTheBlank: 'fill-in-the-blank questions',
  notes: 'notes',
  podcast: 'podcast',
  liveTutor: 'live tutor',
};

/** Answers the step that stores the method as completed. */
type Make = (set: StudySetRow, row: MethodRow, signal: AbortSignal) => Promise<() => void>;

/** A job that makes one method of a set whose material has been read. */
export function methodJob(db: Database, atOnce: number, make: Make): JobKind {
  function subjectOf({ subjectId, part }: Job) {
    const [set, row] = [findStudySet(db, subjectId), chosenMethod(db, subjectId, part)];
    return set && row && isUnderWay(row) ? { set, row } : undefined;
  }

  // A row that already has the status is left untouched, with its `failure_is_final`. Going from
  // failed to generating resets that flag to 0, so an earlier final failure doesn't outlast a new
  // try.
  const mark = ({ subjectId, part }: Job, status: 'generating' | 'failed', isFinal = false) =>
    db.run(
      `UPDATE study_methods SET status = ?1, failure_is_final = ?2
         WHERE study_set_id = ?3 AND method = ?4 AND status <> ?1`,
      ...[status, Number(isFinal), subjectId, part],
    );

  return {
    atOnce,
    begin: (job) => void mark(job, 'generating'),
    fail: (job, error) => void mark(job, 'failed', error instanceof FinalFailure),

    titleOf(job) {
      const subject = subjectOf(job);
      return subject && `The ${METHOD_NAMES[subject.row.method]} of "${subject.set.name}" could not be made`;
    },

    async run(job, signal) {
      const subject = subjectOf(job);
      if (!subject) throw new Error('It is no longer wanted.');
      const { set, row } = subject;
      return await make(set, row, signal);
    },
  };
}
