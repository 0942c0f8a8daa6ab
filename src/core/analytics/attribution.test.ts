import type * as Attribution from '@/core/analytics/attribution';

const mockSdk = { start: jest.fn(), identify: jest.fn(), logout: jest.fn(), track: jest.fn(), flush: jest.fn() };
let mockSettings: object;
let calls: string[];

jest.mock('@/platform/tracking/attribution', () => ({ attributionSdk: mockSdk }));
jest.mock('@/platform/system/buildSettings', () => ({ buildSettings: mockSettings }));
jest.mock('@/core/analytics/client', () => ({}));

function launch(settings: object = {}) {
  jest.resetModules();
  mockSettings = { tikTokAndroidStoreAppId: 's', tikTokAndroidAppId: 'a', tikTokAndroidAccessToken: 't', ...settings };
  calls = [];
  for (const [name, operation] of Object.entries(mockSdk))
    operation.mockReset().mockImplementation(() => calls.push(name));
  return jest.requireActual<typeof Attribution>('@/core/analytics/attribution');
}

const settle = () => new Promise((resolve) => setTimeout(resolve));
const minutesAgo = (minutes: number) => new Date(Date.now() - minutes * 60_000).toISOString();

test('without all three credentials the SDK is never touched', async () => {
  const attribution = launch({ tikTokAndroidAccessToken: undefined });
  attribution.trackTikTokSignIn({ id: 'ada' });
  expect(await attribution.initializeTikTok()).toBe(false);
  await settle();
  expect(calls).toEqual([]);
});

test('a failed start is not tried again', async () => {
  jest.spyOn(console, 'error').mockImplementation();
  const attribution = launch({ appVariant: 'production' });
  mockSdk.start.mockRejectedValue(new Error('Bad id'));
  expect([await attribution.initializeTikTok(), await attribution.initializeTikTok()]).toEqual([false, false]);
  expect(mockSdk.start.mock.calls).toEqual([[expect.objectContaining({ debug: false, disablePaymentTracking: true })]]);
});

test.each([
  ['made two minutes ago', minutesAgo(2), false, 'Registration'],
  ['made ten minutes ago', minutesAgo(10), false, 'Login'],
  ['just verified', minutesAgo(10), true, 'Registration'],
  ['without a readable date', 'soon', false, 'Login'],
])('an account %s', async (_, createdAt, isVerifiedSignUp, event) => {
  launch().trackTikTokSignIn({ id: 'ada', createdAt }, { isVerifiedSignUp });
  await settle();
  expect(calls).toEqual(['start', 'identify', 'track', 'flush']);
  expect(mockSdk.track).toHaveBeenCalledWith(event);
});

test('one user is logged out before another is identified', async () => {
  const attribution = launch();
  for (const id of ['ada', 'ada', 'ben']) attribution.identifyTikTokUser({ id });
  await settle();
  expect(calls).toEqual(['start', 'identify', 'identify', 'logout', 'identify']);
});
