/*
 * Checks folders through the API: which sets they hold, how the drawer is sorted, and what a
 * repeated or failing creation leaves behind. Most expectations are read through drawerOf, which
 * shows the total and then the folders in the order the server lists them. Each test signs in a
 * user of its own, so the counts start at nothing.
 */
import assert from 'node:assert/strict';
import { test } from 'node:test';
import { NOT_FOUND, signInWithLibrary, type TestLibrary } from '../../testing/testLibrary.ts';
import { startTestServer } from '../../testing/testServer.ts';

const server = await startTestServer();

async function drawerOf({ api }: TestLibrary) {
  const { folders, totalStudySetCount } = await api.folders.list({ sortBy: 'updatedAt' });
  return [`All ${totalStudySetCount}`, ...folders.map(({ name, studySetCount }) => `${name} ${studySetCount}`)];
}

test('a set is in one folder at most, and outlives it', async () => {
  const user = await signInWithLibrary(server);
  const { api } = user;
  const [first, second] = [user.addSet('First'), user.addSet('Second')];
  const law = await user.addFolder('Law', [first, second]);
  const art = await user.addFolder('Art');

  // Moving the set takes it out of Law, so the counts change on both sides while the total stays
  // 2.
  await api.folders.moveStudySet({ id: first, folderId: art });
  assert.deepEqual(await drawerOf(user), ['All 2', 'Art 1', 'Law 1']);
  assert.deepEqual(await user.names({}, art), ['First']);

  // Without a folder id the set goes back to the library alone. The other set is still in Law when
  // Law is removed.
  await api.folders.moveStudySet({ id: first });
  await api.folders.remove({ id: law });
  assert.deepEqual(await drawerOf(user), ['All 2', 'Art 0']);
  assert.equal((await api.studySets.get({ id: second })).folderId, null);
  await assert.rejects(api.folders.listStudySets({ id: law }), NOT_FOUND);
});

test('an edit moves a folder to the top, a saved sort does not', async (t) => {
  const user = await signInWithLibrary(server);
  const { api } = user;
  // The spaces around the name are gone in the answer.
  const law = await api.folders.create({ name: ' Law ' });
  await user.addFolder('Art');
  assert.deepEqual(law, {
    _id: law._id,
    name: 'Law',
    color: '#FF8E53',
    studySetCount: 0,
    studySetSort: { sortBy: 'lastViewed', sortDirection: 'desc' },
  });
  // Puts the clock a second ahead, so an edit from here on gets a later date than both folders
  // have. If the saved sort counted as an edit, Law would rise above Art.
  t.mock.timers.enable({ apis: ['Date'], now: Date.now() + 1000 });

  const studySetSort = { sortBy: 'createdAt', sortDirection: 'asc' } as const;
  const sorted = await api.folders.update({ id: law._id, studySetSort });
  assert.deepEqual(sorted, { ...law, studySetSort });
  assert.deepEqual(await drawerOf(user), ['All 0', 'Art 0', 'Law 0']);

  // The app sends the whole folder back.
  const wholeFolder = { ...sorted, id: law._id, name: 'Torts', color: '#6C5CE7', studySetCount: 9 } as const;
  // The count of 9 that is sent along is ignored, since the answer still says 0.
  assert.deepEqual(await api.folders.update(wholeFolder), { ...sorted, name: 'Torts', color: '#6C5CE7' });
  assert.deepEqual(await drawerOf(user), ['All 0', 'Torts 0', 'Art 0']);
});

test('a request that is repeated because its answer was lost makes one folder', async () => {
  const user = await signInWithLibrary(server);
  const wish = { name: 'Law', studySetIds: [user.addSet('Torts')], wishKey: 'a' };
  const { _id: id } = await user.api.folders.create(wish);
  await user.api.folders.update({ id, name: 'Civil Law' });
  // The key finds the folder again although it has been renamed. Another key with the same old
  // name makes a second folder.
  assert.equal((await user.api.folders.create(wish))._id, id);
  await user.api.folders.create({ name: 'Law', wishKey: 'b' });
  assert.deepEqual(await drawerOf(user), ['All 1', 'Law 0', 'Civil Law 1']);
});

test('a folder that is to hold a missing set is not made', async () => {
  const user = await signInWithLibrary(server);
  const id = user.addSet('Mine');
  // moveStudySets works from the last id back, so the existing set is moved before the missing one
  // fails. That move and the new folder must both be undone.
  await assert.rejects(user.addFolder('Law', ['f'.repeat(24), id]), NOT_FOUND);
  assert.deepEqual(await drawerOf(user), ['All 1']);
});
