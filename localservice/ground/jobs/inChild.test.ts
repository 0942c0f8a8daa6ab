/*
 * Calls small functions in real child processes and checks what reaches the caller: a result, a
 * stream of pieces or the reason of a failure. The functions are source text in a data URL, which
 * the child imports like any module. Each call starts a process of its own, so the tasks can run
 * side by side and `made` begins at 0 for every stream.
 */
import assert from 'node:assert/strict';
import { test } from 'node:test';
import { setTimeout } from 'node:timers/promises';
import { TooMuch } from './finalFailure.ts';
import { inChild, piecesFromChild } from './inChild.ts';

/**
 * `drop` never settles, and what it rejects with only inherits from an Error, so its message
 * arrives solely through the child's handler for unhandled rejections.
 */
const TASKS = `
  export const pid = () => process.pid;
  export const refuse = () => { throw new Error('No, thank you.'); };
  export const drop = () => { Promise.reject(Object.create(new Error(), { message: { value: 'It is torn.' } })); return new Promise(() => {}); };
  export const spin = () => { for (;;); };
  export const swell = () => { for (const kept = []; ; ) kept.push(Buffer.alloc(1e7, 1)); };
  export const crash = () => process.kill(process.pid, 'SIGKILL');
  let made = 0;
  export async function* count(end) { while (made < end) yield ++made; throw new Error('Made ' + made); }`;

type Name = 'pid' | 'refuse' | 'drop' | 'spin' | 'swell' | 'crash';
const module = new URL(`data:text/javascript,${encodeURIComponent(TASKS)}`);
const call = inChild<Record<Name, () => number>>(module);
const pieces = piecesFromChild<{ count: (end: number) => AsyncGenerator<number> }>(module);
const BOUNDS = { seconds: 60, megabytes: 400 };

test('a task runs in another process', async () => {
  const pid = await call('pid', [], BOUNDS);
  assert.ok(pid > 0 && pid !== process.pid);
});

test('a task that fails, never ends, swells, crashes or is stopped says so', async () => {
  // The last `spin` ends with an AbortError, not the signal's own TimeoutError, because `fork`
  // raises it when it kills the child.
  await Promise.all([
    assert.rejects(call('refuse', [], BOUNDS), { message: 'No, thank you.' }),
    assert.rejects(call('drop', [], BOUNDS), { message: 'It is torn.' }),
    assert.rejects(call('spin', [], { ...BOUNDS, seconds: 2 }), new TooMuch('It takes longer than 2 seconds.')),
    assert.rejects(call('swell', [], BOUNDS), new TooMuch('It needs more memory than this service allows.')),
    assert.rejects(call('crash', [], BOUNDS), /was ended/),
    assert.rejects(call('spin', [], { ...BOUNDS, signal: AbortSignal.timeout(500) }), { name: 'AbortError' }),
  ]);
});

test('pieces come one by one, wait for whoever takes them, and end with the reason of a failure', async () => {
  const taken: number[] = [];
  const take = async () => {
    for await (const piece of pieces('count', [3], { ...BOUNDS, seconds: 5 })) {
      taken.push(piece);
      // The pause is longer than the 5 seconds allowed, yet piece 3 still comes: the clock runs
      // only while a piece is being asked for.
      if (piece === 2) await setTimeout(5500);
    }
  };
  await assert.rejects(take(), { message: 'Made 3' });
  assert.deepEqual(taken, [1, 2, 3]);

  // Leaving the loop finishes the generator, whose `finally` kills the child.
  for await (const piece of pieces('count', [9], BOUNDS)) if (piece === 2) break;
  const stop = new AbortController();
  const stopped = pieces('count', [9], { ...BOUNDS, signal: stop.signal });
  await stopped.next();
  stop.abort();
  // The abort strikes while nobody is asking. The child's error is kept until the next call of
  // `next`, which must reject with it.
  await setTimeout(50);
  await assert.rejects(stopped.next(), { name: 'AbortError' });
});
