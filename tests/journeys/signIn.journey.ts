import { testBrowser } from '../../localservice/testing/testBrowser.ts';
import type { App } from '../support/app.ts';
import { elsewhere } from '../support/library.ts';
import {
  answerConsent,
  newestLink,
  openNewestLink,
  openSignIn,
  PASSWORD,
  signInByEmail,
  submitEmailForm,
  submitNewPassword,
} from '../support/signIn.ts';
import { expect, test } from '../support/test.ts';

const SUBMIT = 'auth.email_form.submit_button';
const RESEND = 'auth.check_email.resend_button';
const CONTINUE = 'auth.reset_password.continue_button';
const GOOGLE = 'auth.sign_in.google_button';
const APPLE = 'auth.sign_in.apple_button';
const NEW_PASSWORD = 'battery staple';

const newAddress = () => `new-${crypto.randomUUID().slice(0, 8)}@example.org`;
const signInScreen = (app: App) => app.page.getByTestId(/^screen\.(Email)?SignIn$/).filter({ visible: true });

/** The pages share one route, so each is audited as it is met. */
async function expectPage(app: App, title: string) {
  await expect(app.page.getByRole('heading', { name: title })).toBeVisible();
  await app.audit();
}

async function expectToast(app: App, text: string) {
  await expect(app.toast(text)).toBeVisible();
}

async function expectSignedInAs(app: App, email: string) {
  await app.expectScreen('StudySets');
  expect(await (await app.page.request.get('/api/auth/get-session')).json()).toMatchObject({ user: { email } });
}

/** Ends the session and reopens the app as a sign-out leaves it. */
async function comeBackSignedOut(app: App) {
  await app.page.context().clearCookies();
  await app.page.evaluate(() => localStorage.removeItem('kestova_user'));
  await app.page.reload();
}

test('from the intro to a new account: the mailed link signs in, and a reload keeps the user', async ({
  app,
  page,
}) => {
  const email = newAddress();
  await app.open();
  await app.tap('onboarding.intro.sign_in_button');
  await app.tap('auth.sign_in.email_button');
  await app.tap('auth.email_form.switch_mode_button');
  await expectPage(app, 'Create your account');
  await submitEmailForm(app, { name: 'Mina Okafor', email, password: PASSWORD });
  await expectPage(app, 'Check your email');
  await expect(signInScreen(app)).toContainText(`We sent a verification link to ${email}.`);

  const [mailbox] = await Promise.all([page.context().waitForEvent('page'), app.tap('auth.check_email.mailbox_link')]);
  const link = await mailbox.getByRole('article').filter({ hasText: email }).getByRole('link').getAttribute('href');
  await app.open(link ?? '');
  await expectSignedInAs(app, email);
  await page.reload();
  await expectSignedInAs(app, email);
});

test("a stranger's sign-up with her address leaves a student her account, and its first link", async ({
  app,
  page,
}) => {
  const [stranger, email, strangersPassword] = [testBrowser(app.origin), newAddress(), 'not hers at all'];
  await openSignIn(app);
  await app.tap('auth.sign_in.email_button');
  await app.tap('auth.email_form.switch_mode_button');
  await submitEmailForm(app, { name: 'Mina Okafor', email, password: PASSWORD });
  const link = await newestLink(app, email);
  await stranger.authWithCaptcha('sign-up/email', { name: 'Mina Okafor', email, password: strangersPassword });

  // Her own password counts no more, but brings another mail, which tells why.
  await app.back();
  await submitEmailForm(app, { email, password: PASSWORD });
  await expectPage(app, 'Check your email');
  expect((await app.mailsTo(email))[0]?.text).toContain('with different passwords');

  await app.open(link);
  await expectPage(app, 'Set new password');
  await page.reload();
  await expectPage(app, 'Set new password');
  await submitNewPassword(app, NEW_PASSWORD);
  await app.tap(CONTINUE);
  await expectSignedInAs(app, email);
  await stranger.authWithCaptcha('sign-in/email', { email, password: strangersPassword });
  expect(await stranger.user()).toBeUndefined();
});

