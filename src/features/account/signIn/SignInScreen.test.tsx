import { act, screen } from '@testing-library/react';
import { analyticsClient } from '@/core/analytics/client';
import { rootNavigationRef } from '@/core/navigation/rootNavigationRef';
import {
  ADA,
  captchaFrame,
  captchaPosts,
  isDisabled,
  passCaptcha,
  press,
  pressEnterIn,
  renderSignIn,
  type,
} from '@/features/account/signIn/testing/renderSignIn';
import { showAlert } from '@/platform/view/alert';
import { announce } from '@/platform/view/announce';
import { authClient } from '@/service/auth/authClient';
import { control, passTime } from '@/ui/testing/renderWithKit';

jest.mock('@/platform/view/alert');
jest.mock('@/platform/view/announce');
jest.mock('@/service/auth/authClient', () => ({ authClient: { resetPassword: jest.fn() } }));
jest.mock('@/core/analytics/client', () => ({ analyticsClient: { capture: jest.fn() } }));

const resetPassword = authClient.resetPassword as unknown as jest.Mock;
const refusal = (code: string, message = 'Refused') => Object.assign(new Error(message), { code });
const heading = () => screen.getByRole('heading').textContent;
const lastAnnounced = () => jest.mocked(announce).mock.lastCall?.[0];
const valueOf = (label: string) => (control(label) as HTMLInputElement).value;
const captured = (name: RegExp) =>
  jest.mocked(analyticsClient!).capture.mock.calls.filter(([event]) => name.test(event));
const errorsCounted = () => captured(/sign_in_error_shown/).map(([, properties]) => properties);

const EMAIL = 'auth.email_form.email_input';
const PASSWORD = 'auth.email_form.password_input';
const SUBMIT = 'auth.email_form.submit_button';
const BACK = 'auth.email_form.back_button';
const RESEND = 'auth.check_email.resend_button';

beforeEach(() => {
  jest.useFakeTimers();
  jest.clearAllMocks();
});
afterEach(() => jest.useRealTimers());

async function openFilledForm(isSignUp = false) {
  const app = await renderSignIn([{ name: 'EmailSignIn', params: { isSignUp } }]);
  if (isSignUp) type('auth.email_form.name_input', ' Ada ');
  type(EMAIL, 'ada@example.org');
  type(PASSWORD, ' secret word ');
  return app;
}

describe('the first page', () => {
  test('an attempt locks Google and Apple but not e-mail; its failure is told and unlocks them', async () => {
    jest.spyOn(console, 'error').mockImplementation();
    const { auth } = await renderSignIn([{ name: 'SignIn' }]);
    let fail = (_error: Error) => {};
    auth.signInWithGoogle.mockReturnValue(new Promise((_, reject) => (fail = reject)));
    const locks = () => ['google', 'apple', 'email'].map((method) => isDisabled(`auth.sign_in.${method}_button`));

    await press('auth.sign_in.google_button');
    expect(locks()).toEqual([true, true, false]);

    fail(refusal('SERVER_ERROR'));
    await passTime(0);
    expect(locks()).toEqual([false, false, false]);
    expect(lastAnnounced()).toBe('Sign in failed. Unable to sign in with Google. Please try again.');
    expect(captured(/./)).toEqual([['sign_in_error_shown', { method: 'google', error_code: 'server_error' }]]);
  });

  test('a provider that the user has disconnected is told as such, until the next page opens', async () => {
    jest.spyOn(console, 'error').mockImplementation();
    const { auth } = await renderSignIn([{ name: 'SignIn' }]);
    auth.signInWithGoogle.mockRejectedValue(refusal('ACCOUNT_NOT_LINKED'));
    await press('auth.sign_in.google_button');
    const toast = "Sign in failed. You'll no longer be able to sign in with Google.";
    expect(screen.getByTestId('notification-banner').getAttribute('aria-label')).toBe(toast);

    await press('auth.sign_in.email_button');
    await passTime(500);
    expect(screen.queryByTestId('notification-banner')).toBeNull();
  });

  test('coming back to it forgets what was typed, and the sign-up mode', async () => {
    await renderSignIn([{ name: 'SignIn' }]);
    async function fadeBy(label: string) {
      await press(label);
      await passTime(500);
    }

    await fadeBy('auth.sign_in.email_button');
    await press('auth.email_form.switch_mode_button');
    type(EMAIL, 'ada@example.org');
    type(PASSWORD, 'secret word');
    await fadeBy(BACK);
    await fadeBy('auth.sign_in.email_button');

    expect([heading(), valueOf(EMAIL), valueOf(PASSWORD)]).toEqual(['Welcome back', '', '']);
  });
});

