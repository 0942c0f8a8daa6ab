import { onServiceReturn } from '@/service/serviceReturn';
import { fakeService } from '@/service/testing/fakeService';

jest.mock('@/service/api');

const { getAppVersion } = fakeService.public;
const wait = (ms: number) => jest.advanceTimersByTimeAsync(ms);

beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.useRealTimers());

test('a service that was away is asked less and less often, and everybody is told once when it is back', async () => {
  getAppVersion.mockRejectedValue(new TypeError('Failed to fetch'));
  const [first, second] = [jest.fn(), jest.fn()];
  const stops = [first, second].map(onServiceReturn);
  await wait(60_000);
  expect(getAppVersion).toHaveBeenCalledTimes(6);

  getAppVersion.mockResolvedValue({});
  await wait(90_000);
  expect(getAppVersion).toHaveBeenCalledTimes(7);
  expect([first, second].map(({ mock }) => mock.calls.length)).toEqual([1, 1]);
  stops.forEach((stop) => stop());
});

test('nobody is told to try again while the service answers, and it is left alone once nobody waits', async () => {
  getAppVersion.mockResolvedValue({});
  const listener = jest.fn();
  onServiceReturn(listener)();
  const stop = onServiceReturn(listener);
  await wait(60_000);
  stop();

  getAppVersion.mockRejectedValue(new TypeError('Failed to fetch'));
  const asked = getAppVersion.mock.calls.length;
  onServiceReturn(listener)();
  await wait(60_000);
  expect(getAppVersion.mock.calls.length - asked).toBeLessThanOrEqual(1);
  expect(listener).not.toHaveBeenCalled();
});
