/*
 * Plays several restarts over one file of passed trials, to show which outcomes outlast them.
 */
import assert from 'node:assert/strict';
import { join } from 'node:path';
import { test } from 'node:test';
import { temporaryFolder } from '../../testing/testServer.ts';
import { connect } from './model.ts';
import { passedTrialsIn } from './passedTrials.ts';

test('what a model has shown that it can do is not tried again after a restart, but a failure is', async () => {
  const file = join(temporaryFolder(), 'trials.json');
  // Each call reads the file into a new set, as a new process would.
  const restarted = () =>
    connect({ url: 'http://none', fetch, passed: passedTrialsIn(file) }).modelNamed('small', { contextTokens: 1 });
  assert.equal(await restarted().triedOnce('sums', () => Promise.resolve(true)), true);
  // This trial would reject if it ran, so true can only come from the file.
  assert.equal(await restarted().triedOnce('sums', () => Promise.reject(new Error('It was tried again.'))), true);
  assert.equal(await restarted().triedOnce('stories', () => Promise.resolve(false)), false);
  assert.equal(await restarted().triedOnce('stories', () => Promise.resolve(true)), true);
});
