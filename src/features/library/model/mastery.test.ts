import { completesMastery } from '@/features/library/model/mastery';

test.each([
  ['familiar', ['mastered', 'mastered'], true],
  ['familiar', ['mastered', 'familiar'], false],
  ['mastered', ['mastered', 'mastered'], false],
  ['familiar', [], false],
])('an answer to a %s item that leaves %j completes the mastery: %p', (before, statuses, expected) => {
  const items = statuses.map((status) => ({ status }));
  expect(completesMastery(before, items)).toBe(expected);
});
