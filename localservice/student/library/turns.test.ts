/*
 * Checks in which order waiting work is let through, by noting each `askedAt` when its turn
 * begins.
 */
import assert from 'node:assert/strict';
import { test } from 'node:test';
import { setImmediate } from 'node:timers/promises';
import { createTurns } from './turns.ts';

test('whoever was asked for first goes first, also where all come back at once, and who gives up is left out', async () => {
  const { queue } = createTurns();
  const order: number[] = [];
  const work = async (askedAt: number, signal = new AbortController().signal) => {
    const { begun, leave } = queue(askedAt, signal);
    await begun;
    order.push(askedAt);
    await setImmediate();
    leave();
    // By now the turn belongs to whoever came next, so leaving twice must not end theirs.
    leave();
  };
  const stop = new AbortController();
  const all = [work(3), work(1), work(4, stop.signal), work(2)];
  // 0 joins while 1 is at work, so it goes second although it was asked for earliest.
  const later = setImmediate().then(() => work(0));
  stop.abort(new Error('No longer wanted'));
  const results = await Promise.allSettled([...all, later]);
  assert.deepEqual(order, [1, 0, 2, 3]);
  assert.deepEqual(
    results.map(({ status }) => status),
    ['fulfilled', 'fulfilled', 'rejected', 'fulfilled', 'fulfilled'],
  );
});
