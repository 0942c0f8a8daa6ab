import { renderHook } from '@testing-library/react';
import type { StudySet } from '@/contract/models/studySet';
import { daysSince, msSince } from '@/features/library/model/elapsed';
import { studyEventPayload } from '@/features/library/model/studyEvents';
import {
  useGenerationViewedEvent,
  useStudySetReadyEvents,
  useStudySetReturnedEvent,
  useTrackOnce,
} from '@/features/library/model/useStudySetEvents';

const mockEvents: object[] = [];
jest.mock('@/core/analytics/client', () => ({
  analyticsClient: { capture: (name: string, payload: object) => mockEvents.push({ name, ...payload }) },
}));

const NOW = Date.parse('2026-03-01T12:00:00Z');
const HOUR_MS = 3_600_000;
const hoursAgo = (hours: number) => new Date(NOW - hours * HOUR_MS).toISOString();

beforeEach(() => {
  mockEvents.length = 0;
  jest.spyOn(Date, 'now').mockReturnValue(NOW);
});

/** Draws the hook once for each version of the set. */
function drawWith(useEvents: (set: StudySet) => void, ...versions: Partial<StudySet>[]) {
  const times = { createdAt: hoursAgo(1), lastModified: hoursAgo(1) };
  const [first, ...later] = versions.map((fields): StudySet => ({
    _id: 'A',
    name: 'A',
    folderId: null,
    generationStatus: 'generating',
    ...times,
    ...fields,
  }));
  const { rerender } = renderHook(useEvents, { initialProps: first });
  for (const set of later) rerender(set);
  return mockEvents;
}

test('elapsed time is never negative, and null for what is no time', () => {
  expect([hoursAgo(-1), 'soon', '', undefined].map((time) => msSince(time))).toEqual([0, null, null, null]);
  expect([daysSince(hoursAgo(47)), daysSince('')]).toEqual([1, null]);
});

test("a payload has the set first, then only the allowed properties in the sender's order", () => {
  const payload = studyEventPayload('flashcard_flipped', null, { item_index: 0, topic: 'Private', side: null });
  expect(JSON.stringify(payload)).toBe('{"study_set_id":null,"item_index":0,"side":null}');
});

test.each([
  [['A', null, 'A'], ['A']],
  [
    ['A', 'B', 'A'],
    ['A', 'B', 'A'],
  ],
  [['', null], []],
])('with the keys %j the latest action runs for %j', ([initialProps, ...later], expected) => {
  const runs: unknown[] = [];
  const { rerender } = renderHook((key) => useTrackOnce(key, () => runs.push(key)), { initialProps });
  for (const key of later) rerender(key);
  expect(runs).toEqual(expected);
});

test.each<[Partial<StudySet>, string, number | null]>([
  [{ generationStatus: 'extracting', generationStartedAt: hoursAgo(2) }, 'extracting', 2 * HOUR_MS],
  [{ generationStartedAt: hoursAgo(2), lastComponentGenerationStartedAt: hoursAgo(1) }, 'generating', HOUR_MS],
  [{ studyMethods: { quiz: true } }, 'partial', null],
])('viewing %j is reported once, as %s', (set, state, elapsed_ms) => {
  expect(drawWith((set) => useGenerationViewedEvent(set, 'card', 'library'), set, {})).toEqual([
    { name: 'study_set_generation_viewed', study_set_id: 'A', state, surface: 'library', elapsed_ms },
  ]);
});

describe('a method that becomes ready', () => {
  const useReady = (set: StudySet) => useStudySetReadyEvents(set, 'content');
  const completed = (...methods: string[]) => ({
    componentStatus: Object.fromEntries(methods.map((method) => [method, 'completed'])),
  });

  test('is reported once, and only the very first as the first', () => {
    const both = completed('quiz', 'notes');
    const event = {
      name: 'study_set_ready',
      study_set_id: 'A',
      ms_since_created: HOUR_MS,
      surface_when_ready: 'content',
    };
    expect(drawWith(useReady, {}, both, both, completed('quiz', 'notes', 'podcast'))).toEqual([
      { ...event, method: 'quiz', first: true },
      { ...event, method: 'notes', first: false },
      { ...event, method: 'podcast', first: false },
    ]);
  });

  test('is not reported at the first sight of its set', () => {
    expect(drawWith(useReady, completed('quiz'), { _id: 'B', ...completed('notes') })).toEqual([]);
  });
});

test.each([
  [30.5, 2, [{ name: 'study_set_returned', study_set_id: 'A', hours_since_last_view: 30, learning_count: 4 }]],
  [11.99, 2, []],
  [30.5, 0, []],
])('a return after %p hours with %p items in each middle stage sends %j', (hours, count, expected) => {
  const set = {
    lastViewed: hoursAgo(hours),
    progress: { unfamiliar: 5, learning: count, familiar: count, mastered: 5 },
  };
  expect(drawWith(useStudySetReturnedEvent, set, set)).toEqual(expected);
});
