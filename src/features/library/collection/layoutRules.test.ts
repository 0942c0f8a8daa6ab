import type { StudySet } from '@/contract/models/studySet';
import { checkForEnd, NOTHING_REQUESTED } from '@/features/library/collection/gridPaging';
import { gridCells, placeAt } from '@/features/library/collection/gridWindow';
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

describe('the cells of the drag grid', () => {
  const sets = [...'ABCDEFGHIJKL'].map((_id) => ({ _id }) as StudySet);
  const view = { columns: 1, rowHeight: 100, rowsOnScreen: 1 };

  test.each([
    ['at the top', { topRow: 0 }, undefined, 'A B'],
    ['further down', { topRow: 4 }, undefined, '308 D E F'],
    ['in two columns', { topRow: 3, columns: 2 }, undefined, '204 204 E F G H I J'],
    ['below the end of a list that has shrunk', { topRow: 40 }, undefined, '1036 K L'],
    ['with a card dragged in from above', { topRow: 4 }, { id: 'A', index: 4 }, '308 E A F'],
    ['with a lifted card that lags behind', { topRow: 4 }, { id: 'L', index: 1 }, '100 L B C D E'],
  ])('%s', (_, place, hover, expected) => {
    const cells = gridCells(sets, { ...view, ...place }, hover);
    expect(cells.map((cell) => ('boxHeight' in cell ? cell.boxHeight : cell.key)).join(' ')).toBe(expected);
  });

  test.each([
    [100, 100, 0],
    [300, 100, 1],
    [100, 320, 2],
    [-50, -400, 0],
    [900, 2200, 21],
    [300, 99_999, 40],
  ])('among 41 cards in two columns, the point %i, %i has the place %i', (x, y, place) => {
    expect(placeAt({ x, y }, { columns: 2, rowHeight: 200, width: 400, count: 41 })).toBe(place);
  });
});
