/*
 * Drives the job queue on a database in memory, with one kind of job whose runs stay open until a
 * test ends them. The helpers add jobs or end a run, then wait for a `setImmediate`, by which time
 * the queue's microtasks have checked, stored and started what they can. Tests can therefore
 * assert right after a helper, without waiting for the queue's timer. `runs` lists the runs in the
 * order in which they started, and that is the index `end` takes.
 */
import assert from 'node:assert/strict';
import { test, type TestContext } from 'node:test';
import { setImmediate } from 'node:timers/promises';
import { openDatabase } from '../database/database.ts';
import { migrate } from '../database/migrate.ts';
import { recentFailures } from './failureLog.ts';
import { openJobs } from './jobs.ts';

/** A kind of job, two at once, whose runs end when the test says so. */
function setUp(t: TestContext, { sharesPlace = false } = {}) {
  const db = openDatabase(':memory:');
  migrate(db);
  // The only user, which the last test counts on after its rollback.
  db.run("INSERT INTO users (id) VALUES ('ada')");
  t.mock.method(console, 'warn', () => undefined);

  const runs: { subjectId: string; signal: AbortSignal; end: (store?: () => void) => void }[] = [];
  const stored: string[] = [];
  const deleted = new Set<string>();
  const jobs = openJobs(db);
  jobs.start({
    sum: {
      atOnce: 2,
      sharesPlace,
      // Without a title the queue takes the subject for gone and drops its job.
      titleOf: ({ subjectId }) => (deleted.has(subjectId) ? undefined : subjectId),
      fail: ({ subjectId }) => stored.push(`${subjectId} failed`),
      // The signal is recorded but not obeyed, so a test can let an aborted run finish and see
      // that its result is ignored.
      run: ({ subjectId }, signal) =>
        new Promise((resolve) => {
          // Counted before the push, so the number equals the run's index.
          const result = `${subjectId} from run ${runs.length}`;
          runs.push({ subjectId, signal, end: (store = () => stored.push(result)) => resolve(store) });
        }),
    },
  });
  t.after(() => jobs.stop());

  async function add(...subjects: string[]) {
    for (const subjectId of subjects) jobs.add({ kind: 'sum', userId: 'ada', subjectId, part: 'all' });
    await setImmediate();
  }
  async function addParts(subjectId: string, ...parts: string[]) {
    for (const part of parts) jobs.add({ kind: 'sum', userId: 'ada', subjectId, part });
    await setImmediate();
  }
  async function end(index: number, store?: () => void) {
    runs[index]?.end(store);
    await setImmediate();
  }
  return { db, runs, stored, deleted, add, addParts, end };
}

test('jobs take their places in the order in which they came', async (t) => {
  const { runs, add, end } = setUp(t);
  const started = () => runs.map((run) => run.subjectId).join('');
  await add('a', 'b', 'c', 'd');
  assert.equal(started(), 'ab');
  // Ending b frees one of the two places. The job c came before d and gets it.
  await end(1);
  assert.equal(started(), 'abc');
});

test('parts that share their work take one place together, and leave the others free', async (t) => {
  const { runs, add, addParts, end } = setUp(t, { sharesPlace: true });
  const started = () => runs.map((run) => run.subjectId).join('');
  await addParts('a', 'quiz', 'notes', 'cards');
  await add('b', 'c');
  // The three parts of a hold one place and b the other, so c waits until the last part has ended.
  assert.equal(started(), 'aaab');
  await end(0);
  await end(1);
  assert.equal(started(), 'aaab');
  await end(2);
  assert.equal(started(), 'aaabc');
});

test('a job that was replaced, or whose subject was deleted, stores nothing', async (t) => {
  const { runs, stored, deleted, add, end } = setUp(t);
  await add('a', 'b');
  // The new row has another id, so run 0 is no longer wanted. It holds its place until it ends,
  // and only then does the new job start, as run 2.
  await add('a');
  assert.equal(runs[0]?.signal.aborted, true);
  await end(0);
  deleted.add('b');
  await end(1);
  await end(2);
  assert.deepEqual(stored, ['a from run 2']);
});

test('a result that cannot be stored is taken back whole, and the job fails instead of running again', async (t) => {
  const { db, runs, stored, add, end } = setUp(t);
  await add('a');
  // The insert and the removal of the job share a transaction, so the throw undoes both. A second
  // transaction then removes the job and records the failure.
  await end(0, () => {
    db.run("INSERT INTO users (id) VALUES ('half')");
    throw new Error('Too large.');
  });
  assert.deepEqual([stored, runs.length, db.all('SELECT id FROM users').length], [['a failed'], 1, 1]);
  assert.equal(recentFailures(db, 'ada')[0]?.reason, 'Too large.');
});
