import type * as ErrorLog from '@/core/errorLog/errorLog';
import type { CapturedError } from '@/core/errorLog/errorLog';

const mockStore = { text: null as string | null, writes: 0 };
const mockHooks = {
  onUncaughtException: jest.fn(),
  onUnhandledRejection: jest.fn<void, [(reason: unknown) => void]>(),
};

jest.mock('@/platform/system/uncaughtErrors', () => mockHooks);
jest.mock('@react-native-async-storage/async-storage', () => ({
  // Slow, so that the first error always comes before the stored log.
  getItem: () => new Promise((resolve) => setTimeout(() => resolve(mockStore.text), 100)),
  setItem: (_key: string, text: string) => Object.assign(mockStore, { text, writes: mockStore.writes + 1 }),
  multiRemove: () => (mockStore.text = null),
}));

const EARLIER = JSON.stringify([
  { timestamp: '2026-01-01T00:00:00.000Z', kind: 'exception', name: 'Error', message: 'old' },
]);

function launch(stored: string | null) {
  jest.resetModules();
  jest.clearAllMocks();
  Object.assign(mockStore, { text: stored, writes: 0 });
  const log = jest.requireActual<typeof ErrorLog>('@/core/errorLog/errorLog');
  log.installErrorReporter();
  return log;
}

const stored = () => JSON.parse(mockStore.text ?? '[]') as CapturedError[];
const messages = (entries: CapturedError[]) => entries.map(({ message }) => message);
const cyclic: Record<string, unknown> = {};
cyclic.self = cyclic;

beforeEach(() => {
  jest.useFakeTimers();
  jest.spyOn(console, 'error').mockImplementation();
  jest.spyOn(console, 'warn').mockImplementation();
});

test('an error before the stored log is read follows the old entries, once each', async () => {
  const log = launch(EARLIER);
  log.reportError('new');
  const captured = log.getCapturedErrors();
  await jest.runAllTimersAsync();
  expect(messages(stored())).toEqual(['old', 'new']);
  expect(messages(await captured)).toEqual(['old', 'new']);
});

test('a burst is written twice, and only the newest 50 stay', async () => {
  const log = launch('not JSON');
  for (let number = 1; number <= 51; number++) {
    log.reportError(`${number}`);
    await jest.advanceTimersByTimeAsync(10);
  }
  expect(mockStore.writes).toBe(1);
  await jest.advanceTimersByTimeAsync(1600);
  expect([mockStore.writes, stored().length, stored()[0]?.message]).toEqual([2, 50, '2']);
});

test.each([
  ['a text', 'gone', { name: 'Error', message: 'gone' }],
  ['an error without a name', Object.assign(new Error('gone'), { name: '' }), { name: 'Error', message: 'gone' }],
  ['an object', { code: 7 }, { name: 'NonErrorRejection', message: '{"code":7}' }],
  ['a cyclic object', cyclic, { name: 'NonErrorRejection', message: '[object Object]' }],
])('a rejection with %s', async (_, reason, entry) => {
  launch(null).installErrorReporter();
  for (const [reject] of mockHooks.onUnhandledRejection.mock.calls) reject(reason);
  await jest.runAllTimersAsync();
  expect(stored()).toMatchObject([{ kind: 'rejection', ...entry }]);
});

test('a context without a JSON form does not stop the log from being written', async () => {
  const log = launch(null);
  log.reportError('first', cyclic);
  log.reportError('second', { surface: 'player' });
  await jest.runAllTimersAsync();
  expect(stored().map(({ context }) => context)).toEqual([undefined, { surface: 'player' }]);
});

test('two tabs add to one log, and neither brings back what the other has cleared', async () => {
  const [first, second] = [launch(EARLIER), launch(EARLIER)];
  const report = (tab: typeof ErrorLog, message: string) => {
    tab.reportError(message);
    return jest.runAllTimersAsync();
  };
  await report(first, 'one');
  await report(second, 'two');
  await report(first, 'three');
  expect(messages(stored())).toEqual(['old', 'one', 'two', 'three']);

  await second.clearCapturedErrors();
  await report(first, 'four');
  expect(messages(stored())).toEqual(['four']);
});

test('a clear during a write leaves nothing', async () => {
  const log = launch(EARLIER);
  log.reportError('new');
  await jest.advanceTimersByTimeAsync(50);
  void log.clearCapturedErrors();
  await jest.runAllTimersAsync();
  const captured = log.getCapturedErrors();
  await jest.runAllTimersAsync();
  expect([await captured, mockStore.text]).toEqual([[], null]);
});
