import { cache, lettersOf, page, paged, studySet } from '@/features/library/data/testing/renderLibraryHook';
import type { StudySet, StudySetListPage } from '@/contract/models/studySet';
import { RECENT_STUDY_SETS_KEY, studySetKey, studySetListKey } from '@/features/library/data/queryKeys';
import { flattenStudySetPages, type PagedStudySets } from '@/features/library/data/studySetPages';
import { updateStudySetViewCache } from '@/features/studyset/view/updateStudySetViewCache';

const VIEW = { _id: 'A', lastViewed: '2026-06-01T00:00:00.000Z' };

test.each([
  ['all', 'lastViewed', 'desc', 'ACB'],
  ['law', 'lastViewed', 'asc', 'CB'],
  ['all', 'custom', 'asc', 'CBA'],
] as const)('a view of A leaves the list of "%s" by %s, %s, as %s', (scope, sortBy, sortDirection, letters) => {
  const key = studySetListKey(scope, { sortBy, sortDirection });
  cache.setQueryData(key, paged(page('CB+'), page('A+')));
  updateStudySetViewCache(cache, VIEW);
  expect(lettersOf(flattenStudySetPages(cache.getQueryData<PagedStudySets>(key)))).toBe(letters);
});

test('the recent list and the set itself learn of it too', () => {
  cache.setQueryData(RECENT_STUDY_SETS_KEY, page('BA'));
  cache.setQueryData(studySetKey('A'), studySet('A'));
  updateStudySetViewCache(cache, VIEW);
  expect(lettersOf(cache.getQueryData<StudySetListPage>(RECENT_STUDY_SETS_KEY)?.studySets ?? [])).toBe('AB');
  expect(cache.getQueryData<StudySet>(studySetKey('A'))?.lastViewed).toBe(VIEW.lastViewed);
});
