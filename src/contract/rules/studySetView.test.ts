import type { StudySetSort } from '../models/studySet.ts';
import { latestViewedAt, updateStudySetView } from './studySetView.ts';

const day = (number: number) => `2026-03-0${number}T12:00:00Z`;
const sets = () => [
  { _id: 'a', lastViewed: day(3) },
  { _id: 'b', lastViewed: day(2) },
  { _id: 'c' },
  { _id: 'd', lastModified: day(1) },
  { _id: 'e' },
];

test.each([
  ['an older view', 'b', day(1)],
  ['a repeated view', 'b', day(2)],
  ['a view of another set', 'z', day(9)],
  ['an unreadable time', 'c', 'yesterday'],
])('%s gives back the very same list', (_, _id, lastViewed) => {
  const list = sets();
  expect(updateStudySetView(list, { _id, lastViewed })).toBe(list);
});

test.each<[StudySetSort | undefined, boolean, string]>([
  [undefined, true, 'abcde'],
  [{ sortBy: 'custom', sortDirection: 'asc' }, true, 'abcde'],
  [{ sortBy: 'lastViewed', sortDirection: 'desc' }, true, 'badec'],
  [{ sortBy: 'lastViewed', sortDirection: 'asc' }, false, 'cedab'],
  [{ sortBy: 'lastViewed', sortDirection: 'asc' }, true, 'acde'],
])('sorted by %j, with more pages: %p, the order becomes %s', (sort, hasMore, order) => {
  const list = sets();
  const updated = updateStudySetView(list, { _id: 'b', lastViewed: day(9) }, sort, hasMore);
  expect(updated.map(({ _id }) => _id).join('')).toBe(order);
  expect(list).toEqual(sets());
});

test('progress is replaced only by a view that carries one', () => {
  const progress = { unfamiliar: 1, learning: 0, familiar: 0, mastered: 0 };
  const newer = { ...progress, mastered: 5 };
  const view = { _id: 'a', lastViewed: day(9) };
  expect(updateStudySetView([{ _id: 'a', progress }], view)).toEqual([{ ...view, progress }]);
  expect(updateStudySetView([{ _id: 'a', progress }], { ...view, progress: newer })).toEqual([
    { ...view, progress: newer },
  ]);
});

test.each([
  [[undefined], undefined],
  [[day(1), undefined, day(3), day(2)], day(3)],
  [[day(1), '2026-03-01T13:00:00+01:00'], day(1)],
  [['unreadable', day(1)], day(1)],
])('the latest of the views %j is %p', (times, latest) => {
  expect(latestViewedAt(times.map((lastViewed) => ({ lastViewed })))).toBe(latest);
});
