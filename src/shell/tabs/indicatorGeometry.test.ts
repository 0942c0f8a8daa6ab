import { indicatorGeometry } from '@/shell/tabs/indicatorGeometry';
import { computePillMetrics, withRoomFor } from '@/ui/layout/pillMetrics';

const TABS = [0, 1, 2];

test.each([
  { width: 360, inset: 0, pillWidth: 222, pillHeight: 55, pillBottom: 8, tabLabelFontSize: 10 },
  { width: 390, inset: 34, pillWidth: 224, pillHeight: 56, pillBottom: 32, bottomControlsInset: 100 },
  { width: 599, inset: 0, pillWidth: 252, pillBottom: 8, floatingButtonBottom: 108.5, createButtonBottom: 102 },
  { width: 600, inset: 0, pillWidth: 252, pillBottom: 20, bottomControlsInset: 95 },
  { width: 1024, inset: 24, pillWidth: 297, pillHeight: 74, pillBottom: 24 },
])('the pill at a width of $width', ({ width, inset, ...expected }) => {
  expect(computePillMetrics(width, inset)).toMatchObject(expected);
});

test('the indicator rests inside the pill, and the outer tabs move inwards to meet it', () => {
  const geometry = indicatorGeometry(computePillMetrics(440, 0), 3);
  expect(TABS.map(geometry.positionOf)).toEqual([4, 84, 164]);
  expect(TABS.map(geometry.contentOffsetOf)).toEqual([4, 0, -4]);
  expect(TABS.map(indicatorGeometry(computePillMetrics(390, 34), 3).positionOf)).toEqual([4, 74.5, 145]);
});

test('a drag ends on the nearest tab, halfway on the later one', () => {
  const { nearestTab } = indicatorGeometry(computePillMetrics(440, 0), 3);
  expect([-90, 43.9, 44, 124, 900].map(nearestTab)).toEqual([0, 0, 1, 2, 2]);
});

test.each([
  ['short words leave the pill as it is', ['Study Sets', 'Solve', 'Lab'], 360, 222],
  ['a long word widens it', ['Учебные наборы', 'Решить', 'Лаборатория'], 360, 264],
  ['up to the edges of the window', ['Csomagok', 'Feladatmegoldás', 'Labor'], 320, 294],
])('%s', (_, labels, width, pillWidth) => {
  expect(withRoomFor(labels, computePillMetrics(width, 0), width).pillWidth).toBe(pillWidth);
});
