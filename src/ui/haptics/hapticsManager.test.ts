import { trackEvent } from '@/core/analytics/events';
import { storage } from '@/platform/storage/storage';
import { hapticEngine } from '@/platform/system/haptics';
import { HapticsManager } from '@/ui/haptics/hapticsManager';

jest.mock('@/platform/system/haptics');
jest.mock('@/core/analytics/events');

const settle = () => new Promise((resolve) => setTimeout(resolve));

beforeEach(async () => {
  jest.resetAllMocks();
  await storage.clear();
});

test('switching off holds at once, is reported, and survives a restart', async () => {
  const haptics = new HapticsManager();
  await Promise.all([haptics.setHapticsEnabled(false), haptics.impactAsync()]);
  expect(haptics.isHapticsEnabled()).toBe(false);
  expect(jest.mocked(trackEvent).mock.calls).toEqual([['preference_changed', { preference: 'haptics', value: false }]]);

  const restarted = new HapticsManager();
  await settle();
  await Promise.all([restarted.impactAsync(), restarted.notificationAsync(), restarted.selectionAsync()]);
  for (const feedback of Object.values(hapticEngine)) expect(feedback).not.toHaveBeenCalled();
});

test('failures of the store and the engine only warn', async () => {
  const warn = jest.spyOn(console, 'warn').mockImplementation();
  const failure = new Error('refused');
  jest.spyOn(storage, 'get').mockRejectedValue(failure);
  jest.spyOn(storage, 'set').mockRejectedValue(failure);
  jest.mocked(hapticEngine.impact).mockRejectedValue(failure);

  const haptics = new HapticsManager();
  await haptics.impactAsync();
  await haptics.setHapticsEnabled(false);

  expect(hapticEngine.impact).toHaveBeenCalledWith('medium');
  expect(haptics.isHapticsEnabled()).toBe(false);
  expect(warn.mock.calls).toEqual([
    ['Failed to load haptics settings:', failure],
    ['Failed to trigger impact haptic:', failure],
    ['Failed to save haptics enabled setting:', failure],
  ]);
});
