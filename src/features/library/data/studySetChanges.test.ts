import {
  answer,
  cache,
  mountHook,
  page,
  paged,
  perform,
  refuse,
  sent,
  studySet,
} from '@/features/library/data/testing/renderLibraryHook';
import { DEFAULT_STUDY_SET_SORT } from '@/contract/constants';
import type { StudySetListPage } from '@/contract/models/studySet';
import { useCreateStudySet } from '@/features/library/data/createStudySet';
import { RECENT_STUDY_SETS_KEY, studySetKey, studySetListKey } from '@/features/library/data/queryKeys';
import {
  useBulkDeleteStudySets,
  useDeleteStudySet,
  useMoveStudySetToFolder,
  useRemoveStudySetFromFolder,
  useRenameStudySet,
  useResetStudySet,
} from '@/features/library/data/studySetChanges';
import { flattenStudySetPages } from '@/features/library/data/studySetPages';
import { useRecentStudySets } from '@/features/library/data/studySetQueries';
import { useCreateFolder, useDeleteFolder, useUpdateFolder } from '@/features/library/folders/folderChanges';
import { FOLDERS_KEY, type FolderList } from '@/service/queries/folders';

const MOVE = 'folders.moveStudySet' as const;
const ALL = studySetListKey('all', DEFAULT_STUDY_SET_SORT);
const LAW = studySetListKey('law', DEFAULT_STUDY_SET_SORT);
const IN_LAW = { folderId: 'law' };

let log: jest.SpyInstance;
beforeEach(() => {
  log = jest.spyOn(console, 'error').mockImplementation();
  cache.setQueryData(RECENT_STUDY_SETS_KEY, page('AB', IN_LAW));
  cache.setQueryData(ALL, paged(page('X+'), page('AB', IN_LAW)));
  cache.setQueryData(LAW, paged(page('AB', IN_LAW)));
  cache.setQueryData(studySetKey('A'), studySet('A', IN_LAW));
  const folders = ['law', 'art'].map((id) => ({ _id: id, id, studySetCount: 2 }));
  cache.setQueryData(FOLDERS_KEY, { folders, totalStudySetCount: 5 });
});

function staleFamilies() {
  const stale = cache.getQueryCache().findAll({ predicate: (query) => query.state.isInvalidated });
  return [...new Set(stale.map(({ queryKey }) => queryKey[0]))];
}

/** Where the recent list, the whole library and the law folder each see the set. */
function foldersOf(id: string) {
  const recent = cache.getQueryData<StudySetListPage>(RECENT_STUDY_SETS_KEY)?.studySets;
  const lists = [recent, ...[ALL, LAW].map((key) => flattenStudySetPages(cache.getQueryData(key)))];
  return lists.map((sets) => sets?.find((set) => set._id === id)?.folderId);
}

const counts = () => cache.getQueryData<FolderList>(FOLDERS_KEY)?.folders.map((folder) => folder.studySetCount);

/** Starts the change. Its `outcome` is what the caller's promise came to. */
function change<Input>(useChange: () => { mutateAsync: (input: Input) => Promise<unknown> }, input: Input) {
  return async () => {
    const { result } = await mountHook(useChange);
    const run = { outcome: 'waiting' };
    await perform(() =>
      result.current.mutateAsync(input).then(
        () => (run.outcome = 'done'),
        () => (run.outcome = 'failed'),
      ),
    );
    return run;
  };
}

const LISTS = ['studySets', 'folderStudySets'];
const moveToArt = change(useMoveStudySetToFolder, { studySetId: 'A', folderId: 'art' });
const removeFromLaw = change(useRemoveStudySetFromFolder, { studySetId: 'A', currentFolderId: 'law' });

