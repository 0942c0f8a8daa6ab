import { readFileSync } from 'node:fs';
import type { Page } from '@playwright/test';
import type { TestUser } from '../../localservice/testing/testUsers.ts';
import { driveApp, type App } from '../support/app.ts';
import { card } from '../support/home.ts';
import { addManySets, elsewhere } from '../support/library.ts';
import {
  CONFIRM_DELETION,
  DECLINE_RESTORE,
  deletionLink,
  RESTORE,
  returnToTab,
  scheduleDeletion,
  verificationLink,
} from '../support/session.ts';
import { answerAlert } from '../support/settings.ts';
import { answerConsent, openSignIn, PASSWORD, signInByEmail } from '../support/signIn.ts';
import { expect, test } from '../support/test.ts';

const AVATAR = 'library.home.settings_button';
const DARK_GROUND = 'rgb(17, 17, 17)';

const storedUser = (page: Page) => page.evaluate(() => localStorage.getItem('kestova_user'));

/** The user whom the browser's cookie stands for. */
async function cookieOwner(page: Page) {
  const session = await page.request.get('/api/auth/get-session');
  return ((await session.json()) as { user: { id: string } } | null)?.user;
}

async function addOneSet(app: App, user: TestUser) {
  const [set] = await addManySets(app, user, 1);
  return set?.id ?? '';
}

async function addPhoto(app: App, user: TestUser) {
  const api = elsewhere(app, user);
  const body = readFileSync('assets/app/icon.png');
  const files = [{ filename: 'me.png', contentType: 'image/png', size: body.length }];
  const { data } = await api.uploads.presign({ files, uploadType: 'profile-picture' });
  for (const { uploadUrl, headers, fileUrl } of data.uploads) {
    await fetch(uploadUrl, { method: 'PUT', headers, body });
    await api.users.commitProfilePicture({ fileUrl });
  }
}

test('an account scheduled for deletion is left alone, or restored', async ({ app, page }) => {
  const user = await app.signIn({ password: PASSWORD });
  const setId = await addOneSet(app, user);
  await scheduleDeletion(app, user);
  await app.open();

  await app.tap(DECLINE_RESTORE);
  await app.expectScreen('SignIn');
  await expect(app.control(RESTORE)).toBeHidden();
  expect(await cookieOwner(page)).toBeUndefined();

  await signInByEmail(app, user.email);
  await page.route('**/api/v2/users/restore', (route) => route.fulfill({ status: 400, json: {} }), { times: 1 });
  await app.tap(RESTORE);
  await answerAlert(app, 'Failed to restore account. Please try again later.');
  await page.keyboard.press('Escape');

  await app.tap(RESTORE);
  await expect(app.control(RESTORE)).toBeHidden();
  await expect(card(app, setId)).toBeVisible();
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
  await answerAlert(app, 'Account deleted');
  await app.expectScreen('SignIn');
  expect(await storedUser(page)).toBeNull();

  await signInByEmail(app, user.email);
  await expect(page.getByText('Invalid email or password.').first()).toBeVisible();
});

test('three 401s at once sign out once, and after the next sign-in a 401 does so again', async ({ app, page }) => {
  const user = await app.signIn();
  const setId = await addOneSet(app, user);
  const endSession = () => app.testSwitch('sessions/end', { userId: user.id });
  let signOuts = 0;
  page.on('request', (request) => request.url().endsWith('/api/auth/sign-out') && signOuts++);

  // The first requests wait for each other, to reach the service together.
  let waiting = 0;
  const threeAreWaiting = Promise.withResolvers<void>();
  await page.route(/\/api\/v2\/(users|studysets)/, async (route) => {
    if (++waiting === 3) threeAreWaiting.resolve();
    await threeAreWaiting.promise;
    await route.continue();
  });

  await endSession();
  // The profile, the folders and the list.
  await app.open();
  await app.expectScreen('SignIn');
  expect(signOuts).toBe(1);

  await answerConsent(app, 'auth.sign_in.google_button', user);
  await expect(card(app, setId)).toBeVisible();
  await endSession();
  await returnToTab(page);
  await app.expectScreen('SignIn');
  expect(signOuts).toBe(2);
});

test("another student's verification link asks first, and then leaves nothing of the first, in any tab", async ({
  app,
  page,
  context,
}) => {
  const ada = await app.signIn();
  const setId = await addOneSet(app, ada);
  await addPhoto(app, ada);
  await elsewhere(app, ada).users.update({ theme: 'dark' });
  await app.open();
  await expect(card(app, setId)).toBeVisible();
  await expect(app.control(AVATAR).getByTestId('profile-photo')).toBeVisible();
  await expect(page.locator('html')).toHaveCSS('background-color', DARK_GROUND);

  // No newer list reaches this tab, so only the change of user can take Ada's card away.
  await page.route(/\/api\/v2\/studysets\/?(\?|$)/, () => {});

  // A mail program opens its links in a new tab.
  const link = await verificationLink(app, 'Ben Okafor');
  const mailTab = driveApp(await context.newPage(), app.origin, { audits: false });
  await mailTab.open(link);
  await answerAlert(mailTab, 'Are you sure you want to sign out?', 'Cancel');
  await expect(mailTab.control(AVATAR).getByTestId('profile-photo')).toBeVisible();
  await mailTab.open(link);
  await answerAlert(mailTab, ada.email, 'Sign Out');
  await expect(mailTab.control(AVATAR)).toHaveText('BO');
  await returnToTab(page);

  for (const tab of [mailTab, app]) {
    await expect(tab.control(AVATAR)).toHaveText('BO');
    await expect(tab.page.getByTestId('study-set-card')).toHaveCount(0);
    await expect(tab.page.locator('html')).not.toHaveCSS('background-color', DARK_GROUND);
  }
  expect(await storedUser(page)).toContain('Ben Okafor');

  await app.open(link);
  await answerAlert(app, 'This verification link is invalid or has expired. Please request a new one.');
});

test('a sign-out that the service never heard of holds, and is made up for', async ({ app, page }) => {
  const user = await app.signIn();
  await app.open();
  await app.tap(AVATAR);
  await app.tap('settings.menu.sign_out_button');

  await page.route('**/api/**', (route) => route.abort());
  await answerAlert(app, 'Are you sure you want to sign out?', 'Sign Out');
  await app.expectScreen('SignIn');
  expect(await cookieOwner(page)).toMatchObject({ id: user.id });

  await page.unrouteAll();
  await page.reload();
  await expect.poll(() => cookieOwner(page)).toBeUndefined();
  await app.expectScreen('SignIn');
  expect(await storedUser(page)).toBeNull();
});