describe('the e-mail form', () => {
  test.each([
    [refusal('INVALID_EMAIL_OR_PASSWORD'), 'Invalid email or password.', 'invalid_email_or_password'],
    [new TypeError('Failed to fetch'), 'Something went wrong. Please try again.', 'unknown'],
  ])('a sign-in that fails with %s says "%s" and keeps the texts', async (error, message, code) => {
    const { auth } = await openFilledForm();
    auth.signInWithEmail.mockRejectedValue(error);
    passCaptcha();
    await press(SUBMIT);

    expect(lastAnnounced()).toBe(`Sign in failed. ${message}`);
    expect(errorsCounted()).toEqual([{ method: 'email', error_code: code }]);
    expect([valueOf(EMAIL), valueOf(PASSWORD)]).toEqual(['ada@example.org', ' secret word ']);
  });

  test('a token serves one request, in the mode that it was won for', async () => {
    const { auth } = await openFilledForm();
    passCaptcha('for-sign-in');
    await press('auth.email_form.switch_mode_button');
    type('auth.email_form.name_input', 'Ada');
    expect(isDisabled(SUBMIT)).toBe(true);

    auth.signUpWithEmail.mockRejectedValue(refusal('NO'));
    passCaptcha('for-sign-up');
    await pressEnterIn(PASSWORD);
    expect(lastAnnounced()).toBe('Sign up failed. Unable to create account. Please try again.');

    const spentFrame = captchaFrame();
    await pressEnterIn(PASSWORD);
    expect(auth.signUpWithEmail.mock.calls).toEqual([['Ada', 'ada@example.org', ' secret word ', 'for-sign-up']]);
    expect(errorsCounted().at(-1)).toEqual({ method: 'email_sign_up', error_code: 'captcha_missing' });
    expect(captchaFrame()).not.toBe(spentFrame);
  });

  test('a captcha that was lost on its way is asked for again once the connection is back, but no won one', async () => {
    await openFilledForm();
    const lostFrame = captchaFrame();
    const reconnect = () => act(() => void window.dispatchEvent(new Event('online')));
    reconnect();
    const frame = captchaFrame();
    expect(frame).not.toBe(lostFrame);

    passCaptcha();
    reconnect();
    expect([captchaFrame() === frame, isDisabled(SUBMIT)]).toEqual([true, false]);
  });

  test('Enter sends nothing more while a request is under way', async () => {
    const { auth } = await openFilledForm();
    auth.signInWithEmail.mockReturnValue(new Promise(() => {}));
    passCaptcha();
    await pressEnterIn(PASSWORD);
    await pressEnterIn(PASSWORD);

    expect(auth.signInWithEmail).toHaveBeenCalledTimes(1);
    expect(control(SUBMIT).textContent).toBe('Signing in...');
  });

  test('back from a new account’s mail page: signing in, with the address alone kept', async () => {
    await openFilledForm(true);
    passCaptcha();
    await press(SUBMIT);
    expect(heading()).toBe('Check your email');

    await press(BACK);
    expect([heading(), valueOf(EMAIL), valueOf(PASSWORD)]).toEqual(['Welcome back', 'ada@example.org', '']);
  });
});

describe('waiting for a mail', () => {
  test('a resend waits for the cooldown and a new challenge, and starts the cooldown again', async () => {
    const { auth } = await openFilledForm();
    auth.signInWithEmail.mockRejectedValue(new Error('Email not verified'));
    passCaptcha();
    await press(SUBMIT);
    expect([control(RESEND).textContent, errorsCounted()]).toEqual(['Resend in 60s', []]);
    expect(screen.queryByTitle('CAPTCHA')).toBeNull();

    // As after a minute in the background, where no timer ran.
    jest.setSystemTime(Date.now() + 60_000);
    await passTime(1000);
    expect([control(RESEND).textContent, isDisabled(RESEND)]).toEqual(['Resend email', true]);

    auth.sendVerificationEmail.mockRejectedValueOnce(new Error('offline'));
    passCaptcha('first');
    await press(RESEND);
    expect(lastAnnounced()).toBe('Sign in failed. Email verification failed. Please try again.');
    expect([control(RESEND).textContent, isDisabled(RESEND)]).toEqual(['Resend email', true]);

    passCaptcha('second');
    await press(RESEND);
    expect(auth.sendVerificationEmail).toHaveBeenLastCalledWith('ada@example.org', 'second');
    expect(control(RESEND).textContent).toBe('Email resent');
    await passTime(3000);
    expect(control(RESEND).textContent).toBe('Resend in 57s');
  });

  test('a reset mail goes to one address once a minute, and to another at once', async () => {
    const { auth } = await openFilledForm();
    await press('auth.email_form.forgot_password_button');

    async function askFor(address: string) {
      type('auth.forgot_password.email_input', address);
      passCaptcha();
      await press('auth.forgot_password.submit_button');
      const label = control(RESEND).textContent;
      await passTime(10_000);
      await press(BACK);
      return label;
    }

    expect(await askFor('ada@example.org')).toBe('Resend in 60s');
    expect(await askFor('ADA@example.org')).toBe('Resend in 50s');
    expect(await askFor('bo@example.org')).toBe('Resend in 60s');
    expect(auth.requestPasswordReset.mock.calls.map(([to]) => to)).toEqual(['ada@example.org', 'bo@example.org']);
  });
});

