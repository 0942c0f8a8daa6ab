import { offsetOnRing, restingPlace } from '@/features/onboarding/proof/carouselRing';

test.each([
  [1, [-1, 0, 1, 2, -2]],
  [4, [1, 2, -2, -1, 0]],
  [-6, [1, 2, -2, -1, 0]],
  [0.25, [-0.25, 0.75, 1.75, -2.25, -1.25]],
])('at %d the five cards lie at %j', (position, offsets) => {
  expect([0, 1, 2, 3, 4].map((index) => offsetOnRing(index, position, 5))).toEqual(offsets);
});

test.each([
  ['a nudge springs back', 3.1, 0, 3],
  ['a slow drag turns on', 3.4, 0, 4],
  ['a slow drag turns back', 2.6, 0, 2],
  ['a hard flick turns by one card only', 3.1, 12, 4],
  ['a drag that is flicked back is undone', 3.6, -4, 3],
  ['a long drag turns by several', 5.9, 0, 6],
])('%s', (_, position, cardsPerSecond, place) => {
  expect(restingPlace(3, position, cardsPerSecond)).toBe(place);
});
