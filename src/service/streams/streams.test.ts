/** @jest-environment node */
import { device } from '@/service/testing/fakeDevice';
import { api } from '@/service/api';
import { clearActiveStream, getActiveStream, saveActiveStream, solveStreamKey } from '@/service/streams/activeStreams';
import { pollUntilRecovered, type RecoveryCheck } from '@/service/streams/pollUntilRecovered';
import { receiveStreamResult } from '@/service/streams/receiveStreamResult';
import { openResumableStream } from '@/service/streams/resumableStream';
import { eventStream, noAnswer, refusal, scriptService, type Reply } from '@/service/testing/scriptedService';

beforeEach(() => jest.useFakeTimers({ doNotFake: ['nextTick', 'queueMicrotask'] }));
afterEach(() => jest.useRealTimers());

const OPENED = [{ streamId: 's1' }, { solveId: 'abc' }];
const LOST = 'Stream connection lost';

/** Opens a solve stream against the replies, and notes everything that its owner is told. */
function openSolve(...replies: [Reply, ...Reply[]]) {
  const requests = scriptService(...replies);
  const told: unknown[] = [];
  const close = openResumableStream({
    start: (signal) => api.solve.structured({ text: '2 + 2' }, { signal }),
    resumeKey: solveStreamKey,
    onOpen: (streamId) => told.push(`opened ${streamId}`),
    onEvent: (event) => told.push(JSON.stringify(event)),
    onError: (error, wasRejected) => told.push([(error as Error).message, wasRejected]),
  });
  return { requests, told, close };
}

const storedId = () => device.stored.get('active-mobile-stream:solve:abc');

test('a stream is stored under its solve until a final event, after which nothing is read', async () => {
  const { requests, told } = openSolve(
    eventStream(OPENED, 'breaks'),
    eventStream([{ done: false }, { late: 1 }], 'hangs', 3),
  );
  await jest.advanceTimersByTimeAsync(5);
  expect(storedId()).toBe('s1');

  await jest.runAllTimersAsync();
  expect(told).toEqual(['opened s1', '{"solveId":"abc"}', '{"done":false}']);
  expect(requests.map(({ headers }) => headers.get('Last-Event-ID'))).toEqual([null, '2']);
  expect([storedId(), device.appStateListeners.size, requests[1]?.signal.aborted]).toEqual([undefined, 0, true]);
});

test.each([
  ['400', refusal(400, 'VALIDATION_ERROR'), 'VALIDATION_ERROR', true],
  ['429', refusal(429, 'RATE_LIMIT_EXCEEDED'), 'RATE_LIMIT_EXCEEDED', true],
  ['408', refusal(408), 'SERVER_ERROR', false],
  ['503', refusal(503), 'SERVER_ERROR', false],
  ['no answer', noAnswer('Unplugged'), 'Unplugged', false],
  ['silence', eventStream([], 'hangs'), LOST, false],
  ['an early end', eventStream([]), LOST, false],
])('an opening request that meets %s', async (_, reply, message, wasRejected) => {
  const { requests, told } = openSolve(reply);
  await jest.runAllTimersAsync();
  expect([told, requests.length]).toEqual([[[message, wasRejected]], 1]);
});

test.each([
  ['404', refusal(404, 'STREAM_NOT_FOUND'), 'Stream buffer expired', undefined, [0]],
  ['503', refusal(503), LOST, 's1', [0, 1, 3, 7, 15, 31]],
  ['408', refusal(408), LOST, 's1', [0]],
  ['403', refusal(403, 'FORBIDDEN'), 'FORBIDDEN', 's1', [0]],
  ['a break', eventStream([], 'breaks'), LOST, 's1', [0]],
  ['an early end', eventStream([]), LOST, 's1', [0]],
])('a resume that meets %s', async (_, reply, message, stored, resumeSeconds) => {
  const start = Date.now();
  const { requests, told } = openSolve(eventStream(OPENED), reply);
  await jest.runAllTimersAsync();

  expect(told.slice(2)).toEqual([[message, false]]);
  expect(requests.slice(1).map(({ sentAt }) => (sentAt - start) / 1000)).toEqual(resumeSeconds);
  expect(storedId()).toBe(stored);
});

