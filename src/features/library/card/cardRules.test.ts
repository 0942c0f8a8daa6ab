import { cardMenuPosition } from '@/features/library/card/cardMenuPosition';
import { itemForLaunch, laneForLaunch, launchesInFlight } from '@/features/library/card/launches';

const WINDOW = { width: 400, height: 800 };

test.each([
  ['below the button', { x: 340, y: 100 }, WINDOW, { top: 148, right: 20 }],
  ['below it while it just fits', { x: 340, y: 484 }, WINDOW, { top: 532, right: 20 }],
  ['above it one point lower', { x: 340, y: 485 }, WINDOW, { top: 8, right: 20, standsAt: 481 }],
  ['clear of the top of a low window', { x: 340, y: 100 }, { width: 400, height: 320 }, { top: 8, right: 20 }],
  ['clear of the right edge', { x: 356, y: 100 }, WINDOW, { top: 148, right: 8 }],
  ['clear of the left edge', { x: 10, y: 100 }, WINDOW, { top: 148, right: 212 }],
])('the menu opens %s', (_, corner, area, position) => {
  expect(cardMenuPosition({ ...corner, width: 44, height: 44 }, area)).toEqual(position);
});

test('two tiles fly at most, taking the methods and the sides in turn', () => {
  expect([0, 1, 5].map(launchesInFlight)).toEqual([[0], [0, 1], [4, 5]]);
  const flights = [0, 1, 2, 3].map((launch) => `${itemForLaunch(['a', 'b', 'c'], launch)} ${laneForLaunch(launch).dx}`);
  expect(flights).toEqual(['a -60', 'b 60', 'c -60', 'a 60']);
});
