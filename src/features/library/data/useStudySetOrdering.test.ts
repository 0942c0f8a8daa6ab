import {
  answer,
  cache,
  lettersOf,
  mountHook,
  page,
  perform,
  refuse,
  sent,
} from '@/features/library/data/testing/renderLibraryHook';
import { studySetScopeKey } from '@/features/library/data/queryKeys';
import { useStudySetLibrary } from '@/features/library/data/useStudySetLibrary';
import { useStudySetOrdering } from '@/features/library/data/useStudySetOrdering';

const [LIST, SAVE] = ['studySets.list', 'studySets.reorder'] as const;

let log: jest.SpyInstance;
beforeEach(() => {
  log = jest.spyOn(console, 'error').mockImplementation();
});

/** The list and its ordering, tied together as the collection ties them. */
async function openGrid(letters: string, folderId = 'all') {
  const confirmedOrders: string[] = [];
  const view = await mountHook(() => {
    const library = useStudySetLibrary(folderId);
    const onSaveError = (ids: string[]) => confirmedOrders.push(ids.join(''));
    return { ...library, ...useStudySetOrdering({ folderId, onChange: library.saveOrder, onSaveError }) };
  });
  await (folderId === 'all' ? answer('users.getProfile') : answer('folders.list', { folders: [] }));
  await answer(folderId === 'all' ? LIST : 'folders.listStudySets', page(letters));

  const { result } = view;
  const shown = () => lettersOf(result.current.studySets);
  async function drop(moving: string, onto: string) {
    await perform(result.current.beginDrag);
    await perform(() =>
      result.current.reorder(result.current.studySets, shown().indexOf(moving), shown().indexOf(onto)),
    );
  }
  return { ...view, confirmedOrders, shown, drop };
}

test('drops show at once and are saved one after another, with nothing read again', async () => {
  const { result, shown, drop, showToast, confirmedOrders } = await openGrid('ABCDEF');
  await drop('C', 'F');
  await drop('E', 'B');
  expect([shown(), sent(SAVE).length]).toEqual(['AEBDFC', 1]);

  await answer(SAVE);
  expect(result.current).toMatchObject({ isDragging: false, isSaving: true });
  await answer(SAVE);
  expect(sent(SAVE)).toEqual([
    { id: 'C', targetId: 'F', position: 'after', folderId: null },
    { id: 'E', targetId: 'B', position: 'before', folderId: null },
  ]);
  expect([result.current.isSaving, sent(LIST).length, confirmedOrders]).toEqual([false, 1, []]);
  expect(showToast).not.toHaveBeenCalled();
});

test.each(['A', 'outside the list'])('a drop of A onto %s only ends the drag', async (place) => {
  const { result, shown, drop } = await openGrid('ABC');
  await drop('A', place);
  expect([shown(), sent(SAVE)]).toEqual(['ABC', []]);
  expect(result.current).toMatchObject({ isDragging: false, isSaving: false });
});

test('a read that was under way at the drop does not bring the old order back', async () => {
  const { shown, drop } = await openGrid('ABC');
  await perform(() => cache.invalidateQueries({ queryKey: studySetScopeKey('all') }));
  await drop('A', 'C');
  expect(shown()).toBe('BCA');

  await answer(LIST, page('ABC'));
  await answer(SAVE);
  expect(shown()).toBe('BCA');
});

test('failures are told once, after the last save, with the order that the service holds', async () => {
  const { result, drop, showToast, confirmedOrders } = await openGrid('ABCD+');
  await drop('A', 'B');
  await perform(result.current.loadMore);
  await answer(LIST, page('EF'));
  await drop('F', 'C');
  await drop('D', 'E');

  await refuse(SAVE);
  await answer(SAVE);
  expect([confirmedOrders, showToast.mock.calls]).toEqual([[], []]);
  await refuse(SAVE);
  expect([confirmedOrders, result.current.isSaving, sent(LIST).length]).toEqual([['ABFCDE'], false, 3]);
  expect(showToast.mock.calls).toEqual([
    [{ type: 'error', title: 'Could not save study set order. Please try again.' }],
  ]);
  expect(log).toHaveBeenCalledWith('ERROR - saving study set order:', expect.any(Error));
});

test('after a failure the next drop starts afresh, from the list as it was read again', async () => {
  const { drop, confirmedOrders } = await openGrid('ABC');
  await drop('A', 'B');
  await refuse(SAVE);
  await answer(LIST, page('XCBA'));

  await drop('X', 'C');
  await answer(SAVE);
  await drop('A', 'B');
  await refuse(SAVE);
  expect(confirmedOrders).toEqual(['ABC', 'CXBA']);
});

test("a folder's saves outlive its screen, where a failure only marks its lists stale", async () => {
  cache.setQueryData(studySetScopeKey('art'), page('X'));
  const { drop, unmount, showToast, confirmedOrders } = await openGrid('ABC', 'law');
  await drop('A', 'B');
  await drop('C', 'B');
  unmount();

  await refuse(SAVE);
  await answer(SAVE);
  expect(sent(SAVE)).toMatchObject([{ folderId: 'law' }, { folderId: 'law' }]);
  expect([confirmedOrders, showToast.mock.calls]).toEqual([[], []]);
  const stale = cache.getQueryCache().findAll({ predicate: (query) => query.state.isInvalidated });
  expect(stale.map(({ queryKey }) => queryKey.slice(0, 2))).toEqual([['folderStudySets', 'law']]);
});
