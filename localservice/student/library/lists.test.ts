/*
 * Checks how study sets are paged, sorted and searched, mostly through the API of a running test
 * server. The query-plan test calls `listPage` directly, because the API shows only results and
 * not how SQLite found them. The server and its database are shared by the tests, so each test
 * signs in users of its own and sees only their sets. Expected orders are worked out in plain
 * JavaScript from the sets' own times and ids, independently of the SQL.
 */
import assert from 'node:assert/strict';
import { test } from 'node:test';
import { STUDY_SET_SORT_BY_VALUES, STUDY_SET_SORT_DIRECTIONS } from '../../../src/contract/constants.ts';
import type { StudySet } from '../../../src/contract/models/studySet.ts';
import type { Database } from '../../ground/database/database.ts';
import { NOT_FOUND, signInWithLibrary } from '../../testing/testLibrary.ts';
import { startTestServer } from '../../testing/testServer.ts';
import { listPage, PAGE_SIZE } from './lists.ts';
import { folderScope, libraryScope } from './scope.ts';

const server = await startTestServer();
const { db } = server.service;

/**
 * Stands in for the view of a set that has none, so that it sorts before whatever has been viewed.
 * As an ISO string it compares in order of time.
 */
const EPOCH = new Date(0).toISOString();

test('every sort pages through each set once, with ties going by view, change and id', async () => {
  const user = await signInWithLibrary(server);
  const folderId = await user.addFolder('Half');
  // Few different times, so that pages end in the middle of ties. A view at 0 is none.
  for (let index = 0; index < 50; index++) {
    // The three cycles have lengths 2, 3 and 4, so the times repeat every 12 sets: sets 0 and 12
    // share all three, and only their ids can order them.
    const times = { createdAt: 1000 + (index % 2), lastModified: 2000 + (index % 3), lastViewed: (index % 4) * 3000 };
    user.addSet(`Set ${index}`, { ...times, folderId: index < 25 ? folderId : undefined });
  }
  const all = await user.listAll();
  // 50 sets don't fit into a page of 20, so a set that was skipped between two pages would bring
  // this below 50.
  assert.equal(new Set(all.map((set) => set._id)).size, 50);

  for (const sortBy of ['lastViewed', 'lastModified', 'createdAt'] as const) {
    // Mirrors `SORT_COLUMNS`: the chosen time, then view, change and id. A column that comes twice
    // is harmless, as its second mention can only tie. ISO strings of equal length let the joined
    // text compare column by column.
    const keyOf = (set: StudySet) => [set[sortBy] ?? EPOCH, set.lastViewed ?? EPOCH, set.lastModified, set._id].join();
    for (const scope of [undefined, folderId]) {
      const ascending = all
        .filter((set) => !scope || set.folderId === scope)
        .sort((a, b) => (keyOf(a) < keyOf(b) ? -1 : 1))
        .map((set) => set.name);
      assert.deepEqual(await user.names({ sortBy, sortDirection: 'asc' }, scope), ascending);
      // A plain reversal is right only because the id ends the key and turns round with the times;
      // there are no ties left to keep their order.
      assert.deepEqual(await user.names({ sortBy, sortDirection: 'desc' }, scope), ascending.toReversed());
    }
  }
});

test('a full last page announces no further one', async () => {
  const { api, addSet } = await signInWithLibrary(server);
  assert.deepEqual(await api.studySets.list({}), { studySets: [], hasMore: false });
  for (let index = 0; index < PAGE_SIZE; index++) addSet(`Set ${index}`);
  // `listPage` asks for 21 rows and gets 20, so there is nothing more to announce.
  assert.equal((await api.studySets.list({})).hasMore, false);

  addSet('One more');
  const { studySets, hasMore } = await api.studySets.list({});
  // The 21st row is fetched only to set `hasMore`, and is cut off the page.
  assert.deepEqual([studySets.length, hasMore], [20, true]);
});

