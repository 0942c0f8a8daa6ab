/*
 * Checks which calls share a child process, and when that process is kept, replaced or ended. The
 * module counts its calls in a variable, so a pid and a count together show whether two calls met
 * the same process: the count goes on in a kept one and starts again at 1 in a new one. Each test
 * uses its own subjects, since a process belongs to one subject.
 */
import assert from 'node:assert/strict';
import { test } from 'node:test';
import { setTimeout } from 'node:timers/promises';
import { inKeptChild } from './keptChild.ts';

const TASKS = `
  import { setTimeout } from 'node:timers/promises';
  let calls = 0;
  const kept = [];
  export const count = () => [process.pid, ++calls];
  export const refuse = () => { throw new Error('No, thank you.'); };
  export const crash = () => process.kill(process.pid, 'SIGKILL');
  export const ponder = async (ms) => { await setTimeout(ms); return count(); };
  export const swell = () => kept.push(Buffer.alloc(2.5e8, 1));`;

type Count = [pid: number, calls: number];
type Tasks = Record<'count' | 'refuse' | 'crash', () => Count> & {
  ponder: (ms: number) => Promise<Count>;
  swell: () => number;
};
const module = new URL(`data:text/javascript,${encodeURIComponent(TASKS)}`);
const call = inKeptChild<Tasks>(module);
/**
 * Room for one buffer of `swell` but not for two: 2.5e8 bytes are about 238 MiB, and twice that is
 * about 477.
 */
const BOUNDS = { seconds: 60, megabytes: 450 };

const isAlive = (pid: number) => {
  try {
    // Signal 0 is not delivered. It only asks whether the process exists, and throws if it
    // doesn't.
    return process.kill(pid, 0);
  } catch {
    return false;
  }
};

test('tasks on one subject share a process and what it knows, whichever of them fails', async () => {
  // Called without waiting in between, so the tasks for Rome queue up in this order. A mere
  // failure keeps the process, but `crash` loses it. Since the process had done work before,
  // `crash` is tried once more in a fresh one, which it also ends, so the last count for Rome is
  // 1.
  const [first, refused, second, crashed, third, other] = await Promise.allSettled([
    call('Rome', 'count', [], BOUNDS),
    call('Rome', 'refuse', [], BOUNDS),
    call('Rome', 'count', [], BOUNDS),
    call('Rome', 'crash', [], BOUNDS),
    call('Rome', 'count', [], BOUNDS),
    call('Carthage', 'count', [], BOUNDS),
  ]);
  assert.ok(first.status === 'fulfilled' && second.status === 'fulfilled' && third.status === 'fulfilled');
  assert.ok(refused.status === 'rejected' && crashed.status === 'rejected' && other.status === 'fulfilled');
  assert.match(String(refused.reason), /No, thank you/);
  assert.match(String(crashed.reason), /was ended/);
  const [pid] = first.value;
  assert.deepEqual([first.value[1], second.value], [1, [pid, 2]]);
  assert.equal(third.value[1], 1);
  assert.notEqual(other.value[0], pid);
});

test('a task that is stopped leaves the others in peace, and the last one takes the process along', async () => {
  const [stopOne, stopOther, stopLast] = [new AbortController(), new AbortController(), new AbortController()];
  const stopped = call('Troy', 'ponder', [1000], { ...BOUNDS, signal: stopOne.signal });
  const neverBegun = call('Troy', 'count', [], { ...BOUNDS, signal: stopOther.signal });
  const sound = call('Troy', 'count', [], BOUNDS);
  // Both callers are let go at once, but `ponder` goes on in the child because `sound` still waits
  // behind it. It counts 1, the aborted `count` is never sent, and `sound` gets 2.
  await setTimeout(50);
  stopOne.abort();
  stopOther.abort();
  await assert.rejects(stopped, { name: 'AbortError' });
  await assert.rejects(neverBegun, { name: 'AbortError' });
  const [pid, calls] = await sound;
  assert.equal(calls, 2);

  const last = call('Troy', 'ponder', [60_000], { ...BOUNDS, signal: stopLast.signal });
  await setTimeout(50);
  assert.ok(isAlive(pid));
  stopLast.abort();
  await assert.rejects(last, { name: 'AbortError' });
  // The kill takes effect a little later, so this looks again for up to 5 seconds.
  for (let tries = 0; isAlive(pid) && tries < 100; tries++) await setTimeout(50);
  assert.ok(!isAlive(pid));
  assert.equal((await call('Troy', 'count', [], BOUNDS))[1], 1);
});

test('what a process has kept in memory fails no later task', async () => {
  assert.equal(await call('Ur', 'swell', [], BOUNDS), 1);
  // The second buffer breaks the limit in the used process. The task is repeated in a new one,
  // where it is again the first.
  assert.equal(await call('Ur', 'swell', [], BOUNDS), 1);
});

test('what is at hand stays there after a call that was stopped, and beside others that rest', async () => {
  const talk = inKeptChild<Tasks>(module, { isAtHand: true });
  const [pid] = await talk('hearing', 'count', [], BOUNDS);
  const stop = new AbortController();
  const stopped = talk('hearing', 'ponder', [100], { ...BOUNDS, signal: stop.signal });
  await setTimeout(50);
  stop.abort();
  await assert.rejects(stopped, { name: 'AbortError' });
  await talk('speaking', 'count', [], BOUNDS);
  await call('Ur', 'count', [], BOUNDS);
  // The stopped `ponder` still ran to its end and made the count 2. Neither `speaking` nor Ur
  // displaced this process, since those at hand aren't ended to make room.
  assert.deepEqual(await talk('hearing', 'count', [], BOUNDS), [pid, 3]);
});
