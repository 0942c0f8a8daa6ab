import { renderHook } from '@testing-library/react';
import { analyticsClient } from '@/core/analytics/client';
import { trackApiErrorShown, trackDialogDismissed, useDialogViewed } from '@/core/analytics/events';
import { identifyAnalyticsUser, resetAnalyticsIdentity } from '@/core/analytics/identity';
import { requestTrackedPermission } from '@/core/analytics/permissions';
import { useScreenTracking } from '@/core/analytics/useScreenTracking';
import { createAnalyticsClient } from '@/platform/tracking/analytics';

let mockRoute: string | undefined;

jest.mock('@/platform/system/buildSettings', () => ({ buildSettings: { analyticsKey: 'key', appVariant: 'preview' } }));
jest.mock('@/core/navigation/rootNavigationRef', () => ({ currentRouteName: () => mockRoute }));
jest.mock('@/platform/tracking/analytics', () => {
  const operations = ['ready', 'capture', 'screen', 'identify', 'reset', 'register', 'getDistinctId'];
  return { createAnalyticsClient: jest.fn(() => Object.fromEntries(operations.map((name) => [name, jest.fn()]))) };
});

const [options] = jest.mocked(createAnalyticsClient).mock.calls[0]!;
const client = jest.mocked(analyticsClient!);
const ADA = { id: 'ada', email: 'ada@example.com', name: 'Ada' };

beforeEach(() => {
  jest.resetAllMocks();
  mockRoute = undefined;
});

test.each([
  ['Application Became Active', {}, undefined],
  ['Application Backgrounded', {}, undefined],
  [
    'Application Opened',
    { url: 'https://kestova.test/reset-password?token=t', build: 7 },
    { app_variant: 'preview', build: 7 },
  ],
])('"%s" with %j leaves the device with %j', (event, properties, sent) => {
  expect(options.beforeSend(event, properties)).toEqual(sent);
});

test('a user is identified only while the client knows them by another id', async () => {
  client.getDistinctId.mockReturnValueOnce('anonymous').mockReturnValue('ada');
  await identifyAnalyticsUser(ADA);
  await identifyAnalyticsUser(ADA);
  expect(client.identify.mock.calls).toEqual([['ada', { email: 'ada@example.com', name: 'Ada' }]]);
});

test('a reset cancels an identify that still waits, and registers the super properties again', async () => {
  const identifying = identifyAnalyticsUser(ADA);
  resetAnalyticsIdentity();
  await identifying;
  expect(client.identify.mock.calls).toEqual([]);
  expect(client.register.mock.calls).toEqual([[{ app_variant: 'preview' }]]);
});

test('a dialog with an id is reported each time it shows', () => {
  const { rerender } = renderHook(({ id, visible }) => useDialogViewed(id, visible), {
    initialProps: { id: 'a', visible: true },
  });
  for (const [id, visible] of [
    ['a', true],
    ['a', false],
    ['a', true],
    ['b', true],
    ['', true],
  ] as const) {
    rerender({ id, visible });
  }
  trackDialogDismissed('', 'swipe');
  expect(client.capture.mock.calls).toEqual(['a', 'a', 'b'].map((dialog) => ['dialog_viewed', { dialog }]));
});

test.each([
  ['Settings', { status: 404, code: 'NOT_FOUND' }, { screen: 'Settings', status: 404, error_code: 'NOT_FOUND' }],
  [undefined, { status: '404', code: 7 }, { screen: null, status: null, error_code: null }],
  [undefined, null, { screen: null, status: null, error_code: null }],
])('on %s the error %j is reported as %j', (route, error, properties) => {
  mockRoute = route;
  trackApiErrorShown(error);
  expect(client.capture.mock.calls).toEqual([['api_error_shown', properties]]);
});

test('a screen view is sent when another route has the focus', () => {
  const { result } = renderHook(useScreenTracking);
  for (mockRoute of [undefined, 'Lab', 'Lab', 'ActionSheet', 'Lab']) result.current.onStateChange();
  expect(client.screen.mock.calls.flat()).toEqual(['Lab', 'ActionSheet', 'Lab']);
});

test.each([
  [{ granted: true, canAskAgain: true }, true, 0],
  [{ granted: false, canAskAgain: false }, false, 0],
  [{ granted: false, canAskAgain: true }, true, 1],
])('a permission that reads %j gives %s after %i prompts', async (current, granted, prompts) => {
  const request = jest.fn().mockResolvedValue({ granted: true, canAskAgain: true });
  const get = () => Promise.resolve(current);
  expect(await requestTrackedPermission({ permission: 'camera', surface: 'solve_camera', get, request })).toBe(granted);
  expect([request.mock.calls.length, client.capture.mock.calls.length]).toEqual([prompts, prompts]);
});
