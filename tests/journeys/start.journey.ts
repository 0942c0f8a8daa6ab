import type { Page } from '@playwright/test';
import { card, drawerRow, openDrawer } from '../support/home.ts';
import { addManySets, elsewhere } from '../support/library.ts';
import { chunk, holdBack, lose } from '../support/network.ts';
import { CONFIRM_DELETION, deletionLink, RESTORE, scheduleDeletion } from '../support/session.ts';
import { expect, test } from '../support/test.ts';

const PROFILE = /\/api\/v2\/users\/?$/;
const RETRY = 'study_set.network_error.retry_button';

const lost = (page: Page, url: RegExp) => page.waitForEvent('requestfailed', (request) => url.test(request.url()));

for (const language of ['en', 'de'] as const) {
  test(`a signed-in start (${language}) asks for profile, folders and list together, and for each once`, async ({
    app,
    page,
  }) => {
    const user = await app.signIn();
    const [set] = await addManySets(app, user, 3);
    await elsewhere(app, user).users.update({ language });
    await app.store({ 'kestova.locale': language });
    const calls: string[] = [];
    page.on('request', (request) => calls.push(...(/\/api\/v2\/([^?]*)/.exec(request.url())?.slice(1) ?? [])));
    const profile = await holdBack(page, PROFILE);

    await app.open();
    await expect.poll(() => calls.toSorted()).toEqual(['studysets', 'studysets/folders', 'users']);
    profile.release();
    await expect(card(app, set!.id)).toBeVisible();
    await app.tap('library.home.settings_button');
    await app.expectScreen('Settings');

    // The live talk's settings follow once the first screen is done.
    await expect.poll(() => calls.slice(3)).toEqual(['studysets/podcast/live/config']);
  });
}

test("the page of a Wi-Fi portal is no answer: the student's language stays, and the library comes once it is gone", async ({
  app,
  page,
}) => {
  const user = await app.signIn();
  const [set] = await addManySets(app, user, 1);
  await elsewhere(app, user).users.update({ language: 'de' });
  await app.store({ 'kestova.locale': 'de' });
  await page.route('**/api/**', (route) => route.fulfill({ contentType: 'text/html', body: '<h1>Campus Wi-Fi</h1>' }));

  await app.open();
  await expect(app.control(RETRY)).toBeVisible();
  expect(await page.evaluate(() => localStorage.getItem('kestova.locale'))).toBe('de');

  await page.unroute('**/api/**');
  await expect(card(app, set!.id)).toBeVisible();
});

test('the cards and the drawer offer another try when their code is lost, and icons come by themselves', async ({
  app,
  page,
}) => {
  const user = await app.signIn();
  const [set] = await addManySets(app, user, 1);
  const findCards = await lose(page, chunk('library'));
  const findDrawer = await lose(page, chunk('FolderSidebarContent'));
  const findIcons = await lose(page, chunk('iconMap'));
  // Else the cards and the drawer would come by themselves, maybe before the tap.
  await lose(page, /\/app-version$/);
  const drawer = page.getByRole('dialog', { name: 'Folders' });

  await app.open();
  await expect(app.control(RETRY)).toBeVisible();
  await findCards();
  await app.tap(RETRY);
  await expect(card(app, set!.id)).toBeVisible();

  await openDrawer(app);
  await expect(drawer.getByRole('alert')).toBeVisible();
  await findDrawer();
  await app.tap(RETRY);
  await drawerRow(app, 'All Study Sets').click();
  await expect(drawer).toBeHidden();

  await app.tap('library.home.settings_button');
  await app.expectScreen('Settings');
  const icon = app.control('settings.menu.account_item').locator('svg[viewBox="0 0 48 48"]');
  await expect(icon).toHaveCount(0);
  await findIcons();
  await expect(icon).toHaveCount(1, { timeout: 45_000 });
});

test('sign-in offers another try when its code is lost', async ({ app, page }) => {
  await app.store({ has_completed_onboarding: 'true' });
  const findSignIn = await lose(page, chunk('SignInRoute'));

  await app.open();
  await expect(page.getByText('Check your connection and try again.')).toBeVisible();
  await expect(app.control('navigation.header.back_button')).toHaveCount(0);
  await findSignIn();
  await app.tap('study_set.network_error.retry_button');
  await expect(app.control('auth.sign_in.email_button')).toBeVisible();
});

test('the deletion dialog and the restore overlay still come when their code is lost once', async ({ app, page }) => {
  const user = await app.signIn();
  for (const name of ['AccountDeletionConfirmationDialog', 'RestoreAccountOverlay']) {
    await page.route(chunk(name), (route) => route.abort(), { times: 1 });
  }

  const link = await deletionLink(app, user);
  await Promise.all([lost(page, chunk('AccountDeletionConfirmationDialog')), page.goto(link)]);
  await expect(app.control(CONFIRM_DELETION)).toBeVisible();

  await scheduleDeletion(app, user);
  await Promise.all([lost(page, chunk('RestoreAccountOverlay')), app.open()]);
  await expect(app.control(RESTORE)).toBeVisible();
});