test('an anchor that is gone or has left the folder is a 404', async () => {
  const { api, addSet, addFolder } = await signInWithLibrary(server);
  const [deleted, moved] = [addSet('Deleted'), addSet('Moved')];
  const id = await addFolder('Folder', [moved]);
  // Succeeds while the set is in the folder, and in capitals too, since the anchor's id is put in
  // lower case before the lookup.
  await api.folders.listStudySets({ id, after: moved.toUpperCase() });

  await api.studySets.remove({ id: deleted });
  await api.folders.moveStudySet({ id: moved, folderId: null });
  await assert.rejects(api.studySets.list({ after: deleted }), NOT_FOUND);
  // This set still exists, but the anchor must be in the list that is being paged, and its
  // `folder_id` no longer matches.
  await assert.rejects(api.folders.listStudySets({ id, after: moved }), NOT_FOUND);
});

test('a page is found by a seek in an index, without a scan or a sort', async () => {
  const user = await signInWithLibrary(server);
  const anchor = user.addSet('Anchor');
  user.addSet('Other');
  const scopes = [libraryScope(user.id), folderScope(await user.addFolder('Folder', [anchor]))];

  for (const scope of scopes) {
    for (const sortBy of STUDY_SET_SORT_BY_VALUES) {
      for (const sortDirection of STUDY_SET_SORT_DIRECTIONS) {
        const firstPage = planOf((db) => listPage(db, scope, { sortBy, sortDirection }));
        const laterPage = planOf((db) => listPage(db, scope, { sortBy, sortDirection, after: anchor }));
        // SCAN would mean walking through rows instead of seeking, and TEMP B-TREE a sort that no
        // index could spare.
        assert.doesNotMatch(firstPage + laterPage, /SCAN|TEMP B-TREE/);
        // The index has to serve both the equality on the scope's column and the comparison of all
        // sort columns as one row value.
        assert.match(laterPage, /USING INDEX \w+ \(\w+=\? AND \([\w,]+\)[<>]\(/);
      }
    }
  }
});

/** How SQLite goes about the reads of some work. */
function planOf(work: (db: Database) => unknown) {
  const steps: string[] = [];
  work({
    ...db,
    // Each query is explained and then also run, so that `listPage` goes on with real rows. The
    // lookup of the anchor uses `get` and is not recorded.
    all(sql, ...values) {
      steps.push(...db.all<{ detail: string }>(`EXPLAIN QUERY PLAN ${sql}`, ...values).map((step) => step.detail));
      return db.all(sql, ...values);
    },
  });
  return steps.join('\n');
}

test('search finds every word anywhere in a name, whatever its order, case and accents, and takes it literally', async () => {
  const { api, addSet, addFolder } = await signInWithLibrary(server);
  const folderId = await addFolder('Folder');
  addSet('Économie', { lastViewed: 3, folderId });
  addSet('Microéconomie', { lastViewed: 2 });
  addSet('Straße 100%', { lastViewed: 1 });

  // The views at 3, 2 and 1 fix the order of the results: latest first by default, turned round by
  // `asc`. The percent sign matches only itself, since names are compared with `includes` and not
  // by an SQL pattern.
  const cases: [Parameters<typeof api.studySets.search>[0], string[]][] = [
    [{ query: ' ÉCONO ' }, ['Économie', 'Microéconomie']],
    [{ query: 'écono', sortDirection: 'asc' }, ['Microéconomie', 'Économie']],
    [{ query: 'écono', folderId }, ['Économie']],
    [{ query: 'economie' }, ['Économie', 'Microéconomie']],
    [{ query: 'mìcro' }, ['Microéconomie']],
    [{ query: 'strasse' }, ['Straße 100%']],
    [{ query: '%' }, ['Straße 100%']],
    [{ query: '100%  strasse' }, ['Straße 100%']],
    [{ query: 'strasse économie' }, []],
    [{ query: '   ' }, []],
  ];
  for (const [search, expected] of cases) {
    const names = (await api.studySets.search(search)).map((set) => set.name);
    // The search stands on both sides so that a failure shows which case it was.
    assert.deepEqual({ search, names }, { search, names: expected });
  }
});
