import assert from 'node:assert/strict';
import { test } from 'node:test';
import { CUSTOM_ORDER, NOT_FOUND, signInWithLibrary } from '../../testing/testLibrary.ts';
import { startTestServer } from '../../testing/testServer.ts';
import { fillWithSamples } from '../samples/sampleLibrary.ts';

const server = await startTestServer();

async function ownerAndClassmate() {
  const [owner, classmate] = [await signInWithLibrary(server), await signInWithLibrary(server)];
  return { owner, classmate, ...fillWithSamples(server.service.db, owner.id) };
}

test("a shared set is copied without its owner's progress, and the copy outlives it", async () => {
  const { owner, classmate, sets } = await ownerAndClassmate();
  const { id, name } = sets.mastered;
  const { token } = await owner.api.studySets.createShareLink({ id });
  assert.deepEqual(await owner.api.studySets.createShareLink({ id }), { token });
  const link = { id: token };

  assert.deepEqual(await classmate.api.studySets.getShared(link), { _id: id, name, viewerOwnsSet: false });
  assert.equal((await owner.api.studySets.getShared(link)).viewerOwnsSet, true);
  await assert.rejects(owner.api.studySets.addSharedToLibrary(link), { code: 'CANNOT_COPY_OWN_STUDY_SET' });
  await assert.rejects(classmate.api.studySets.getShared({ id }), NOT_FOUND);

  const { studySet } = await classmate.api.studySets.addSharedToLibrary(link);
  const original = await owner.api.studySets.get({ id });
  assert.equal(original.progress?.mastered, 24);
  await owner.api.studySets.remove({ id });
  await assert.rejects(classmate.api.studySets.getShared(link), NOT_FOUND);
  await assert.rejects(classmate.api.studySets.addSharedToLibrary(link), NOT_FOUND);

  const copy = await classmate.api.studySets.get({ id: studySet?._id ?? '' });
  assert.deepEqual(
    [copy.name, copy.generationStatus, copy.componentStatus, copy.progress],
    [name, 'completed', original.componentStatus, { unfamiliar: 24, learning: 0, familiar: 0, mastered: 0 }],
  );
});

test('one wish makes one copy of a shared set or folder, another wish another', async () => {
  const { owner, classmate, sets, folders } = await ownerAndClassmate();
  const set = { id: (await owner.api.studySets.createShareLink({ id: sets.mastered.id })).token };
  const folder = { id: (await owner.api.folders.createShareLink({ id: folders.economics.id })).token };
  for (const wishKey of ['a', 'a', 'b']) {
    await classmate.api.studySets.addSharedToLibrary({ ...set, wishKey });
    await classmate.api.folders.addSharedToLibrary({ ...folder, wishKey });
  }
  const library = await classmate.api.folders.list({});
  assert.deepEqual([library.folders.length, library.totalStudySetCount], [2, 2 + 2 * 3]);
});

test('a shared folder is copied with its sets in their order', async () => {
  const { owner, classmate, folders } = await ownerAndClassmate();
  const { id } = folders.economics;
  const names = await owner.names(CUSTOM_ORDER, id);
  const link = { id: (await owner.api.folders.createShareLink({ id })).token };

  const preview = await classmate.api.folders.getShared(link);
  assert.deepEqual(
    { ...preview, studySets: preview.studySets.map((set) => set.name) },
    { _id: id, name: 'Économie', studySetCount: 3, studySets: names, viewerOwnsFolder: false },
  );
  assert.equal((await owner.api.folders.getShared(link)).viewerOwnsFolder, true);
  await assert.rejects(owner.api.folders.addSharedToLibrary(link), { code: 'CANNOT_COPY_OWN_FOLDER' });

  const { folder } = await classmate.api.folders.addSharedToLibrary(link);
  assert.deepEqual(await owner.names(CUSTOM_ORDER, id), names);
  await owner.api.folders.remove({ id });
  await assert.rejects(classmate.api.folders.getShared(link), NOT_FOUND);

  assert.deepEqual(await classmate.names(CUSTOM_ORDER, folder?._id), names);
  const [copy] = (await classmate.api.folders.list({})).folders;
  assert.deepEqual([copy?._id, copy?.name, copy?.color, copy?.studySetCount], [folder?._id, 'Économie', '#6C5CE7', 3]);
});
