import { comparablePaperText, letterFor, pastedHeadingLevel, previousGradedDraft, projectedScore } from './rules.ts';

test.each([
  ['The Causes of War', 0, 1],
  ['The Causes of War', 1, null],
  ['It began in spring.', 0, null],
  ['word '.repeat(16), 0, 1],
  ['word '.repeat(17), 0, null],
  [' Works Cited : ', 9, 2],
  ['Sources of doubt', 9, null],
])('"%s" as line %d has heading level %p', (line, index, level) => {
  expect(pastedHeadingLevel(line, index)).toBe(level);
});

test('spacing and empty paragraphs do not count when papers are compared', () => {
  const paragraphs = [
    { text: ' A\n title ', isHeading: true },
    { text: ' ', isHeading: true },
    { text: 'One  two', isHeading: false },
  ];
  expect(comparablePaperText(paragraphs)).toBe('# A title\nOne two');
});

test('the previous graded draft is the latest complete one before the given draft', () => {
  const drafts = [
    { number: 1, status: 'complete' },
    { number: 2, status: 'failed' },
    { number: 3, status: 'complete' },
  ] as const;
  expect([1, 3, 4].map((number) => previousGradedDraft(drafts, number)?.number)).toEqual([undefined, 1, 3]);
});

test.each([
  [{ score: 70 }, 78],
  [{ score: 95 }, 100],
  [undefined, null],
])('a grade of %j is projected to %p', (grade, score) => {
  const suggestions = [
    { status: 'accepted', points: 5 },
    { status: 'done', points: 3 },
    { status: 'dismissed', points: 9 },
  ] as const;
  expect(projectedScore({ grade, suggestions })).toBe(score);
});

test('a score gets the letter of the highest band that it reaches', () => {
  expect([93, 92.9, 60, 59, -1].map(letterFor)).toEqual(['A', 'A-', 'D', 'F', 'F']);
});
