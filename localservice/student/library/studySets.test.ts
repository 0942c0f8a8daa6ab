/*
 * Drives the library calls through a signed-in client against one server that the tests share. A
 * test signs in users of its own, so what another leaves behind stays out of its lists. Results
 * are read back through the same API, so a call has to show its effect where the app would look.
 * The last test looks at the tables themselves, and therefore compares counts before and after
 * instead of expecting empty tables.
 */
import assert from 'node:assert/strict';
import { test } from 'node:test';
import { NOT_FOUND, signInWithLibrary } from '../../testing/testLibrary.ts';
import { startTestServer } from '../../testing/testServer.ts';
import { fillWithSamples } from '../samples/sampleLibrary.ts';
import { eraseUserData } from '../users/erasure.ts';

const server = await startTestServer();
const { db } = server.service;

/**
 * The samples go straight into the database, and the spread puts their sets and folders beside the
 * client's helpers.
 */
async function signInWithSamples() {
  const user = await signInWithLibrary(server);
  return { ...user, ...fillWithSamples(db, user.id) };
}

test('only a recorded view counts as one', async () => {
  const { api, sets, names } = await signInWithSamples();
  const { id, name } = sets.mastered;
  // Reading the set twice has to give the same answer, since a read that recorded a view would
  // move `lastViewed`.
  const before = await api.studySets.get({ id });
  assert.deepEqual(await api.studySets.get({ id }), before);

  const view = await api.studySets.recordView({ id });
  // Laying the call's answer over the old state shows that a view changes no field beyond those it
  // answers.
  assert.deepEqual(await api.studySets.get({ id }), { ...before, ...view });
  assert.equal((await names())[0], name);
});

test('a new name is trimmed, can be searched for and counts as a change', async () => {
  const { api, sets, names } = await signInWithSamples();
  await api.studySets.rename({ id: sets.mastered.id, name: '  Verbos ' });
  // The newest change comes first, so the rename must have moved `last_modified` as well.
  assert.equal((await names({ sortBy: 'lastModified' }))[0], 'Verbos');
  assert.equal((await api.studySets.search({ query: 'verbos' })).length, 1);
  assert.deepEqual(await api.studySets.search({ query: 'Spanish' }), []);
});

test('a reset makes the items of one method unfamiliar, or all of that set', async () => {
  const { api, sets } = await signInWithSamples();
  const { id } = sets.mastered;
  const progressOf = async (id: string) => (await api.studySets.get({ id })).progress;
  // A second set of the same user is watched, to show that a reset stays within its own set.
  const otherBefore = await progressOf(sets.allMethods.id);
  assert.deepEqual(await progressOf(id), { unfamiliar: 0, learning: 0, familiar: 0, mastered: 24 });

  await api.studySets.reset({ id, method: 'quiz' });
  // 8 of the 24 mastered items are quiz items, so 24 - 8 = 16 stay mastered.
  assert.deepEqual(await progressOf(id), { unfamiliar: 8, learning: 0, familiar: 0, mastered: 16 });
  const { quiz, flashcards } = (await api.studySets.get({ id })).progressByMethod ?? {};
  assert.deepEqual([quiz?.unfamiliar, quiz?.mastered, flashcards?.unfamiliar], [8, 0, 0]);
  await api.studySets.reset({ id });
  assert.deepEqual(await progressOf(id), { unfamiliar: 24, learning: 0, familiar: 0, mastered: 0 });
  assert.deepEqual(await progressOf(sets.allMethods.id), otherBefore);
});

test('a delete may be repeated', async () => {
  const { api, addSet, names } = await signInWithLibrary(server);
  const [first, second] = [addSet('First'), addSet('Second'), addSet('Kept')];
  await api.studySets.remove({ id: first });
  await api.studySets.remove({ id: first });
  // The first id is gone by now and the second comes in capitals. Neither may make the call fail.
  await api.studySets.removeMany({ studySetIds: [first, second.toUpperCase()] });
  assert.deepEqual(await names(), ['Kept']);
  await assert.rejects(api.studySets.get({ id: first }), NOT_FOUND);
});

test("nobody can see or change somebody else's library", async () => {
  const owner = await signInWithSamples();
  const { api, addSet, addFolder, names } = await signInWithLibrary(server);
  const [id, folderId] = [owner.sets.quizFailed.id, owner.folders.economics.id];
  const [ownSet, ownFolder] = [addSet('Own'), await addFolder('Own')];
  // The custom order is part of what is compared, so a reorder that slipped through would show as
  // well.
  const ownersView = async () => [await owner.listAll({ sortBy: 'custom' }), await owner.api.folders.list({})];
  const before = await ownersView();

  // Functions, so that each call starts only when its turn comes. Several mix an own set or folder
  // with a foreign one, since checking just one of the two ids would let them pass.
  const attempts = [
    () => api.studySets.get({ id }),
    () => api.studySets.list({ after: id }),
    () => api.studySets.search({ query: 'e', folderId }),
    () => api.studySets.recordView({ id }),
    () => api.studySets.rename({ id, name: 'Taken' }),
    () => api.studySets.reset({ id }),
    () => api.studySets.generate({ id, methods: ['quiz'] }),
    () => api.studySets.content({ id }),
    () => api.studySets.retryExtraction({ id }),
    () => api.content.createStudySet({ sourceContent: 'Biology', folderId }),
    () => api.studySets.reorder({ id, position: 'after', targetId: ownSet }),
    () => api.studySets.reorder({ id: ownSet, position: 'after', targetId: id }),
    () => api.studySets.reorder({ id, position: 'after', targetId: owner.sets.noMethods.id, folderId }),
    () => api.studySets.remove({ id }),
    () => api.studySets.removeMany({ studySetIds: [ownSet, id] }),
    () => api.studySets.createShareLink({ id }),
    () => api.folders.create({ name: 'Taken', studySetIds: [id] }),
    () => api.folders.listStudySets({ id: folderId }),
    () => api.folders.update({ id: folderId, name: 'Taken' }),
    () => api.folders.remove({ id: folderId }),
    () => api.folders.moveStudySet({ id, folderId: ownFolder }),
    () => api.folders.moveStudySet({ id: ownSet, folderId }),
    () => api.folders.createShareLink({ id: folderId }),
  ];
  // The source text of the attempt is the message, which tells which of them was not refused.
  for (const attempt of attempts) await assert.rejects(attempt, NOT_FOUND, String(attempt));

  assert.deepEqual(await ownersView(), before);
  // `removeMany` met the user's own set before the foreign one, so its deletion must have been
  // undone.
  assert.deepEqual(await names(), ['Own']);
  assert.deepEqual(await api.studySets.search({ query: 'Biology' }), []);
});

test('a library goes with its user, down to the last item', async () => {
  // A first user's samples stay in the tables, so an erasure that took too much would show in the
  // counts.
  await signInWithSamples();
  const rowCounts = () =>
    ['folders', 'study_sets', 'study_materials', 'study_methods', 'study_items'].map(
      (table) => db.all(`SELECT 1 FROM ${table}`).length,
    );
  const before = rowCounts();
  eraseUserData(server.service, await signInWithSamples());
  assert.deepEqual(rowCounts(), before);
});
