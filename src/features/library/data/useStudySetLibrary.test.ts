import {
  answer,
  cache,
  failRead,
  lettersOf,
  mountHook,
  page,
  paged,
  perform,
  sent,
  wait,
} from '@/features/library/data/testing/renderLibraryHook';
import { studySetListKey } from '@/features/library/data/queryKeys';
import { useStudySetLibrary } from '@/features/library/data/useStudySetLibrary';
import { TimeoutError } from '@/service/errors';
import { PREFERENCES_KEY } from '@/service/queries/profile';
import { waitingCall } from '@/service/testing/fakeService';

const LIST = 'studySets.list';
const BY_VIEW = { sortBy: 'lastViewed', sortDirection: 'desc' } as const;
const OLDEST_FIRST = { sortBy: 'createdAt', sortDirection: 'asc' } as const;

const anchorsSent = () => sent(LIST).map((input) => (input as { after?: string }).after ?? 'top');

/** The whole library, scrolled through these pages. */
async function openLibrary(first: string, ...further: string[]) {
  const view = await mountHook(useStudySetLibrary, 'all');
  await answer('users.getProfile');
  await answer(LIST, page(first));
  for (const letters of further) {
    await perform(view.result.current.loadMore);
    await answer(LIST, page(letters));
  }
  return { ...view, shown: () => lettersOf(view.result.current.studySets) };
}

describe('the first load', () => {
  test('waits for the stored sort, and reads once', async () => {
    const { result } = await mountHook(useStudySetLibrary, 'all');
    expect([result.current.isInitialLoading, sent(LIST)]).toEqual([true, []]);

    await answer('users.getProfile', { studySetSort: OLDEST_FIRST });
    expect(result.current.isInitialLoading).toBe(true);
    await answer(LIST, page(''));
    expect(result.current).toMatchObject({ isInitialLoading: false, hasFailed: false, sort: OLDEST_FIRST });
    expect(sent(LIST)).toEqual([OLDEST_FIRST]);
  });

  test('can fail, even with a 404, and be tried again', async () => {
    const { result } = await mountHook(useStudySetLibrary, 'all');
    await failRead('users.getProfile');
    await failRead(LIST, 404);
    expect(result.current).toMatchObject({ isInitialLoading: false, hasFailed: true });
    expect(sent(LIST)).toEqual([BY_VIEW, BY_VIEW]);

    await perform(result.current.refresh);
    await answer(LIST, page('A'));
    expect(result.current).toMatchObject({ hasFailed: false, studySets: page('A').studySets });
  });

  test('has failed at once where nobody answers for the sort, and is tried again with it', async () => {
    const { result } = await mountHook(useStudySetLibrary, 'all');
    await perform(() => waitingCall('users.getProfile').fail(new TimeoutError()));
    expect([result.current.isInitialLoading, result.current.hasFailed, sent(LIST)]).toEqual([false, true, []]);

    await perform(result.current.refresh);
    expect([result.current.isInitialLoading, result.current.hasFailed]).toEqual([true, false]);
    await answer('users.getProfile');
    await answer(LIST, page('A'));
    expect(result.current).toMatchObject({ hasFailed: false, studySets: page('A').studySets });
  });
});

test('the cards stay while a profile that could not be read is asked for again', async () => {
  const { result } = await mountHook(useStudySetLibrary, 'all');
  await failRead('users.getProfile');
  await answer(LIST, page('A'));
  await perform(() => cache.refetchQueries({ queryKey: PREFERENCES_KEY }));
  expect([sent('users.getProfile').length, result.current.isInitialLoading]).toEqual([3, false]);
});

test('each scope has its own list and sort, and shows them at once on a return', async () => {
  const { result, rerender, shown } = await openLibrary('ABC');
  await perform(() => rerender('law'));
  expect([shown(), result.current.isInitialLoading]).toEqual(['', true]);
  await answer('folders.list', { folders: [{ _id: 'law', studySetSort: OLDEST_FIRST }] });
  await answer('folders.listStudySets', page('B'));
  expect([shown(), sent('folders.listStudySets')]).toEqual(['B', [{ id: 'law', ...OLDEST_FIRST }]]);

  await perform(() => rerender('all'));
  expect([shown(), result.current.sort, anchorsSent()]).toEqual(['ABC', BY_VIEW, ['top']]);
});

test('a redraw hands out the same list, so that cards and their working copies stay as they are', async () => {
  const { result, rerender } = await openLibrary('AB+');
  const { studySets } = result.current;
  await perform(() => rerender('all'));
  await perform(result.current.loadMore);
  expect(result.current.studySets).toBe(studySets);
});

