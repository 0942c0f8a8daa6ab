import type { Database } from '../../ground/database/database.ts';
import type { JobKind, Jobs } from '../../ground/jobs/jobs.ts';
import type { Models } from '../../models/models.ts';
import { answerSolve } from './solver.ts';
import { findSolve, markFailed, ownSolve, saveAnswer, type SolveRow, type Stores } from './solves.ts';

/** Finishes a solve whose stream has gone, for the app that keeps asking for the stored answer. */
export function solvingJob(stores: Stores & { models: Models }): JobKind {
  const { db } = stores;
  return {
    atOnce: 2,
    titleOf: ({ subjectId }) => (findSolve(db, subjectId)?.state === 'solving' ? 'Solving a question' : undefined),
    async run({ userId, subjectId }, signal) {
      const answered = await answerSolve(stores, ownSolve(db, userId, subjectId), signal);
      return () => saveAnswer(db, subjectId, answered);
    },
    fail: ({ subjectId }) => markFailed(db, subjectId),
  };
}

export function finishLater(jobs: Jobs, solve: SolveRow) {
  jobs.add({ kind: 'solving', userId: solve.user_id, subjectId: solve.id, part: 'solving' });
}

/** Streams don't outlive the service, so at its start nobody works on these. */
export function finishInterruptedSolves(db: Database, jobs: Jobs) {
  for (const solve of db.all<SolveRow>("SELECT * FROM solves WHERE state = 'solving'")) finishLater(jobs, solve);
}
