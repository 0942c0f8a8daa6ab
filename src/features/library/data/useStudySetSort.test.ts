import { answer, failRead, mountHook, perform, refuse, sent } from '@/features/library/data/testing/renderLibraryHook';
import { useStudySetSort } from '@/features/library/data/useStudySetSort';

const [READ, SAVE] = ['users.getProfile', 'users.update'] as const;
const BY_VIEW = { sortBy: 'lastViewed', sortDirection: 'desc' } as const;
const CREATED = { sortBy: 'createdAt', sortDirection: 'desc' } as const;
const CUSTOM = { sortBy: 'custom', sortDirection: 'desc' } as const;

async function openWithProfile(profile = {}) {
  const view = await mountHook(useStudySetSort, 'all');
  await answer(READ, profile);
  return {
    ...view,
    choose: (sort: typeof CREATED | typeof CUSTOM) => perform(() => view.result.current.setSort(sort)),
  };
}

test('whatever the profile holds reads as a valid sort, and the folders are left alone', async () => {
  const { result } = await openWithProfile({ studySetSort: { sortBy: 'custom', sortDirection: 'sideways' } });
  expect(result.current).toMatchObject({ sort: CUSTOM, isReady: true });
  expect(sent('folders.list')).toEqual([]);
});

test('quick choices show at once and are saved one after another', async () => {
  const { result, choose } = await openWithProfile();
  await choose(CREATED);
  await choose(CUSTOM);
  expect([result.current.sort, sent(SAVE)]).toEqual([CUSTOM, [{ studySetSort: CREATED }]]);

  await answer(SAVE);
  await answer(SAVE);
  expect([result.current.sort, sent(SAVE).at(-1), sent(READ).length]).toEqual([CUSTOM, { studySetSort: CUSTOM }, 1]);
});

test('a refused save brings back the stored sort', async () => {
  const { result, choose } = await openWithProfile();
  await choose(CREATED);
  await refuse(SAVE);
  await answer(READ);
  expect(result.current.sort).toEqual(BY_VIEW);
});

test('a refused save does not undo the choice that waits behind it', async () => {
  const { result, choose } = await openWithProfile();
  await choose(CREATED);
  await choose(CUSTOM);
  await refuse(SAVE);
  await answer(SAVE);
  expect([result.current.sort, sent(READ).length]).toEqual([CUSTOM, 1]);
});

test('a choice shows once it is saved, although the profile could not be read before', async () => {
  const { result } = await mountHook(useStudySetSort, 'all');
  await failRead(READ);
  expect(result.current).toMatchObject({ sort: BY_VIEW, isReady: true });

  await perform(() => result.current.setSort(CREATED));
  await answer(SAVE);
  await answer(READ, { studySetSort: CREATED });
  expect(result.current).toMatchObject({ sort: CREATED, isReady: true });
});

test('a choice made during the first read is not overwritten by it', async () => {
  const { result } = await mountHook(useStudySetSort, 'all');
  await perform(() => result.current.setSort(CREATED));
  await answer(SAVE);
  await answer(READ, { studySetSort: CUSTOM });
  await answer(READ, { studySetSort: CREATED });
  expect(result.current).toMatchObject({ sort: CREATED, isReady: true });
});

test("a folder's saves stay its own when the user moves on, and hold up no other scope", async () => {
  const { result, rerender } = await mountHook(useStudySetSort, 'law');
  await answer('folders.list', { folders: [{ _id: 'law' }, { _id: 'art' }] });
  await perform(() => result.current.setSort(CUSTOM));
  await perform(() => result.current.setSort(CREATED));

  await perform(() => rerender('art'));
  expect(result.current.sort).toEqual(BY_VIEW);
  await perform(() => result.current.setSort(CUSTOM));
  await answer('folders.update');
  expect(sent('folders.update')).toEqual([
    { id: 'law', studySetSort: CUSTOM },
    { id: 'art', studySetSort: CUSTOM },
    { id: 'law', studySetSort: CREATED },
  ]);

  await perform(() => rerender('law'));
  expect([result.current.sort, sent(READ)]).toEqual([CREATED, []]);
});
