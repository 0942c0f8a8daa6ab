import type { Database } from '../../ground/database/database.ts';
import type { JobKind, Jobs } from '../../ground/jobs/jobs.ts';
import type { Models } from '../../models/models.ts';
import { findStudySet } from '../library/studySets.ts';
import { findTurn, finishReply, type Stores, type Turn } from './history.ts';
import { writeReply } from './writeReply.ts';

export const FAILED_REPLY = 'Answering in the chat';

/** Finishes a reply whose stream has gone, for the app that keeps asking for the stored chat. */
export function replyingJob(stores: Stores & { models: Models }): JobKind {
  const { db } = stores;
  const turnOf = ({ part }: { part: string }) => findTurn(db, Number(part));
  return {
    atOnce: 2,
    titleOf: (job) => (turnOf(job)?.brief ? FAILED_REPLY : undefined),
    async run(job, signal) {
      const turn = turnOf(job);
      const reply = turn ? (await Array.fromAsync(writeReply(stores, turn, signal))).join('') : '';
      return () => finishReply(db, Number(job.part), reply.trimEnd());
    },
    fail: ({ part }) => finishReply(db, Number(part), ''),
  };
}

/** Streams don't outlive the service, so at its start nobody works on these. */
export function finishInterruptedReplies(db: Database, jobs: Jobs) {
  for (const turn of db.all<Turn>('SELECT * FROM chat_turns WHERE brief IS NOT NULL')) {
    const { id, user_id: userId } = findStudySet(db, turn.study_set_id)!;
    jobs.add({ kind: 'replying', userId, subjectId: id, part: String(turn.number) });
  }
}
