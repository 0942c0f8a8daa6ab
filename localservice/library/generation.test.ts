import assert from 'node:assert/strict';
import { test } from 'node:test';
import type { StudySet } from '../../src/contract/models/studySet.ts';
import { progressTotal } from '../../src/contract/rules/progress.ts';
import { signInWithLibrary } from '../testing/testLibrary.ts';
import { startTestServer } from '../testing/testServer.ts';
import { fillWithSamples } from './samples/sampleLibrary.ts';

const server = await startTestServer();

function stateOf({ generationStatus, componentStatus = {}, progress }: StudySet) {
  const methods = Object.entries(componentStatus).map(([method, status]) => `${method} ${status}`);
  return [generationStatus, ...methods.sort(), `${progressTotal(progress)} items`].join(', ');
}

test('methods chosen while the material is read wait for it, and have their items once completed', async (t) => {
  const { api, addSet } = await signInWithLibrary(server);
  t.mock.timers.enable({ apis: ['Date'], now: Date.now() });
  const id = addSet('Statistics');
  await api.studySets.generate({ id, methods: ['quiz', 'notes'] });
  assert.deepEqual((await api.studySets.get({ id })).studyMethods, { notes: true, quiz: true });

  const steps = [
    [2999, 'extracting, notes pending, quiz pending, 0 items'],
    [1, 'completed, notes pending, quiz pending, 0 items'],
    [3000, 'completed, notes generating, quiz generating, 0 items'],
    [3000, 'completed, notes completed, quiz completed, 4 items'],
  ] as const;
  for (const [ms, expected] of steps) {
    t.mock.timers.tick(ms);
    assert.equal(stateOf(await api.studySets.get({ id })), expected);
  }
});

test('a failed method can be made again, but nothing can be made of unreadable material', async (t) => {
  const { api, id: userId } = await signInWithLibrary(server);
  const { sets } = fillWithSamples(server.service.db, userId);
  const { id } = sets.quizFailed;
  t.mock.timers.enable({ apis: ['Date'], now: Date.now() });

  await api.studySets.generate({ id, methods: ['quiz'] });
  assert.equal(stateOf(await api.studySets.get({ id })), 'completed, notes completed, quiz pending, 0 items');
  t.mock.timers.tick(6000);
  assert.equal(stateOf(await api.studySets.get({ id })), 'completed, notes completed, quiz completed, 5 items');

  await assert.rejects(api.studySets.generate({ id: sets.failed.id, methods: ['quiz'] }), {
    code: 'EXTRACTION_FAILED',
  });
});

test('the samples that are under way or have failed stand still', async (t) => {
  const { api, id: userId } = await signInWithLibrary(server);
  const { sets } = fillWithSamples(server.service.db, userId);
  t.mock.timers.enable({ apis: ['Date'], now: Date.now() + 3_600_000 });

  const cases = [
    [sets.extracting, 'extracting, 0 items'],
    [sets.creating, 'completed, flashcards generating, notes generating, quiz generating, 0 items'],
    [sets.oneGenerating, 'completed, flashcards completed, quiz generating, 6 items'],
    [sets.failed, 'failed, 0 items'],
    [sets.failedWithMethods, 'failed, flashcards completed, notes completed, 4 items'],
    [sets.quizFailed, 'completed, notes completed, quiz failed, 0 items'],
  ] as const;
  for (const [{ id }, expected] of cases) assert.equal(stateOf(await api.studySets.get({ id })), expected);
});
