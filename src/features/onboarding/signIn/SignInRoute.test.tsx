import { fireEvent, screen } from '@testing-library/react';
import { analyticsClient } from '@/core/analytics/client';
import { ADA, isDisabled, press, renderSignIn } from '@/features/account/signIn/testing/renderSignIn';
import { SignInRoute } from '@/features/onboarding/signIn/SignInRoute';
import { storage } from '@/platform/storage/storage';
import { control, passTime, queryControl } from '@/ui/testing/renderWithKit';

jest.mock('@/platform/view/announce');
jest.mock('@/service/auth/authClient', () => ({ authClient: {} }));
jest.mock('@/core/analytics/client', () => ({ analyticsClient: { capture: jest.fn() } }));

beforeEach(() => {
  jest.useFakeTimers();
  jest.clearAllMocks();
});
afterEach(() => jest.useRealTimers());

async function openScene() {
  const app = await renderSignIn([{ name: 'SignIn', params: { fromOnboarding: true } }], null, SignInRoute);
  await passTime(0);
  return app;
}

test.each([
  ['{"name":"  Ada Lindqvist "}', 'Almost there, Ada!'],
  ['{"name":" "}', 'Almost there!'],
  ['{broken', 'Almost there!'],
])('the answers %s are greeted with "%s"', async (answers, title) => {
  await storage.set('onboarding_answers', answers);
  await openScene();
  expect(screen.getByRole('heading').textContent).toBe(title);
});

test('each step is reported once, also of a sign-in made on the screen above', async () => {
  const logged = jest.spyOn(console, 'error').mockImplementation();
  const app = await openScene();
  app.auth.signInWithApple.mockRejectedValue(new Error('blocked'));
  fireEvent.click(control('onboarding.sign_in.apple_button'));
  expect(isDisabled('onboarding.sign_in.email_button')).toBe(true);
  await passTime(0);
  logged.mockRestore();

  await press('onboarding.sign_in.email_button');
  expect(queryControl('auth.email_form.name_input')).not.toBeNull();
  await app.setUser(ADA);

  expect(app.routeNames()).toEqual(['MainApp']);
  expect(jest.mocked(analyticsClient!).capture.mock.calls.filter(([name]) => name.startsWith('onboarding_'))).toEqual([
    ['onboarding_sign_in_viewed', { flow_version: 'zub-scenes-3' }],
    ['onboarding_sign_in_started', { flow_version: 'zub-scenes-3', method: 'apple' }],
    ['onboarding_sign_in_failed', { flow_version: 'zub-scenes-3', method: 'apple' }],
    ['onboarding_sign_in_started', { flow_version: 'zub-scenes-3', method: 'email' }],
    ['onboarding_sign_in_completed', { flow_version: 'zub-scenes-3', method: 'email' }],
  ]);
});
