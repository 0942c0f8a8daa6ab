import { checkForEnd, NOTHING_REQUESTED } from '@/features/library/collection/gridPaging';
import { placeholderCardCount } from '@/features/library/collection/SkeletonStudySetList';

test('the grid asks once for each content height, and again after leaving its end', () => {
  const steps = [
    { offset: 0, contentHeight: 0, asks: false },
    { offset: 1399, contentHeight: 3000, asks: false },
    { offset: 1400, contentHeight: 3000, asks: true },
    { offset: 2200, contentHeight: 3000, asks: false },
    { offset: 2200, contentHeight: 3500, isLoading: true, asks: false },
    { offset: 2200, contentHeight: 3500, asks: true },
    { offset: 0, contentHeight: 3500, asks: false },
    { offset: 2200, contentHeight: 3500, asks: true },
  ];
  let requestedHeight = NOTHING_REQUESTED;
  const asked = steps.map(({ offset, contentHeight, isLoading }) => {
    const outcome = checkForEnd({ offset, contentHeight, visibleHeight: 800 }, requestedHeight, !isLoading);
    requestedHeight = outcome.requestedHeight;
    return outcome.asks;
  });
  expect(asked).toEqual(steps.map(({ asks }) => asks));
});

test.each([
  [390, 664, 2],
  [390, 665, 3],
  [600, 664, 4],
  [1200, 800, 6],
])('a window of %i by %i is filled by %i placeholder cards', (width, height, count) => {
  expect(placeholderCardCount({ width, height })).toBe(count);
});
