import { trackEvent } from '@/core/analytics/events';
import { device } from '@/platform/system/device';
import { notifications } from '@/platform/system/notifications';
import { NotificationService } from '@/service/push/NotificationService';
import { fakeService } from '@/service/testing/fakeService';

jest.mock('@/platform/system/buildSettings', () => ({ buildSettings: {} }));
jest.mock('@/platform/system/device', () => ({ device: {} }));
jest.mock('@/platform/system/notifications', () => {
  const operations = ['createDefaultChannel', 'getPushToken', 'onReceived', 'onOpened', 'getLaunchNotification'];
  const permission = { get: jest.fn(), request: jest.fn() };
  return { notifications: { permission, ...Object.fromEntries(operations.map((name) => [name, jest.fn()])) } };
});
jest.mock('@/service/api');
jest.mock('@/core/analytics/events', () => ({ trackEvent: jest.fn() }));

const system = jest.mocked(notifications);
const register = fakeService.notifications.registerPushToken;
const events = () => jest.mocked(trackEvent).mock.calls;

beforeEach(() => {
  jest.resetAllMocks();
  jest.spyOn(console, 'log').mockImplementation();
  jest.spyOn(console, 'error').mockImplementation();
  system.getPushToken.mockResolvedValue('token');
  register.mockResolvedValue({});
});

test.each([
  [{ granted: true, canAskAgain: true }, true, []],
  [{ granted: false, canAskAgain: false }, false, []],
  [{ granted: false, canAskAgain: true }, true, ['push_permission_prompted', 'push_permission_answered']],
])('a permission that reads %j and ends as %s records %j', async (current, granted, recorded) => {
  system.permission.get.mockResolvedValue(current);
  system.permission.request.mockResolvedValue({ granted, canAskAgain: false });
  expect(await NotificationService.requestPermissions('onboarding_reminders')).toBe(granted);
  expect(events().map(([event]) => event)).toEqual(recorded);
  expect(system.createDefaultChannel).toHaveBeenCalledTimes(granted ? 1 : 0);
});

test.each([
  [{ isPhysical: true, modelId: 'G1', name: 'Mine' }, [{ token: 'token', platform: 'android', deviceId: 'G1' }]],
  [{ isPhysical: true, modelId: null, name: null }, [{ token: 'token', platform: 'android' }]],
  [{ isPhysical: false }, []],
])('the device %j registers %j', async (facts, bodies) => {
  Object.assign(device, facts);
  expect(await NotificationService.registerPushToken()).toBe(facts.isPhysical);
  expect(register.mock.calls.map(([body]) => body)).toEqual(bodies);
});

test('a refused registration answers false', async () => {
  device.isPhysical = true;
  register.mockRejectedValue(new Error('Offline'));
  expect(await NotificationService.registerPushToken()).toBe(false);
});

test('each opening is recorded once, with where the app was', async () => {
  const launching = { identifier: 'a', data: { type: 'reminder', action: 7 } };
  system.getLaunchNotification.mockResolvedValue(launching);
  await NotificationService.launchNotificationResponse();
  NotificationService.setupNotificationListeners();
  const [[receive] = [], [open] = []] = [...system.onReceived.mock.calls, ...system.onOpened.mock.calls];

  open?.(launching);
  receive?.({ identifier: 'b', data: {} });
  open?.({ identifier: 'b', data: {} });
  open?.({ identifier: 'c', data: {} });

  expect(events().map(([, properties]) => properties)).toEqual([
    { notification_type: 'reminder', notification_action: null, opened_from: 'killed' },
    { notification_type: null, notification_action: null, opened_from: 'foreground' },
    { notification_type: null, notification_action: null, opened_from: 'background' },
  ]);
});