describe('paging', () => {
  test('reads each page once, and stops at the end', async () => {
    const { result, shown } = await openLibrary('ABC+');
    await perform(() => [result.current.loadMore(), result.current.loadMore()]);
    expect(result.current.isLoadingMore).toBe(true);
    await answer(LIST, page('CD+'));
    expect(anchorsSent()).toEqual(['top', 'C']);

    await perform(result.current.loadMore);
    await answer(LIST, page('E'));
    await perform(result.current.loadMore);
    expect([shown(), anchorsSent(), result.current.isLoadingMore]).toEqual(['ABCDE', ['top', 'C', 'D'], false]);
  });

  test.each([
    ['the anchor is gone', () => failRead(LIST, 404)],
    ['a page brings nothing new', () => answer(LIST, page('BC+'))],
    ['a page is empty', () => answer(LIST, page(''))],
  ])('starts over without an error whenever %s', async (_, meetDeadEnd) => {
    const { result, shown } = await openLibrary('AB+', 'CD+');
    await perform(result.current.loadMore);
    await meetDeadEnd();
    expect([shown(), result.current.hasFailed, anchorsSent().at(-1)]).toEqual(['AB', false, 'top']);
    await answer(LIST, page('BC+'));

    await perform(result.current.loadMore);
    await meetDeadEnd();
    await answer(LIST, page('XY'));
    expect(shown()).toBe('XY');
  });

  test('keeps what is loaded through any other failure, and can go on', async () => {
    const { result, shown } = await openLibrary('AB+', 'CD+');
    await perform(result.current.loadMore);
    await failRead(LIST);
    expect([shown(), result.current.hasFailed]).toEqual(['ABCD', false]);

    await perform(result.current.loadMore);
    await answer(LIST, page('E'));
    expect(shown()).toBe('ABCDE');
  });

  test('lets a re-read finish, and then goes on from its end', async () => {
    const { result, shown, setFocused } = await openLibrary('AB+');
    await setFocused(false);
    await setFocused(true);
    await perform(result.current.loadMore);
    await answer(LIST, page('XA+'));
    await answer(LIST, page('BC'));
    expect([shown(), anchorsSent()]).toEqual(['XABC', ['top', 'top', 'A']]);
  });
});

test('a return to a long list reads its top and what is in view, and the rest once that is', async () => {
  const { result, setFocused, shown } = await openLibrary('ABC+', 'DEF+', 'GHI+', 'JKL+', 'MNO+', 'PQR');
  await perform(() => result.current.lookAt(7));
  await setFocused(false);
  await setFocused(true);
  await answer(LIST, page('KAB+'));
  expect(shown()).toBe('KABCDEFGHIJLMNOPQR');
  await answer(LIST, page('FHI+'));
  await answer(LIST, page('QR'));
  expect([shown(), anchorsSent().slice(6)]).toEqual(['KABCDEFHIJLMNOPQR', ['top', 'E', 'P']]);

  await perform(() => result.current.lookAt(8));
  expect(anchorsSent()).toHaveLength(9);
  await perform(() => result.current.lookAt(4));
  await answer(LIST, page('CDE+'));
  await answer(LIST, page('NOP+'));
  expect(anchorsSent().slice(9)).toEqual(['B', 'M']);
});

test('a return to the screen reads every loaded page again', async () => {
  const { shown, setFocused } = await openLibrary('AB+', 'CD+');
  await setFocused(false);
  await setFocused(true);
  await answer(LIST, page('DA+'));
  await answer(LIST, page('BC+'));
  expect([shown(), anchorsSent()]).toEqual(['DABC', ['top', 'B', 'top', 'A']]);
});

describe('a refresh', () => {
  test('goes back to a fresh first page of this sort alone, and shows a second longer', async () => {
    const otherSort = studySetListKey('all', OLDEST_FIRST);
    const otherList = cache.setQueryData(otherSort, paged(page('ED+'), page('CB+')));
    const { result, shown } = await openLibrary('AB+', 'CD+', 'E');

    await perform(result.current.refresh, 5000);
    await answer(LIST, page('XA+'));
    await wait(999);
    expect([shown(), result.current.isRefreshing]).toEqual(['XA', true]);
    await wait(1);
    expect(result.current.isRefreshing).toBe(false);
    expect(cache.getQueryData(otherSort)).toBe(otherList);
  });

  test('ends although its read fails and the user has left the screen', async () => {
    const { result, shown, setFocused } = await openLibrary('AB');
    await perform(result.current.refresh);
    await setFocused(false);
    await failRead(LIST);
    await wait(1000);
    expect([shown(), result.current.isRefreshing]).toEqual(['AB', false]);
  });
});

test('a sort is saved only when it is new; during a drag neither it nor a refresh happens', async () => {
  const { result } = await openLibrary('AB');
  await perform(() => result.current.changeSort({ ...BY_VIEW }));
  await perform(() => result.current.setIsOrdering(true));
  await perform(() => [result.current.changeSort(OLDEST_FIRST), result.current.refresh()]);
  expect([sent('users.update'), sent(LIST), result.current.isRefreshing]).toEqual([[], [BY_VIEW], false]);

  await perform(() => result.current.setIsOrdering(false));
  await perform(() => result.current.changeSort(OLDEST_FIRST));
  expect([sent('users.update'), sent(LIST)]).toEqual([[{ studySetSort: OLDEST_FIRST }], [BY_VIEW, OLDEST_FIRST]]);
});
