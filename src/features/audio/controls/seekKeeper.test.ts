import { createSeekKeeper, type AppliedSeek } from '@/features/audio/controls/seekKeeper';

function setUp(firstSeek?: AppliedSeek) {
  const knob = { at: 10_000 };
  const keeper = createSeekKeeper((at) => (knob.at = at), {
    currentTime: knob.at,
    isPlaying: true,
    appliedSeek: firstSeek,
  });
  const report = (currentTime: number, appliedSeek = firstSeek) =>
    keeper.follow({ currentTime, isPlaying: true, appliedSeek });
  return { knob, keeper, report };
}

beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.useRealTimers());

test('late reports of the old position are ignored until the player has caught up', async () => {
  const { knob, keeper, report } = setUp();
  await keeper.commit(40_000, 'skip_forward', () => true);
  report(10_250);
  expect(knob.at).toBe(40_000);
  report(40_900);
  report(55_000);
  expect(knob.at).toBe(55_000);
});

test('a target that the player never reaches is given up', async () => {
  const { knob, keeper, report } = setUp();
  await keeper.commit(40_000, 'skip_forward', () => true);
  report(11_000);
  jest.advanceTimersByTime(1499);
  expect(knob.at).toBe(40_000);
  jest.advanceTimersByTime(1);
  expect(knob.at).toBe(11_000);
});

test('a refused or failed seek snaps back, unless a newer one has begun', async () => {
  jest.spyOn(console, 'error').mockImplementation();
  const { knob, keeper } = setUp();
  await Promise.all([
    keeper.commit(40_000, 'skip_forward', () => false),
    keeper.commit(70_000, 'skip_forward', () => true),
  ]);
  expect(knob.at).toBe(70_000);
  await keeper.commit(40_000, 'skip_back', () => Promise.reject(new Error('gone')));
  expect(knob.at).toBe(10_000);
});

test('nothing moves the knob under a finger, and a drag that is taken away ends on the latest report', () => {
  const { knob, keeper, report } = setUp();
  const seek = { position: 50_000 };
  keeper.startScrub();
  report(12_000, seek);
  expect(knob.at).toBe(10_000);
  keeper.cancelScrub();
  expect(knob.at).toBe(12_000);
  report(13_000, seek);
  expect(knob.at).toBe(13_000);
});

test('a seek that the owner announces is held, but not one that was there from the start', () => {
  const { knob, report } = setUp({ position: 50_000 });
  report(11_000);
  expect(knob.at).toBe(11_000);
  report(11_000, { position: 50_000 });
  expect(knob.at).toBe(50_000);
});