describe.each([
  {
    procedure: 'content.createStudySet' as const,
    start: change(useCreateStudySet, { content: ' Notes ', contentType: 'text', folderId: 'law' }),
    input: { sourceContent: 'Notes', folderId: 'law' },
    stale: [...LISTS, 'folders'],
    logged: 'ERROR - Could not create study set:',
  },
  {
    procedure: 'studySets.remove' as const,
    start: change(useDeleteStudySet, 'A'),
    input: { id: 'A' },
    stale: [...LISTS, 'folders'],
  },
  {
    procedure: 'studySets.removeMany' as const,
    start: change(useBulkDeleteStudySets, ['A', 'B']),
    input: { studySetIds: ['A', 'B'] },
    stale: [...LISTS, 'folders'],
  },
  {
    procedure: 'studySets.rename' as const,
    start: change(useRenameStudySet, { studySetId: 'A', newTitle: 'Torts' }),
    input: { id: 'A', name: 'Torts' },
    stale: [...LISTS, 'studySet'],
  },
  {
    procedure: 'studySets.reset' as const,
    start: change(useResetStudySet, { studySetId: 'A', method: 'quiz' }),
    input: { id: 'A', method: 'quiz' },
    stale: [...LISTS, 'studySet'],
  },
  { procedure: MOVE, start: moveToArt, input: { id: 'A', folderId: 'art' }, stale: [...LISTS, 'folders'] },
  { procedure: MOVE, start: removeFromLaw, input: { id: 'A', folderId: null }, stale: LISTS },
  {
    procedure: 'folders.create' as const,
    start: change(useCreateFolder, { name: 'Maths' }),
    input: { name: 'Maths' },
    stale: ['folders'],
    logged: 'ERROR - creating folder:',
  },
  {
    procedure: 'folders.update' as const,
    start: change(useUpdateFolder, { folderId: 'law', folder: { name: 'Torts' } }),
    input: { id: 'law', name: 'Torts' },
    stale: ['folders'],
    logged: 'ERROR - updating folder:',
  },
  {
    procedure: 'folders.remove' as const,
    start: change(useDeleteFolder, 'law'),
    input: { id: 'law' },
    stale: ['folders'],
    logged: 'ERROR - deleting folder:',
  },
])('$procedure with $input', ({ procedure, start, input, stale, logged }) => {
  test(`marks ${stale.join(', ')} stale once it is confirmed`, async () => {
    const run = await start();
    expect([sent(procedure), staleFamilies()]).toMatchObject([[input], []]);
    await answer(procedure);
    expect([run.outcome, staleFamilies()]).toEqual(['done', stale]);
  });

  test('leaves the cache as it was when it is refused', async () => {
    const before = cache.getQueriesData({});
    const run = await start();
    await refuse(procedure);
    expect([run.outcome, cache.getQueriesData({}), staleFamilies()]).toEqual(['failed', before, []]);
    expect(log.mock.calls).toEqual(logged ? [[logged, expect.any(Error)]] : []);
  });
});

test.each([
  ['A move', moveToArt, 'art', [2, 2]],
  ['A removal', removeFromLaw, null, [1, 2]],
])('%s shows in every list at once, and an older read cannot undo it', async (_, start, folderId, expectedCounts) => {
  const { result } = await mountHook(useRecentStudySets);
  await perform(result.current.refetch);
  await start();
  await answer('studySets.list', page('AB', IN_LAW));

  expect(foldersOf('A')).toEqual([folderId, folderId, folderId]);
  expect([foldersOf('B'), counts()]).toEqual([['law', 'law', 'law'], expectedCounts]);
});

test('of two removals side by side, only the refused one is taken back', async () => {
  await removeFromLaw();
  await change(useRemoveStudySetFromFolder, { studySetId: 'B', currentFolderId: 'law' })();
  await refuse(MOVE);
  await answer(MOVE);
  expect([foldersOf('A'), foldersOf('B'), counts()]).toEqual([
    ['law', 'law', 'law'],
    [null, null, null],
    [1, 2],
  ]);
});

test('a list that awaits a re-read still does after a refused move', async () => {
  await cache.invalidateQueries({ queryKey: LAW });
  await moveToArt();
  await refuse(MOVE);
  expect(staleFamilies()).toEqual(['folderStudySets']);
});