test('silence and a return to the foreground replace the connection; closing keeps the stored id', async () => {
  const { requests, told, close } = openSolve(eventStream(OPENED, 'hangs'), eventStream([], 'hangs'));
  const aborted = () => requests.map(({ signal }) => signal.aborted);

  await jest.advanceTimersByTimeAsync(89_999);
  expect(aborted()).toEqual([false]);
  await jest.advanceTimersByTimeAsync(1);
  expect(aborted()).toEqual([true, false]);

  for (const state of ['background', 'active'] as const)
    device.appStateListeners.forEach((listener) => listener(state));
  await jest.advanceTimersByTimeAsync(0);
  expect(aborted()).toEqual([true, true, false]);

  close();
  await jest.runAllTimersAsync();
  expect([aborted(), told.length, storedId()]).toEqual([[true, true, true], 2, 's1']);
});

test('a stream that speaks once a minute is never taken for silent', async () => {
  const slowStream = () => {
    const event = new TextEncoder().encode('data: {"streamId":"s1"}\n\n');
    const start = (controller: ReadableStreamDefaultController) =>
      void setInterval(() => controller.enqueue(event), 60_000);
    return new Response(new ReadableStream({ start }), { headers: { 'Content-Type': 'text/event-stream' } });
  };
  const { requests, told, close } = openSolve(slowStream);
  await jest.advanceTimersByTimeAsync(5 * 60_000);
  expect([requests.length, told]).toEqual([1, Array(5).fill('opened s1')]);
  close();
});

test('the end of an older stream leaves the id of a newer one, and a failing store is only logged', async () => {
  void saveActiveStream('key', 'newer');
  void clearActiveStream('key', 'older');
  expect(await getActiveStream('key')).toBe('newer');

  const log = jest.spyOn(console, 'error').mockImplementation();
  jest.spyOn(device.stored, 'get').mockImplementationOnce(() => {
    throw new Error('Disk gone');
  });
  expect([await getActiveStream('key'), await getActiveStream('key')]).toEqual([null, 'newer']);
  expect(log).toHaveBeenCalledWith('ERROR - Could not read active stream:', expect.any(Error));
});

describe('receiveStreamResult', () => {
  test('an abort before the start starts nothing', async () => {
    const [start, controller] = [jest.fn(), new AbortController()];
    const early = receiveStreamResult(start, controller.signal);
    controller.abort();
    expect([await early, await receiveStreamResult(start, controller.signal)]).toEqual([null, null]);
    expect(start).not.toHaveBeenCalled();
  });

  test('the first outcome counts, and a close function that comes late is still called', async () => {
    const close = jest.fn();
    const result = receiveStreamResult<string>((resolve, reject) => {
      resolve('first');
      reject(new Error('second'));
      return new Promise((give) => setTimeout(() => give(close), 10));
    }, new AbortController().signal);

    expect(await result).toBe('first');
    await jest.runAllTimersAsync();
    expect(close).toHaveBeenCalledTimes(1);
  });

  test('a start that fails fails the result', async () => {
    const start = () => Promise.reject(new Error('No start'));
    await expect(receiveStreamResult(start, new AbortController().signal)).rejects.toThrow('No start');
  });
});

test.each([
  ['pending throws throws pending throws throws complete', 'saved', 7, 0],
  ['throws throws throws complete', null, 3, 1],
  ['pending failed complete', null, 2, 0],
  ['pending', null, 45, 0],
])('polling through "%s"', async (script, expected, checks, logLines) => {
  const log = jest.spyOn(console, 'error').mockImplementation();
  const states = script.split(' ');
  const check = jest.fn(() => {
    const state = states.shift() ?? 'pending';
    return state === 'throws'
      ? Promise.reject(new Error('Down'))
      : Promise.resolve({ state, result: 'saved' } as RecoveryCheck<string>);
  });

  const result = pollUntilRecovered(check, { signal: new AbortController().signal });
  await jest.runAllTimersAsync();
  expect([await result, check.mock.calls.length, log.mock.calls.length]).toEqual([expected, checks, logLines]);
});

test('an abort ends the wait between two checks at once', async () => {
  const controller = new AbortController();
  const result = pollUntilRecovered(() => Promise.resolve({ state: 'pending' }), { signal: controller.signal });
  await jest.advanceTimersByTimeAsync(1);
  controller.abort();
  expect(await result).toBeNull();
});