test('an unverified address gets a new mail at sign-in, and another once the countdown is over', async ({
  app,
  page,
}) => {
  const email = newAddress();
  const mailCount = async () => (await app.mailsTo(email)).length;
  await openSignIn(app);
  await app.tap('auth.sign_in.email_button');
  await app.tap('auth.email_form.switch_mode_button');
  await submitEmailForm(app, { name: 'Mina Okafor', email, password: PASSWORD });
  await app.control(RESEND).waitFor();

  await app.back();
  await submitEmailForm(app, { email, password: PASSWORD });
  await expect(app.control(RESEND)).toHaveText(/^Resend in [1-5]\ds$/);
  await expect(app.control(RESEND)).toBeDisabled();
  await expect.poll(mailCount).toBe(2);

  await page.clock.setSystemTime(Date.now() + 60_000);
  await app.tap(RESEND);
  await expect(app.control(RESEND)).toHaveText(/Email resent|Resend in/);
  await expect.poll(mailCount).toBe(3);
});

test('a wrong password and a lost connection are told apart, and the keyboard alone signs in', async ({
  app,
  page,
}) => {
  const { email } = await app.createUser({ password: PASSWORD });
  await openSignIn(app);
  await signInByEmail(app, email, 'not my password');
  await expectToast(app, 'Invalid email or password.');

  await page.route('**/api/auth/sign-in/email', (route) => route.abort(), { times: 1 });
  await submitEmailForm(app, { email, password: PASSWORD });
  await expectToast(app, 'Something went wrong. Please try again.');

  await expect(app.control(SUBMIT)).toBeEnabled();
  await app.control('auth.email_form.email_input').press('Enter');
  await page.keyboard.press('Enter');
  await expectSignedInAs(app, email);

  await comeBackSignedOut(app);
  await expect(app.control('auth.sign_in.email_button')).toContainText('Last used');
});

test('a forgotten password is replaced through the mailed link, which then is spent', async ({ app, page }) => {
  const { email } = await app.createUser({ password: PASSWORD });
  await openSignIn(app);
  await app.tap('auth.sign_in.email_button');
  await app.tap('auth.email_form.forgot_password_button');
  await expectPage(app, 'Reset password');
  await app.control('auth.forgot_password.email_input').fill(email);
  await app.tap('auth.forgot_password.submit_button');
  await expect(signInScreen(app)).toContainText(`We sent a password reset link to ${email}`);

  const link = await newestLink(app, email);
  await Promise.all([page.waitForResponse('**/local/captcha'), app.open(link)]);
  await expect(app.control('auth.reset_password.password_input')).toBeFocused();
  await expect(page).toHaveURL('/');
  await submitNewPassword(app, NEW_PASSWORD, NEW_PASSWORD.toUpperCase());
  await expect(page.getByTestId('password-error')).toHaveText("Passwords don't match.");
  await expectPage(app, 'Set new password');

  await submitNewPassword(app, NEW_PASSWORD);
  await expectPage(app, 'Password updated!');
  await expect(app.control(CONTINUE)).toHaveText('Continue to Kestova');
  await app.tap(CONTINUE);
  await expectSignedInAs(app, email);

  await app.open(link);
  await expect(signInScreen(app)).toContainText('This password reset link is invalid or has expired.');
});

test('a mailed password link outlasts a reload, but holds nobody who wants something else', async ({ app, page }) => {
  const user = await app.signIn();
  await elsewhere(app, user).users.requestPasswordLink();
  await openNewestLink(app, user.email);
  await expectPage(app, 'Set new password');
  await page.reload();
  await expectPage(app, 'Set new password');
  await app.open('/');
  await expectSignedInAs(app, user.email);
  await page.reload();
  await expectSignedInAs(app, user.email);

  await openNewestLink(app, user.email);
  await app.tap('auth.reset_password.leave_button');
  await expectSignedInAs(app, user.email);
  await page.reload();
  await expectSignedInAs(app, user.email);

  await openNewestLink(app, user.email);
  await app.testSwitch('links/expire', { userId: user.id });
  await submitNewPassword(app, NEW_PASSWORD);
  await expect(signInScreen(app)).toContainText('This password reset link is invalid or has expired.');
  await page.reload();
  await expectSignedInAs(app, user.email);

  await comeBackSignedOut(app);
  await elsewhere(app, user).users.requestPasswordLink();
  await openNewestLink(app, user.email);
  await expectPage(app, 'Set new password');
  await page.goBack();
  await app.control('auth.sign_in.email_button').waitFor();
});

