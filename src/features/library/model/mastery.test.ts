import { completesMastery, getNextStatus } from '@/features/library/model/mastery';

test.each([
  ['mastered', true, 'mastered'],
  ['learning', true, 'familiar'],
  ['familiar', false, 'learning'],
  ['unfamiliar', false, 'unfamiliar'],
  ['off the ladder', true, 'learning'],
  [undefined, false, 'unfamiliar'],
])('%p, answered correctly %p, becomes %p', (status, isCorrect, expected) => {
  expect(getNextStatus(status, isCorrect)).toBe(expected);
});

test.each([
  ['familiar', ['mastered', 'mastered'], true],
  ['familiar', ['mastered', 'familiar'], false],
  ['mastered', ['mastered', 'mastered'], false],
  ['familiar', [], false],
])('an answer to a %s item that leaves %j completes the mastery: %p', (before, statuses, expected) => {
  const items = statuses.map((status) => ({ status }));
  expect(completesMastery(before, items)).toBe(expected);
});
