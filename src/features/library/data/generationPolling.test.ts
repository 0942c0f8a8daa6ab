import {
  answer,
  cache,
  mountHook,
  refuse,
  sent,
  studySet,
  wait,
} from '@/features/library/data/testing/renderLibraryHook';
import type { StudySet } from '@/contract/models/studySet';
import { studySetKey } from '@/features/library/data/queryKeys';
import { useStudySetLibrary } from '@/features/library/data/useStudySetLibrary';

const GET = 'studySets.get';

const extracting = (id: string) => studySet(id, { generationStatus: 'extracting' });
const reads = () =>
  sent(GET)
    .map((input) => (input as { id: string }).id)
    .join('');

async function openLibrary(...studySets: StudySet[]) {
  const view = await mountHook(useStudySetLibrary, 'all');
  await answer('users.getProfile');
  await answer('studySets.list', { studySets, hasMore: false });
  return view;
}

test('finished sets cost nothing', async () => {
  await openLibrary(studySet('A'), studySet('B', { generationStatus: 'failed' }));
  await wait(10_000);
  expect(reads()).toBe('');
});

test('a set is read every two seconds and updated in place until it has finished', async () => {
  const { result } = await openLibrary(studySet('A'), { ...extracting('B'), fileType: 'pdf' });
  const halfway = studySet('B', { studyMethods: { quiz: true }, componentStatus: { quiz: 'generating' } });
  await answer(GET, halfway);
  expect(result.current.studySets).toEqual([studySet('A'), { ...halfway, fileType: 'pdf' }]);
  await wait(1999);
  expect(reads()).toBe('B');

  await wait(1);
  await answer(GET, { ...halfway, componentStatus: { quiz: 'completed' } });
  await wait(10_000);
  expect([reads(), result.current.studySets[1]?.componentStatus]).toEqual(['BB', { quiz: 'completed' }]);
  expect(cache.getQueryState(studySetKey('B'))?.isInvalidated).toBe(true);
});

test('when one set finishes, the others are read at once and then on a new rhythm', async () => {
  await openLibrary(extracting('A'), extracting('B'));
  await answer(GET, extracting('A'));
  await wait(500);
  await answer(GET, studySet('B'));
  expect(reads()).toBe('ABA');

  await answer(GET, extracting('A'));
  await wait(1999);
  expect(reads()).toBe('ABA');
  await wait(1);
  expect(reads()).toBe('ABAA');
});

test('a slow read is not doubled, and a failed one is tried again two seconds later', async () => {
  await openLibrary(extracting('A'));
  await wait(4500);
  await refuse(GET);
  await wait(1999);
  expect(reads()).toBe('A');
  await wait(1);
  expect(reads()).toBe('AA');
});

test('a set that was deleted elsewhere stays listed, and is read no more', async () => {
  const { result } = await openLibrary(extracting('A'));
  await refuse(GET, 404);
  await wait(10_000);
  expect([reads(), result.current.studySets]).toEqual(['A', [extracting('A')]]);
});

test('behind another screen nothing is read or changed; a return reads at once', async () => {
  const { result, setFocused } = await openLibrary(extracting('A'));
  await setFocused(false);
  await answer(GET, studySet('A'));
  await wait(10_000);
  expect([reads(), result.current.studySets]).toEqual(['A', [extracting('A')]]);

  await setFocused(true);
  expect(reads()).toBe('AA');
});
