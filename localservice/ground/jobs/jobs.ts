import type { Database } from '../database/database.ts';
import { logFailure, reasonOf } from './failureLog.ts';

const CHECK_EVERY_MS = 1000;

/** One part of the work on a subject, such as the "reading" or the "quiz" of a study set. */
export type Job = { kind: string; userId: string; subjectId: string; part: string };
type StoredJob = Job & { id: number };

export type JobKind = {
  /** How many run side by side. Each kind has its own places, so that a long reading doesn't hold up a quiz. */
  atOnce: number;
  /** Those of one subject take a single place, since they share their work. */
  sharesPlace?: boolean;
  /** The heading for its failure, or nothing once the subject has gone or no longer waits for this job. */
  titleOf(job: Job): string | undefined;
  /** Shows the job as under way, even while it waits for a place. May be called more than once. */
  begin?(job: Job): void;
  /** Works without storing anything, and answers the step that stores the result. */
  run(job: Job, signal: AbortSignal): Promise<() => void>;
  fail(job: Job, error: unknown): void;
};

/** What a test makes of a job: keep it from beginning, keep it under way, or fail it. */
export type Override = 'wait' | 'stall' | 'fail';

export type Jobs = ReturnType<typeof openJobs>;

/** Work that outlasts its call. A job's row goes together with its result, so after a kill the unfinished ones run again. */
export function openJobs(db: Database) {
  let kinds: Record<string, JobKind> = {};
  let overrideOf: (job: Job) => Override | undefined = () => undefined;
  let checking: NodeJS.Timeout | undefined;
  const running = new Map<number, { kind: JobKind; place: string | number; stop: AbortController }>();

  const remove = ({ id }: StoredJob) => db.run('DELETE FROM jobs WHERE id = ?', id) > 0;
  const placeOf = ({ id, subjectId }: StoredJob, kind: JobKind) => (kind.sharesPlace ? subjectId : id);

  function hasPlace(job: StoredJob, kind: JobKind) {
    const taken = new Set([...running.values()].flatMap((run) => (run.kind === kind ? run.place : [])));
    return taken.size < kind.atOnce || taken.has(placeOf(job, kind));
  }

  /** A job that was replaced, or whose subject has gone, leaves nothing behind. */
  function settle(job: StoredJob, kind: JobKind, store: (title: string) => void) {
    db.transaction(() => {
      const title = kind.titleOf(job);
      if (remove(job) && title !== undefined) store(title);
    });
  }

  function fail(job: StoredJob, kind: JobKind, error: unknown) {
    settle(job, kind, (title) => {
      kind.fail(job, error);
      logFailure(db, job.userId, title, reasonOf(error));
    });
  }

  async function run(job: StoredJob, kind: JobKind) {
    const stop = new AbortController();
    running.set(job.id, { kind, place: placeOf(job, kind), stop });
    try {
      const store = await kind.run(job, stop.signal);
      if (!stop.signal.aborted) settle(job, kind, store);
    } catch (error) {
      if (!stop.signal.aborted) fail(job, kind, error);
    } finally {
      running.delete(job.id);
    }
    check();
  }

  /** Stops what is no longer wanted, and starts what has a place. */
  function check() {
    if (!checking) return;
    const wanted = new Map<number, [StoredJob, JobKind]>();
    const stored = 'SELECT id, kind, user_id AS userId, subject_id AS subjectId, part FROM jobs ORDER BY id';
    for (const job of db.all<StoredJob>(stored)) {
      const [kind, override] = [kinds[job.kind], overrideOf(job)];
      if (kind?.titleOf(job) === undefined) remove(job);
      else if (override === 'fail') fail(job, kind, 'A test made it fail.');
      else if (override !== 'wait') {
        kind.begin?.(job);
        if (override !== 'stall') wanted.set(job.id, [job, kind]);
      }
    }
    for (const [id, { stop }] of running) if (!wanted.has(id)) stop.abort();
    for (const [id, [job, kind]] of wanted) if (!running.has(id) && hasPlace(job, kind)) run(job, kind).catch(report);
  }

  function checkSafely() {
    try {
      check();
    } catch (error) {
      report(error);
    }
  }

  return {
    start(knownKinds: Record<string, JobKind>) {
      kinds = knownKinds;
      checking = setInterval(checkSafely, CHECK_EVERY_MS).unref();
      check();
    },

    /** Replaces the job for the same part of the subject. It begins after the caller's transaction, before the answer. */
    add({ kind, userId, subjectId, part }: Job) {
      db.run(
        'INSERT OR REPLACE INTO jobs (kind, user_id, subject_id, part) VALUES (?, ?, ?, ?)',
        ...[kind, userId, subjectId, part],
      );
      queueMicrotask(checkSafely);
    },

    override(rule: typeof overrideOf) {
      overrideOf = rule;
      check();
    },

    /** Unfinished jobs stay stored for the next start. */
    stop() {
      clearInterval(checking);
      checking = undefined;
      for (const { stop } of running.values()) stop.abort();
    },
  };
}

function report(error: unknown) {
  console.error('ERROR - Running the jobs failed:', error);
}
