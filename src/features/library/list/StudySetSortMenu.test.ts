import type { StudySetSort } from '@/contract/models/studySet';
import { translate } from '@/core/localisation/translate';
import { sortMenuItems } from '@/features/library/list/StudySetSortMenu';

function menuOf(value: StudySetSort) {
  const onChange = jest.fn<void, [StudySetSort]>();
  const items = sortMenuItems({ value, onChange }, translate);
  return {
    rows: items.map((item) => `${item.separatorBefore ? '| ' : ''}${item.key}${item.selected ? ' ✓' : ''}`).join(', '),
    choose: (key: string) => {
      items.find((item) => item.key === key)?.onPress();
      return onChange.mock.lastCall?.[0];
    },
  };
}

test('a sort key and a direction are ticked and chosen apart', () => {
  const { rows, choose } = menuOf({ sortBy: 'createdAt', sortDirection: 'desc' });
  expect(rows).toBe('lastViewed, custom, lastModified, createdAt ✓, | desc ✓, asc');
  expect(choose('asc')).toEqual({ sortBy: 'createdAt', sortDirection: 'asc' });
});

test('the custom order hides the direction, and keeps it for the next sort key', () => {
  const { rows, choose } = menuOf({ sortBy: 'custom', sortDirection: 'asc' });
  expect(rows).toBe('lastViewed, custom ✓, lastModified, createdAt');
  expect(choose('lastViewed')).toEqual({ sortBy: 'lastViewed', sortDirection: 'asc' });
});