describe('a reset link', () => {
  const LINK = { token: 'reset-token', email: 'ada@example.org' };
  const CONTINUE = 'auth.reset_password.continue_button';
  const LEAVE = 'auth.reset_password.leave_button';
  beforeEach(() => resetPassword.mockResolvedValue({ error: null }));

  async function setPassword() {
    type('auth.reset_password.password_input', 'new password');
    type('auth.reset_password.confirm_password_input', 'new password');
    await press('auth.reset_password.submit_button');
  }

  test('holds a signed-in user until the password is set and they go on', async () => {
    const app = await renderSignIn([{ name: 'SignIn', params: LINK }], ADA);
    await setPassword();
    expect(resetPassword).toHaveBeenCalledWith({ newPassword: 'new password', token: 'reset-token' });
    expect([app.routeNames(), control(CONTINUE).textContent]).toEqual([['SignIn'], 'Continue to Kestova']);

    await press(CONTINUE);
    expect(app.routeNames()).toEqual(['MainApp']);
  });

  test('of somebody else asks before it replaces the signed-in user', async () => {
    await renderSignIn([{ name: 'SignIn', params: { ...LINK, email: 'grace@example.org' } }], ADA);
    await setPassword();
    expect(resetPassword).not.toHaveBeenCalled();
    const [, email, choices] = jest.mocked(showAlert).mock.lastCall ?? [];
    expect(email).toBe('ada@example.org');
    await act(async () => void (await choices?.[1]?.onPress?.()));
    expect(resetPassword).toHaveBeenCalledTimes(1);
  });

  test('is not swept away by the sign-in screens beneath it', async () => {
    const app = await renderSignIn([{ name: 'SignIn' }, { name: 'EmailSignIn' }, { name: 'SignIn', params: LINK }]);
    await setPassword();
    await app.setUser(ADA);
    expect(heading()).toBe('Password updated!');
  });

  test.each([
    ['has no token yet', () => captchaPosts('{"type":"hidden"}'), 0],
    ['passes, but the sign-in fails', passCaptcha, 1],
  ])('offers to sign in when the challenge %s', async (_, challenge, attempts) => {
    const app = await renderSignIn([{ name: 'SignIn', params: LINK }]);
    app.auth.signInWithEmail.mockRejectedValue(refusal('NO'));
    challenge();
    await setPassword();
    expect(app.auth.signInWithEmail).toHaveBeenCalledTimes(attempts);
    expect([control(CONTINUE).textContent, errorsCounted()]).toEqual(['Sign in', []]);

    await press(CONTINUE);
    await app.setUser(ADA);
    expect(app.routeNames()).toEqual(['MainApp']);
  });

  test.each([
    [null, 'Back to sign in', 'SignIn'],
    [ADA, 'Continue to Kestova', 'MainApp'],
  ])('can be left without a new password (signed in: %j)', async (user, label, route) => {
    const app = await renderSignIn([{ name: 'SignIn', params: LINK }], user);
    expect(control(LEAVE).textContent).toBe(label);
    await press(LEAVE);
    expect([app.routeNames(), screen.queryByRole('heading')]).toEqual([[route], null]);
  });

  test('that has expired says so and leads on', async () => {
    resetPassword.mockResolvedValue({ error: { code: 'INVALID_TOKEN' } });
    const app = await renderSignIn([{ name: 'SignIn', params: LINK }], ADA);
    await setPassword();
    expect(lastAnnounced()).toContain('This password reset link is invalid or has expired.');
    expect(errorsCounted()).toEqual([{ method: 'password_reset', error_code: 'invalid_token' }]);

    await press('auth.reset_password.back_to_sign_in_button');
    expect(app.routeNames()).toEqual(['MainApp']);
  });

  test('a reset that fails says so and keeps the texts', async () => {
    resetPassword.mockRejectedValue(new Error('offline'));
    await renderSignIn([{ name: 'SignIn', params: LINK }]);
    await setPassword();

    expect(screen.getByTestId('password-error').textContent).toBe('Failed to reset password. Please try again.');
    expect(lastAnnounced()).toBe('Failed to reset password. Please try again.');
    expect(errorsCounted()).toEqual([{ method: 'password_reset', error_code: 'unknown' }]);
    expect(valueOf('auth.reset_password.password_input')).toBe('new password');
  });

  test('with an error it covers the open page, which returns as it was', async () => {
    await renderSignIn([{ name: 'SignIn' }]);
    await press('auth.sign_in.email_button');
    await passTime(500);
    type(EMAIL, 'ada@exam');

    act(() => rootNavigationRef.navigate('SignIn', { ...LINK, error: 'INVALID_TOKEN' }));
    await press('auth.reset_password.back_to_sign_in_button');
    expect([heading(), valueOf(EMAIL)]).toEqual(['Welcome back', 'ada@exam']);
  });
});
