import { visibleChatSuggestions } from './chatSuggestions.ts';
import { nestingDepth } from './nestingDepth.ts';
import { schoolYearsFor } from './schoolYears.ts';
import { isFinalStreamEvent, isStreamOpenedEvent } from './streamEvents.ts';
import { resolvePodcastLength } from './studyMethods.ts';
import { parseStudySetSort } from './studySetSort.ts';

test.each([
  ['abc', 0.9, 'abc'],
  ['abcde', 0, 'abc'],
  ['abcde', 0.9, 'eab'],
])('of the suggestions %s a roll of %d shows %s', (all, roll, shown) => {
  expect(visibleChatSuggestions([...all], roll)).toEqual([...shown]);
});

test.each([
  [7, 0],
  [{ a: null }, 0],
  [{ a: {} }, 1],
  [{ a: [{ b: 1 }], c: {} }, 2],
])('%j is nested %d deep', (value, depth) => {
  expect(nestingDepth(value)).toBe(depth);
});

test.each([
  ['high_school', [9, 10, 11, 12]],
  ['graduate', [1, 2, 3, 4, 5, 6]],
  ['professional', []],
  [undefined, []],
] as const)('the school years of %s are %j', (level, years) => {
  expect(schoolYearsFor(level)).toEqual(years);
});

test.each([
  [{ streamId: 's' }, true, false],
  [{ content: 'done' }, false, false],
  [{ done: false }, false, true],
  [{ error: '' }, false, true],
])('%j opens a stream: %p, ends it: %p', (event, opens, ends) => {
  expect([isStreamOpenedEvent(event), isFinalStreamEvent(event)]).toEqual([opens, ends]);
});

test.each([
  [null, 'lastViewed', 'desc'],
  [{ sortBy: 'name', sortDirection: 'ASC' }, 'lastViewed', 'desc'],
  [{ sortDirection: 'asc' }, 'lastViewed', 'asc'],
  [{ sortBy: 'custom' }, 'custom', 'desc'],
])('the stored sort %j reads as %s, %s', (stored, sortBy, sortDirection) => {
  expect(parseStudySetSort(stored)).toEqual({ sortBy, sortDirection });
});

test('an unknown podcast length reads as "auto"', () => {
  expect(['long', 'Long', null].map(resolvePodcastLength)).toEqual(['long', 'auto', 'auto']);
});