test('a signed-in user sets a password through a link, and an expired link leads back to sign-in', async ({
  app,
  page,
}) => {
  const user = await app.signIn();
  await elsewhere(app, user).users.requestPasswordLink();
  await openNewestLink(app, user.email);
  await submitNewPassword(app, NEW_PASSWORD);
  await app.tap(CONTINUE);
  await expectSignedInAs(app, user.email);

  await comeBackSignedOut(app);
  await app.tap('auth.sign_in.email_button');
  await app.tap('auth.email_form.forgot_password_button');
  await app.control('auth.forgot_password.email_input').fill(user.email);
  await app.tap('auth.forgot_password.submit_button');
  await app.control(RESEND).waitFor();
  await app.testSwitch('links/expire', { userId: user.id });

  await openNewestLink(app, user.email);
  await expect(signInScreen(app)).toContainText('This password reset link is invalid or has expired.');
  await expect(page.getByRole('textbox')).toHaveCount(0);
  await app.tap('auth.reset_password.back_to_sign_in_button');
  await signInByEmail(app, user.email, NEW_PASSWORD);
  await expectSignedInAs(app, user.email);
});

test('Google and Apple: a cancel is silent, a refusal is told, and the way in is remembered', async ({ app, page }) => {
  const [atGoogle, atApple] = [newAddress(), newAddress()];
  await openSignIn(app);

  await answerConsent(app, GOOGLE, 'Cancel');
  await expect(app.control(GOOGLE)).toBeEnabled();
  await expect(page.getByTestId('notification-banner')).toHaveCount(0);

  await answerConsent(app, APPLE, 'Refuse');
  await expectToast(app, 'Unable to sign in with Apple. Please try again.');
  await expect(page.getByText('Last used')).toHaveCount(0);

  await answerConsent(app, GOOGLE, { name: 'Mina Okafor', email: atGoogle });
  await expectSignedInAs(app, atGoogle);
  await comeBackSignedOut(app);
  await expect(app.control(GOOGLE)).toContainText('Last used');

  await answerConsent(app, APPLE, { name: 'Jonas Weber', email: atApple });
  await expectSignedInAs(app, atApple);
  await comeBackSignedOut(app);
  await expect(app.control(APPLE)).toContainText('Last used');
  await expect(page.getByText('Last used')).toHaveCount(1);
});

test('a failing captcha lets nothing through; an interactive one shows until it is answered', async ({ app, page }) => {
  const { email } = await app.createUser({ password: PASSWORD });
  const captcha = page.getByTestId('captcha');
  await app.testSwitch('captcha', { outcome: 'error' });
  await openSignIn(app);
  await Promise.all([page.waitForResponse('**/mobile-turnstile.html*'), app.tap('auth.sign_in.email_button')]);
  await app.control('auth.email_form.email_input').fill(email);
  await app.control('auth.email_form.password_input').fill(PASSWORD);

  // Only the captcha's own frame is believed.
  await page.evaluate(() => postMessage('{"type":"success","token":"forged"}', '*'));
  await expect(captcha).toHaveCSS('opacity', '0');
  await expect(app.control(SUBMIT)).toBeDisabled();

  await app.testSwitch('captcha', { outcome: 'interactive' });
  await app.control('auth.email_form.password_input').press('Enter');
  await expectToast(app, 'Something went wrong. Please try again.');
  await expect(captcha).toHaveCSS('opacity', '1');
  await expect(app.control('auth.email_form.password_input')).not.toBeFocused();

  await captcha.frameLocator('iframe').getByRole('button', { name: 'I am human' }).click();
  await expect(captcha).toHaveCSS('opacity', '0');
  await app.tap(SUBMIT);
  await expectSignedInAs(app, email);
});
