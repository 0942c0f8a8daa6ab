/*
 * Checks the order that users give their sets by hand, through the API and against a real test
 * server. Each test starts from fourSets, a new user's library that reads ABCD, and compares
 * orders as strings of the sets' names.
 */
import assert from 'node:assert/strict';
import { test } from 'node:test';
import { CUSTOM_ORDER, NOT_FOUND, signInWithLibrary } from '../../testing/testLibrary.ts';
import { startTestServer } from '../../testing/testServer.ts';

const server = await startTestServer();

/** A library in the order A B C D. */
async function fourSets() {
  const user = await signInWithLibrary(server);
  // Newcomers go to the top, so the sets are added from the last to the first.
  const ids = { D: user.addSet('D'), C: user.addSet('C'), B: user.addSet('B'), A: user.addSet('A') };
  const order = async (folderId?: string) => (await user.names(CUSTOM_ORDER, folderId)).join('');
  return { ...user, ...ids, order };
}

test('a set lands right beside its target, and no date changes', async () => {
  const { api, A, B, C, D, order, names, listAll, addSet } = await fourSets();
  const datesOf = async () => (await listAll()).map((set) => [set._id, set.lastModified, set.lastViewed]);
  const datesBefore = await datesOf();

  // Each move starts from the order the one before it left. The fifth repeats the fourth and the
  // sixth drops a set on itself, and neither may change anything.
  const moves = [
    [A, 'after', C, 'BCAD'],
    [D, 'before', B, 'DBCA'],
    [B, 'after', A, 'DCAB'],
    [B, 'before', C, 'DBCA'],
    [B, 'before', C, 'DBCA'],
    [C, 'after', C, 'DBCA'],
  ] as const;
  for (const [id, position, targetId, expected] of moves) {
    await api.studySets.reorder({ id, position, targetId });
    assert.equal(await order(), expected);
  }
  assert.deepEqual(await datesOf(), datesBefore);

  addSet('E');
  assert.equal((await names({ sortBy: 'custom', sortDirection: 'asc' })).join(''), 'EDBCA');
});

test('the order holds when the room between two sets is used up', async () => {
  const { api, A, B, C, order } = await fourSets();
  // Each drop lands halfway between A and the set dropped before it. Twenty halvings of a gap of 2
  // ** 20 reach 1 and the next gives a fraction, so 46 drops go through the renumbering more than
  // once.
  for (let drop = 0; drop < 46; drop++) {
    await api.studySets.reorder({ id: drop % 2 ? B : C, position: 'after', targetId: A });
    assert.equal(await order(), drop % 2 ? 'ABCD' : 'ACBD');
  }
});

test('a folder has an order of its own, in which only its sets can be placed', async () => {
  const { api, A, B, C, D, order, addFolder } = await fourSets();
  const folderId = await addFolder('Folder', [A, B]);
  await api.folders.moveStudySet({ id: C, folderId });
  assert.equal(await order(folderId), 'CAB');

  // One move is made in the folder and one in the library, and neither shows in the other's order.
  await api.studySets.reorder({ id: B, position: 'before', targetId: A, folderId });
  await api.studySets.reorder({ id: C, position: 'after', targetId: D });
  assert.deepEqual([await order(folderId), await order()], ['CBA', 'ABDC']);

  // First the set to be moved is outside the folder, then the target is.
  await assert.rejects(api.studySets.reorder({ id: D, position: 'after', targetId: A, folderId }), NOT_FOUND);
  await assert.rejects(api.studySets.reorder({ id: A, position: 'after', targetId: D, folderId }), NOT_FOUND);
});

test('paging follows the order across the end of a page', async () => {
  const { api, A, D, order, addSet } = await fourSets();
  // Eighteen more sets make 22. A then goes behind D, the very last, so the end of the order has
  // to be read correctly too.
  for (let index = 0; index < 18; index++) addSet('.');
  await api.studySets.reorder({ id: A, position: 'after', targetId: D });
  assert.equal(await order(), `${'.'.repeat(18)}BCDA`);
});
