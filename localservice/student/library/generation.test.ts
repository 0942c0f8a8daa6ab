/*
 * Checks how study methods are generated from a set's material: waiting for the reading, failing
 * alone, repeating and trying again. setJobs holds the background jobs, lets them fail or releases
 * them, so a test can look at a state that would otherwise pass quickly. settled then gives the
 * set once its jobs have ended. Most states are compared as one line of text from stateOf.
 */
import assert from 'node:assert/strict';
import { test } from 'node:test';
import type { StudyMethodOptions } from '../../../src/contract/inputs/studySets.ts';
import type { StudySet } from '../../../src/contract/models/studySet.ts';
import { progressTotal } from '../../../src/contract/rules/progress.ts';
import { signInWithLibrary } from '../../testing/testLibrary.ts';
import { startTestServer } from '../../testing/testServer.ts';
import { STATISTICS } from '../samples/materials.ts';
import { fillWithSamples } from '../samples/sampleLibrary.ts';
import { chosenMethod } from './generation.ts';

const server = await startTestServer();

/**
 * The methods are sorted by name, so the line doesn't depend on the order in which they were asked
 * for. A set without methods shows just its status and count.
 */
function stateOf({ generationStatus, componentStatus = {}, progress }: StudySet) {
  const methods = Object.entries(componentStatus).map(([method, status]) => `${method} ${status}`);
  return [generationStatus, ...methods.sort(), `${progressTotal(progress)} items`].join(', ');
}

test('methods wait for the reading, and are then completed one by one', async () => {
  const { api, createSet, setJobs, settled } = await signInWithLibrary(server);
  // The id is declared two lines below; that works because state is first called after it has its
  // value.
  const state = async () => stateOf(await api.studySets.get({ id }));
  await setJobs('working');
  const id = await createSet(STATISTICS);
  await api.studySets.generate({ id, methods: ['quiz', 'notes', 'podcast'] });
  assert.equal(await state(), 'extracting, notes pending, podcast pending, quiz pending, 0 items');

  await setJobs('failed', 'reading');
  // Asking for a method again doesn't restart a failed reading, and the waiting methods stay
  // pending.
  await api.studySets.generate({ id, methods: ['quiz'] });
  assert.equal(await state(), 'failed, notes pending, podcast pending, quiz pending, 0 items');

  await setJobs('working');
  await api.studySets.retryExtraction({ id });
  // A second retry while the reading is under way is accepted and changes nothing. Once the set is
  // completed, a retry is refused with NOT_FAILED.
  await api.studySets.retryExtraction({ id });
  assert.equal(await state(), 'extracting, notes pending, podcast pending, quiz pending, 0 items');

  await setJobs('released');
  assert.equal(stateOf(await settled(id)), 'completed, notes completed, podcast completed, quiz completed, 4 items');
  await assert.rejects(api.studySets.retryExtraction({ id }), { code: 'NOT_FAILED' });
});

test('a method for which the material has too little fails alone, and says that another try is no use', async () => {
  const { api, addSet, setJobs, settled } = await signInWithLibrary(server);
  // One sentence yields a single flashcard but no quiz, so the set itself still counts as
  // completed.
  const id = addSet('Osmosis', { material: 'Osmosis is the movement of water through a membrane.' });
  await api.studySets.generate({ id, methods: ['quiz', 'flashcards', 'notes'] });
  const set = await settled(id);
  assert.equal(stateOf(set), 'completed, flashcards completed, notes completed, quiz failed, 1 items');
  assert.deepEqual(set.unfitMethods, ['quiz']);

  // Now the job fails for a reason other than the material, so the quiz must no longer be marked
  // as unfit.
  await setJobs('failed');
  await api.studySets.generate({ id, methods: ['quiz'] });
  assert.deepEqual((await settled(id)).unfitMethods, []);
});

test('a repeat is counted and resets the progress, but one that fails leaves the old items', async () => {
  const { api, id: userId, setJobs, settled } = await signInWithLibrary(server);
  const { id } = fillWithSamples(server.service.db, userId).sets.mastered;
  const summary = (set: StudySet) => [set.componentStatus?.quiz, set.regenerationCounts?.quiz, set.progress?.mastered];

  await setJobs('working');
  await api.studySets.generate({ id, methods: ['quiz'] });
  // The repeat is counted as soon as it starts, while the 24 mastered items stay until new ones
  // are there.
  assert.deepEqual(summary(await api.studySets.get({ id })), ['generating', 1, 24]);
  await setJobs('failed');
  assert.deepEqual(summary(await api.studySets.get({ id })), ['failed', 1, 24]);

  await setJobs('released');
  await api.studySets.generate({ id, methods: ['quiz'] });
  const set = await settled(id);
  // The failed try still counts, which makes this the second. The new quiz replaces 8 of the 24
  // mastered items, so 16 remain mastered and 8 start as unfamiliar.
  assert.deepEqual([...summary(set), set.progress?.unfamiliar], ['completed', 2, 16, 8]);
});

test('"Try again" keeps the options and the language of the failed try', async () => {
  const { api, addSet, setJobs } = await signInWithLibrary(server);
  const id = addSet('Statistics');
  // Reads the stored row directly and gives the difficulty and language with which the quiz would
  // be made.
  const kept = () => {
    const row = chosenMethod(server.service.db, id, 'quiz');
    return [(JSON.parse(row?.options ?? '{}') as StudyMethodOptions).quiz?.difficulty, row?.language];
  };
  const methods = ['quiz' as const];
  const appLanguage = 'en';

  await setJobs('failed');
  await api.studySets.generate({ id, methods, language: 'de', options: { quiz: { difficulty: 'hard' } } });
  // Empty options with the app's own language are what a plain "Try again" sends, so "hard" and
  // "de" both stay.
  await api.studySets.generate({ id, methods, language: appLanguage, options: {} });
  assert.deepEqual(kept(), ['hard', 'de']);
  // A language other than the app's counts as a choice and replaces the old one, while the options
  // are still kept.
  await api.studySets.generate({ id, methods, language: 'fr', options: {} });
  assert.deepEqual(kept(), ['hard', 'fr']);
  // Options that are given make it a new wish, so the app's language is taken over as well.
  await api.studySets.generate({ id, methods, language: appLanguage, options: { quiz: { difficulty: 'easy' } } });
  assert.deepEqual(kept(), ['easy', 'en']);
});

test('the samples that are under way or have failed stand still', async () => {
  const { api, id: userId } = await signInWithLibrary(server);
  const { sets } = fillWithSamples(server.service.db, userId);

  // With no jobs started for them, the samples have to show exactly the state they were stored in.
  // A failed reading can stand beside completed methods, and a failed quiz beside a completed set.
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
