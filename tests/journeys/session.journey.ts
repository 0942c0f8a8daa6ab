import type { Page } from '@playwright/test';
import { randomUUID } from 'node:crypto';
import { testBrowser } from '../../localservice/testing/testBrowser.ts';
import type { App } from '../support/app.ts';
import { elsewhere } from '../support/library.ts';
import { CONFIRM_DELETION, DECLINE_RESTORE, deletionLink, RESTORE, scheduleDeletion } from '../support/session.ts';
import { answerConsent, newestLink, openSignIn, PASSWORD, signInByEmail } from '../support/signIn.ts';
import { expect, test } from '../support/test.ts';

const storedUser = (page: Page) => page.evaluate(() => localStorage.getItem('kestova_user'));

/** The user whom the browser's cookie stands for. */
async function cookieOwner(page: Page) {
  const session = await page.request.get('/api/auth/get-session');
  return ((await session.json()) as { user: { id: string } } | null)?.user;
}

/** Leaves the tab and comes back, which makes the app read again what it shows. */
async function returnToTab(page: Page) {
  await page.evaluate(() => {
    for (const value of ['hidden', 'visible']) {
      Object.defineProperty(document, 'visibilityState', { value, configurable: true });
      document.dispatchEvent(new Event('visibilitychange', { bubbles: true }));
    }
  });
}

async function dismissAlert(page: Page, text: string) {
  await page.getByRole('alertdialog').filter({ hasText: text }).getByRole('button', { name: 'OK' }).click();
}

/** Signs somebody up on another device, and answers the link that they are mailed. */
async function verificationLink(app: App, name: string) {
  const email = `${randomUUID()}@example.org`;
  await testBrowser(app.origin).authWithCaptcha('sign-up/email', { name, email, password: PASSWORD });
  return newestLink(app, email);
}

test('an account scheduled for deletion is left alone, or restored', async ({ app, page }) => {
  const user = await app.signIn({ password: PASSWORD });
  await scheduleDeletion(app, user);
  await app.open();

  await app.tap(DECLINE_RESTORE);
  await app.expectScreen('SignIn');
  await expect(app.control(RESTORE)).toBeHidden();
  expect(await cookieOwner(page)).toBeUndefined();

  await signInByEmail(app, user.email);
  await page.route('**/api/v2/users/restore', (route) => route.fulfill({ status: 400, json: {} }), { times: 1 });
  await app.tap(RESTORE);
  await dismissAlert(page, 'Failed to restore account. Please try again later.');
  await page.keyboard.press('Escape');

  await app.tap(RESTORE);
  await expect(app.control(RESTORE)).toBeHidden();
  await app.expectScreen('StudySets');
});

test('a deletion link opened signed out deletes the account, once its owner has signed in', async ({ app, page }) => {
  const user = await app.createUser({ password: PASSWORD });
  const link = await deletionLink(app, user);

  await openSignIn(app, link);
  await expect(page).toHaveURL('/');
  await expect(app.control(CONFIRM_DELETION)).toHaveText('Sign in');
  await app.tap(CONFIRM_DELETION);
  await signInByEmail(app, user.email);

  await expect(page.getByText(`Permanently delete the account for ${user.email}?`)).toBeVisible();
  await app.tap(CONFIRM_DELETION);
  await dismissAlert(page, 'Account deleted');
  await app.expectScreen('SignIn');
  expect(await storedUser(page)).toBeNull();

  await signInByEmail(app, user.email);
  await expect(page.getByText('Invalid email or password.').first()).toBeVisible();
});

test('an ended session signs out once, and so does the next one', async ({ app, page }) => {
  const user = await app.signIn();
  const signOuts: unknown[] = [];
  page.on('request', (request) => request.url().endsWith('/api/auth/sign-out') && signOuts.push(request));
  await app.open();
  await app.expectScreen('StudySets');

  async function endSession() {
    await app.testSwitch('sessions/end', { userId: user.id });
    await returnToTab(page);
    await app.expectScreen('SignIn');
  }

  await endSession();
  expect(signOuts).toHaveLength(1);

  await answerConsent(app, 'auth.sign_in.google_button', user);
  await app.expectScreen('StudySets');
  await endSession();
  expect(signOuts).toHaveLength(2);
});

test("another student's verification link leaves nothing of the first", async ({ app, page, context }) => {
  const ada = await app.signIn();
  await elsewhere(app, ada).users.update({ theme: 'dark' });
  await app.open();
  await app.expectScreen('StudySets');
  await expect(page.locator('html')).toHaveCSS('background-color', 'rgb(17, 17, 17)');

  // A mail program opens its links in a new tab.
  const mailTab = await context.newPage();
  await mailTab.goto(await verificationLink(app, 'Ben Okafor'));
  await expect.poll(() => storedUser(mailTab)).toContain('Ben Okafor');
  await returnToTab(page);

  for (const tab of [mailTab, page]) {
    await expect(tab.locator('html')).not.toHaveCSS('background-color', 'rgb(17, 17, 17)');
  }
});

test('a verification link that is not valid says so, once', async ({ app, page }) => {
  await openSignIn(app, '/auth-result?token=forged');
  await dismissAlert(page, 'This verification link is invalid or has expired. Please request a new one.');
  await expect(page).toHaveURL('/');
});

test('a sign-out that the service never heard of holds, and is made up for', async ({ app, page }) => {
  const user = await app.signIn();
  await scheduleDeletion(app, user);
  await app.open();
  await app.control(RESTORE).waitFor();

  await page.route('**/api/**', (route) => route.abort());
  await app.tap(DECLINE_RESTORE);
  await app.expectScreen('SignIn');
  expect(await cookieOwner(page)).toMatchObject({ id: user.id });

  await page.unrouteAll();
  await page.reload();
  await expect.poll(() => cookieOwner(page)).toBeUndefined();
  await app.expectScreen('SignIn');
  expect(await storedUser(page)).toBeNull();
});
