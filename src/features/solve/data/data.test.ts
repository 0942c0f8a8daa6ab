/*
 * Checks how solve data is put together and recovered: stream events folded into a snapshot,
 * failures turned into messages, a lost chat reply found in stored history, and the device's
 * record of a reply still owed. Most tests call pure functions with small made-up turns and
 * events. Those for the record go through real storage calls, where the order of the calls
 * matters.
 */
import AsyncStorage from '@react-native-async-storage/async-storage';
import { findPersistedChatReply } from '@/features/solve/data/followUpStream';
import {
  clearPendingSolveChat,
  getPendingSolveChat,
  savePendingSolveChat,
} from '@/features/solve/data/pendingSolveChat';
import { NOTHING_RECEIVED, receive, snapshotOf, type ContentEvent } from '@/features/solve/data/snapshot';
import { toSolveStreamError } from '@/features/solve/data/solveErrors';
import { solveService } from '@/features/solve/data/solveService';
import { QUIZ_TURN, result, step, turns } from '@/features/solve/testing/fakeSolves';
import { ApiError } from '@/service/errors';
import { UploadService } from '@/service/uploads/UploadService';

// followUpStream and solveService both import this module, so it is replaced for the whole file.
jest.mock('@/service/api');

/**
 * Every fold starts from the same NOTHING_RECEIVED object, which works because `receive` copies
 * what it changes and doesn't write to its input.
 */
const after = (...events: ContentEvent[]) => snapshotOf(events.reduce(receive, NOTHING_RECEIVED));

describe('a snapshot', () => {
  it('sorts answers by index, and keeps steps in the order in which their numbers first came', () => {
    // Answer 0 exists only through its steps, yet it comes first because whole-number keys are
    // listed in rising order: 0, 2, 10. The second step 2 replaces the first in its place, so it
    // stays ahead of step 1.
    const { answers } = after(result('ten', 10), result('two', 2), step(2), step(1), step(2, 'Again'));
    expect(answers.map(({ finalAnswer }) => finalAnswer)).toEqual(['', 'two', 'ten']);
    expect(answers[0]?.solvingSteps.map(({ title }) => title)).toEqual(['Again', 'Step 1']);
  });

  it('keeps the last title that said something, drops emptied key terms, and takes an untyped link for a video', () => {
    // An empty list of terms sets `keywords` to undefined, which toEqual treats as absent. The
    // heartbeat takes the default branch and changes nothing.
    expect(
      after(
        { type: 'title', content: 'Sums' },
        { type: 'title', content: '' },
        { type: 'key_terms', terms: [{ term: 'sum', definition: 'a total' }] },
        { type: 'key_terms', terms: [] },
        { type: 'links', links: [{ url: 'u', title: 't' }] },
        { type: 'heartbeat' },
      ),
    ).toEqual({ title: 'Sums', answers: [], links: [{ url: 'u', title: 't', type: 'youtube' }] });
  });
});

it.each([
  ['IMAGE_UNPROCESSABLE', 'IMAGE_UNPROCESSABLE'],
  [new ApiError({ status: 429, code: 'RATE_LIMIT_EXCEEDED', message: 'Slow down' }), 'RATE_LIMIT_EXCEEDED'],
  [{ message: 'Broken' }, 'Broken'],
  ['', 'fallback'],
  [null, 'fallback'],
])('the failure %p reads %p', (failure, message) => {
  // A known code wins over the error's own text, so 'Slow down' isn't shown. Null holds no message
  // and gets the fallback.
  expect(toSolveStreamError(failure, 'fallback').message).toBe(message);
});

it.each([
  ['the last pair', turns('Q1', 'A1', 'Q2', 'A2'), [], 'A2'],
  ['the pair before a quiz', [...turns('Q2', 'A2'), QUIZ_TURN], [], 'A2'],
  ['a new reply to a repeated question', turns('Q2', 'A1', 'Q2', 'A2'), turns('Q2', 'A1'), 'A2'],
  ['not the reply to another question', turns('Q2', 'A2', 'Q3', 'A3'), [], null],
  ['not the pair that stood there before', turns('Q2', 'A2'), turns('Q2', 'A2'), null],
  ['not an empty one', turns('Q2', ''), [], null],
])('the stored reply is %s', (_, history, previousTurns, reply) => {
  // Only the last two turns that aren't quizzes count, and they must be this question and its
  // reply. A reply equal to the one that ended `previousTurns` is taken for the old one, so a
  // repeated question needs a different text to count as answered.
  expect(findPersistedChatReply(history, { message: 'Q2', previousTurns })).toBe(reply);
});

describe('the record of an owed reply', () => {
  const older = { message: 'Q1', previousTurns: [], startedAt: 1 };
  const newer = { message: 'Q2', previousTurns: turns('Q1', 'A1'), startedAt: 2 };

  // The saves and clears aren't awaited, so each read also shows that the calls before it have
  // finished. Clearing with `older` removes nothing, because its fingerprint differs from that of
  // the stored record.
  it('is cleared only by its owner, and in the order of the calls', async () => {
    void savePendingSolveChat('s', newer);
    void clearPendingSolveChat('s', older);
    expect(await getPendingSolveChat('s')).toEqual(newer);
    void clearPendingSolveChat('s', newer);
    expect(await getPendingSolveChat('s')).toBeNull();
  });

  // One value isn't valid JSON, and the other parses but has a string where `startedAt` must be a
  // number.
  it.each(['{', JSON.stringify({ ...older, startedAt: '1' })])('reads as none when it is %s', async (stored) => {
    jest.spyOn(console, 'error').mockImplementation(() => {});
    // Written straight to AsyncStorage to get past the typed wrapper; the key must match the one
    // that pendingSolveChat builds for solve 's'.
    await AsyncStorage.setItem('pending-solve-chat:s', stored);
    expect(await getPendingSolveChat('s')).toBeNull();
  });
});

it('an upload that answers no web address has failed', async () => {
  jest.spyOn(UploadService, 'uploadFile').mockResolvedValue('file:///photo.jpg');
  await expect(solveService.uploadSolveImage('photo')).rejects.toThrow('returned an invalid URL');
});
