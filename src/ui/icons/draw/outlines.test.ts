import { lineArrow } from './arrows.ts';
import { roundedLine, roundedPolygon } from './outlines.ts';

test.each([
  ['a right turn', roundedLine(2, 0, 0, 10, 0, 10, 10), 'M0 0L8 0A2 2 0 0 1 10 2L10 10'],
  ['a left turn', roundedLine(2, 0, 10, 10, 10, 10, 0), 'M0 10L8 10A2 2 0 0 0 10 8L10 0'],
  ['a right turn out of a way down', roundedLine(2, 10, 0, 10, 10, 0, 10), 'M10 0L10 8A2 2 0 0 1 8 10L0 10'],
  [
    'every corner of a closed outline',
    roundedPolygon(1, 0, 0, 4, 0, 0, 3),
    'M0 1.5L0 1A1 1 0 0 1 1 0L1 0A1 1 0 0 1 1.6 1.8L1.6 1.8A1 1 0 0 1 0 1L0 1.5Z',
  ],
])('an arc of the radius rounds %s', (_, drawn, expected) => {
  expect(drawn).toBe(expected);
});

test("an arrow's head points along its shaft", () => {
  expect(lineArrow(19, 12, 5, 12, 6)).toBe('M19 12L5 12M11 18L5 12L11 6');
});
