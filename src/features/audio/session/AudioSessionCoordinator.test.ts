import { createAudioSessionCoordinator } from '@/features/audio/session/AudioSessionCoordinator';
import { MODES } from '@/features/audio/session/intents';
import type { AudioMode } from '@/platform/media/audioSession.types';

function setUp() {
  const setMode = jest.fn((_mode: AudioMode) => Promise.resolve());
  return { setMode, session: createAudioSessionCoordinator(setMode) };
}

beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.useRealTimers());

test('a burst of leases ends in one change, for the intent that holds by then', async () => {
  const { session, setMode } = setUp();
  const releasePlayback = session.acquire('playback');
  const releaseFirst = session.acquire('recording');
  session.acquire('recording');
  await jest.advanceTimersByTimeAsync(79);
  releasePlayback();
  releaseFirst();
  releaseFirst();
  expect(setMode).not.toHaveBeenCalled();

  await jest.advanceTimersByTimeAsync(1);
  expect(setMode.mock.calls).toEqual([[MODES.recording]]);
  expect(session.__debug()).toEqual({ currentApplied: 'recording', acquiredCount: 1, intents: ['recording'] });
});

test('changes keep 250 ms apart, and an intent applied without a lease does not last', async () => {
  const { session } = setUp();
  await session.applyNow('playback');
  await jest.advanceTimersByTimeAsync(100);
  session.acquire('soundEffect');
  await jest.advanceTimersByTimeAsync(149);
  expect(session.getCurrentIntent()).toBe('playback');
  await jest.advanceTimersByTimeAsync(1);
  expect(session.getCurrentIntent()).toBe('soundEffect');
});

test.each([
  ['idle', 'soundEffect', false, 0],
  ['idle', 'idle', true, 1],
  ['playback', 'playback', false, 0],
  ['playback', 'podcast', false, 1],
] as const)('from %s to %s (forced: %s) takes %i calls', async (from, to, force, calls) => {
  const { session, setMode } = setUp();
  await session.applyNow(from);
  await session.applyNow(to, { force });
  expect(setMode).toHaveBeenCalledTimes(1 + calls);
  expect(session.getCurrentIntent()).toBe(to);
});

test('a lower intent cannot take the session from a higher one', async () => {
  const { session } = setUp();
  session.acquire('recording');
  await session.applyNow('idle');
  expect(session.getCurrentIntent()).toBe('recording');
});

test('after a failed change the next one sets the mode again', async () => {
  const { session, setMode } = setUp();
  await session.applyNow('idle');
  setMode.mockRejectedValueOnce(new Error('busy'));
  await expect(session.applyNow('playback')).rejects.toThrow('busy');
  await session.applyNow('idle');
  expect(setMode).toHaveBeenCalledTimes(3);
});

test('a teardown leaves the mode alone while another holder needs the microphone', async () => {
  const { session, setMode } = setUp();
  session.acquire('recording');
  const [teardown, restore] = [jest.fn(), jest.fn()];
  await session.releaseSession(session.acquire('live'), teardown, restore);
  expect([teardown, restore, setMode].map((step) => step.mock.calls.length)).toEqual([1, 0, 0]);
  expect(session.getEffectiveIntent()).toBe('recording');
});

test('a failed teardown blocks what was queued, and is tried again by what comes later', async () => {
  const { session, setMode } = setUp();
  const release = jest.fn(session.acquire('live'));
  const teardown = jest.fn().mockRejectedValueOnce(new Error('stuck'));
  const restore = jest.fn();

  const outcomes = await Promise.allSettled([
    session.releaseSession(release, teardown, restore),
    session.applyNow('playback'),
  ]);
  expect(outcomes.map(({ status }) => status)).toEqual(['rejected', 'rejected']);
  await expect(session.waitForSessionRelease()).rejects.toThrow('stuck');
  expect(setMode).not.toHaveBeenCalled();

  await session.prepareSession();
  expect([release, teardown, restore].map((step) => step.mock.calls.length)).toEqual([1, 2, 1]);
  expect(setMode.mock.calls).toEqual([[MODES.idle]]);
  await session.waitForSessionRelease();
});
