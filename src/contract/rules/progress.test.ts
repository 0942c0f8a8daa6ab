import {
  countByStatus,
  getNextStatus,
  masteryLevel,
  nextStep,
  percentageOf,
  percentagesSummingToHundred,
  progressTotal,
  stageShares,
} from './progress.ts';

const progress = (unfamiliar: number, learning: number, familiar: number, mastered: number) => ({
  unfamiliar,
  learning,
  familiar,
  mastered,
});

test.each([
  [progress(0, 0, 0, 0), 'beginner', { focus: 'familiar', count: 0 }],
  [progress(3, 1, 0, 1), 'beginner', { focus: 'unfamiliar', count: 3 }],
  [progress(0, 2, 1, 1), 'intermediate', { focus: 'learning', count: 2 }],
  [progress(0, 0, 101, 99), 'advanced', { focus: 'familiar', count: 101 }],
  [progress(51, 0, 0, 149), 'expert', { focus: 'unfamiliar', count: 51 }],
  [progress(0, 0, 1, 199), 'expert', { focus: 'familiar', count: 1 }],
  [progress(0, 0, 0, 4), 'master', { focus: 'levelUp' }],
])('%j is %s', (counts, level, step) => {
  expect([masteryLevel(counts), nextStep(counts)]).toEqual([level, step]);
});

test.each([
  [[], []],
  [
    [0, 0],
    [0, 0],
  ],
  [
    [1, 0, 0],
    [100, 0, 0],
  ],
  [
    [1, 2, 3],
    [17, 33, 50],
  ],
  [
    [0, 1, 1, 1],
    [0, 34, 33, 33],
  ],
  [
    [1, 1, 4],
    [17, 17, 66],
  ],
  [
    [1, 1, 1, 1, 1, 1, 1],
    [15, 15, 14, 14, 14, 14, 14],
  ],
])('%j in whole percentages is %j', (counts, percentages) => {
  expect(percentagesSummingToHundred(counts)).toEqual(percentages);
});

test('missing counts are 0, and an unknown status is unfamiliar', () => {
  expect([progressTotal(), progressTotal({ learning: 2 })]).toEqual([0, 2]);
  expect(countByStatus([{ status: 'mastered' }, { status: 'new' }, {}])).toEqual(progress(2, 0, 0, 1));
});

test('percentages round half up, shares are not rounded, and nothing is divided by 0', () => {
  const shares = (counts: ReturnType<typeof progress>) => stageShares(counts).map((share) => share.sharePercent);
  expect([percentageOf(1, 8), percentageOf(3, 0)]).toEqual([13, 0]);
  expect(shares(progress(1, 0, 3, 4))).toEqual([12.5, 0, 37.5, 50]);
  expect(shares(progress(0, 0, 0, 0))).toEqual([0, 0, 0, 0]);
});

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
