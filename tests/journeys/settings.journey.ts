import { readFile } from 'node:fs/promises';
import type { App } from '../support/app.ts';
import { addPendingUpload, answerAlert, openSettings } from '../support/settings.ts';
import { answerConsent, openNewestLink, PASSWORD, signInByEmail, submitNewPassword } from '../support/signIn.ts';
import { expect, test } from '../support/test.ts';

const BACK = 'navigation.header.back_button';
const PROMPT_CONFIRM = 'sheets.text_prompt_sheet.confirm_button';
const PROVIDER = 'settings.account.sign_in_provider_item';

async function reopen(app: App, ...screens: Parameters<typeof openSettings>[1][]) {
  await app.open();
  await openSettings(app, ...screens);
}

test('a new name and photo show in the header and outlive a reload', async ({ app, page }) => {
  await app.signIn();
  await reopen(app, 'Account');
  const nameCard = app.control('settings.account.name_item');
  await expect(nameCard).toContainText('Ada Lindqvist');

  await app.tap('settings.account.name_item');
  await expect(app.control(PROMPT_CONFIRM)).toBeDisabled();
  await page.getByRole('textbox', { name: 'Name' }).fill('  Grace Brewster Okafor ');
  await app.tap(PROMPT_CONFIRM);
  await expect(nameCard).toContainText('Grace Brewster Okafor');
  await expect(app.control('settings.account.photo_button')).toContainText('GO');

  await app.tap('settings.account.photo_button');
  const chooser = page.waitForEvent('filechooser');
  await answerAlert(app, 'Choose an option', 'Choose from Gallery');
  await (await chooser).setFiles('assets/app/icon.png');
  await expect(page.getByTestId('account-photo').locator('img')).toHaveJSProperty('naturalWidth', 300);

  await app.tap(BACK);
  await app.expectScreen('Settings');
  await app.tap(BACK);
  const headerPhoto = page.getByTestId('profile-photo').filter({ visible: true }).locator('img');
  await expect(headerPhoto).toHaveAttribute('src', /profile-picture\.jpg/);

  await reopen(app, 'Account');
  await expect(nameCard).toContainText('Grace Brewster Okafor');
  await expect(page.getByTestId('account-photo').locator('img')).toHaveJSProperty('naturalWidth', 300);
});

test('the address changes once the links in both mails have been opened', async ({ app, page }) => {
  const { email } = await app.signIn();
  const newEmail = `new-${email}`;
  await reopen(app, 'Account');

  await app.tap('settings.account.email_item');
  const field = page.getByRole('textbox', { name: 'New email address' });
  await field.fill(email.toUpperCase());
  await expect(app.control(PROMPT_CONFIRM)).toBeDisabled();
  await field.fill(newEmail.toUpperCase());
  await app.tap(PROMPT_CONFIRM);
  await answerAlert(app, `We sent a confirmation link to ${email}. Didn't get it? ${newEmail} may`);
  await expect(field).toBeHidden();
  await expect(app.control('settings.account.email_item')).toHaveText(`Email${email}`);

  for (const address of [email, newEmail]) {
    const verified = page.waitForResponse(/\/verify-email/);
    await openNewestLink(app, address);
    await verified;
  }
  await reopen(app, 'Account');
  await expect(app.control('settings.account.email_item')).toHaveText(`Email${newEmail}`);
});

test('Google is linked and unlinked, but never as the last way to sign in', async ({ app, page }) => {
  const user = await app.signIn();
  await reopen(app, 'Account');
  const card = (provider: string) => app.control(PROVIDER, { provider });
  const connect = async (provider: string, answer: Parameters<typeof answerConsent>[2]) => {
    await expect(card(provider)).toContainText('Not connected');
    await answerConsent(app, PROVIDER, answer, { provider });
  };

  await connect('google', 'Cancel');
  await connect('google', 'Refuse');
  await answerAlert(app, "We couldn't connect that account.");
  await connect('google', user);
  await expect(card('google')).toHaveText('GoogleConnected');
  await card('google').click();
  await answerAlert(app, 'You need at least one way to sign in.');

  await connect('apple', user);
  await expect(card('apple')).toHaveText('AppleConnected');
  await card('google').click();
  await answerAlert(app, 'Disconnect Google?', 'Disconnect');
  await expect(card('google')).toHaveText('GoogleNot connected');

  await page.context().clearCookies();
  await app.signIn();
  await reopen(app, 'Account');
  await connect('apple', user);
  await answerAlert(app, 'already connected to a different Kestova account');
});

test("the Password card's link sets a password; then the other devices sign out, and this one", async ({
  app,
  page,
}) => {
  const { email, cookie: firstSession } = await app.signIn();
  const statusWith = async (cookie: string) =>
    (await page.request.get('/api/v2/users', { headers: { cookie } })).status();
  await reopen(app, 'Account');
  await expect(app.control('settings.account.password_item')).toContainText('Not set');
  await app.tap('settings.account.password_item');
  await answerAlert(app, "We'll email you a link to set your password.", 'Send link');
  await answerAlert(app, 'Check your email for a link to set your password.');

  await openNewestLink(app, email);
  await submitNewPassword(app, PASSWORD);
  await app.tap('auth.reset_password.continue_button');
  await openSettings(app, 'Account');
  await expect(app.control('settings.account.password_item')).toContainText('••••••••');

  // Setting the password has signed in anew, so the first session now stands for another device.
  const thisSession = (await page.context().cookies()).map(({ name, value }) => `${name}=${value}`).join('; ');
  expect(await statusWith(firstSession)).toBe(200);
  await app.tap('settings.account.data_control_item');
  await app.tap('settings.data_control.sign_out_other_devices_item');
  await answerAlert(app, 'End your sessions on every device except this one.', 'Sign out');
  await answerAlert(app, 'Signed out of all other devices.');
  expect([await statusWith(firstSession), await statusWith(thisSession)]).toEqual([401, 200]);

  await app.tap(BACK);
  await app.expectScreen('Account');
  await app.tap(BACK);
  await app.tap('settings.menu.sign_out_button');
  await answerAlert(app, 'Are you sure you want to sign out?', 'Cancel');
  await app.tap('settings.menu.sign_out_button');
  await answerAlert(app, 'Are you sure you want to sign out?', 'Sign Out');
  await app.expectScreen('SignIn');
  expect(await statusWith(thisSession)).toBe(401);

  await signInByEmail(app, email);
  await app.expectScreen('MainApp');
});

test('the deletion mail is sent once, and asking again too soon starts the wait anew', async ({ app, page }) => {
  const { email } = await app.signIn();
  await reopen(app, 'Account', 'DataControl', 'DeleteAccount');
  const send = 'settings.delete_account_dialog.send_email_button';

  await app.tap('settings.delete_account.delete_button');
  await app.tap(send);
  await expect(page.getByRole('heading', { name: 'Check your inbox' })).toBeVisible();
  await expect(app.control(send)).toHaveText(/Resend in 5\ds/);
  await expect(app.control(send)).toBeDisabled();

  await app.tap('settings.delete_account_dialog.close_button');
  await app.tap(BACK);
  await app.tap('settings.data_control.delete_account_item');
  await app.tap('settings.delete_account.delete_button');
  await app.tap(send);
  await answerAlert(app, 'Something went wrong. Please try again.');
  await expect(app.control(send)).toHaveText(/Resend in \d+s/);
  expect(await app.mailsTo(email)).toMatchObject([{ subject: 'Confirm account deletion' }]);
});

test('uploads are listed, downloaded, deleted and refreshed, and a failure logs no cookie', async ({ app, page }) => {
  const { cookie } = await app.signIn();
  await addPendingUpload(app, 'Week 1.txt', 'older');
  await addPendingUpload(app, 'Week 1.txt', 'newer');
  const logged: Promise<string>[] = [];
  page.on('console', (message) => {
    // An error's own fields don't show in its text.
    for (const argument of message.args()) {
      logged.push(argument.evaluate((value) => `${value} ${JSON.stringify({ ...value })}`).catch(() => message.text()));
    }
  });

  await page.route('**/upload/pending', (route) => route.fulfill({ status: 500 }));
  await reopen(app, 'Uploads');
  await expect(page.getByText('Network error.')).toBeVisible();
  const log = (await Promise.all(logged)).join('\n');
  expect(log).toContain('ERROR - fetching pending uploads:');
  expect(log).not.toMatch(/cookie|headers/i);
  expect(log).not.toContain(/=([^.]+)/.exec(cookie)?.[1]);

  await page.unroute('**/upload/pending');
  await app.tap('study_set.network_error.retry_button');
  const downloadButtons = app.control('settings.uploads.download_button');
  await expect(downloadButtons).toHaveCount(2);
  await app.audit();

  for (const [row, content] of ['newer', 'older'].entries()) {
    const [download] = await Promise.all([page.waitForEvent('download'), downloadButtons.nth(row).click()]);
    expect(download.suggestedFilename()).toBe('Week 1.txt');
    expect(await readFile(await download.path(), 'utf8')).toBe(content);
  }

  for (const left of [1, 0]) {
    await app.control('settings.uploads.delete_button').first().click();
    await answerAlert(app, 'Are you sure you want to delete "Week 1.txt"?', 'Delete');
    await expect(downloadButtons).toHaveCount(left);
  }
  await expect(page.getByText('No Uploads')).toBeVisible();

  await addPendingUpload(app, 'Week 2.txt');
  await page.mouse.move(200, 200);
  await page.mouse.down();
  await page.mouse.move(200, 500, { steps: 4 });
  await page.mouse.up();
  await expect(downloadButtons).toHaveCount(1);
  await expect(downloadButtons).toHaveAccessibleName(/Week 2\.txt/);
});

test('theme, language and switches take effect at once and outlive a reload', async ({ app, page }) => {
  await app.signIn();
  await reopen(app, 'Preferences');
  const switches = ['haptics_switch', 'sound_effects_switch', 'email_notifications_switch'].map((name) =>
    app.control(`settings.preferences.${name}`),
  );
  const DARK_TEXT = 'rgb(246, 242, 239)';

  for (const control of switches) await control.click();
  await app.control('settings.preferences.theme_item').getByText('Theme').click();
  await app.tap('settings.preferences.theme_select.option', { option: 'dark' });
  await expect(page.getByRole('heading', { name: 'Preferences' })).toHaveCSS('color', DARK_TEXT);

  await app.tap('settings.preferences.language_select.select_button');
  const search = page.getByRole('searchbox');
  await search.fill('francais');
  await expect(page.getByRole('radio')).toHaveText([/Français/]);
  await search.fill('german');
  await app.tap('settings.preferences.language_select.option', { option: 'de' });
  await expect(search).toBeHidden();
  await expect(page.getByRole('heading', { name: 'Präferenzen' })).toHaveCSS('color', DARK_TEXT);

  // With the profile held back, only the device can have told the first screen.
  const { promise: released, resolve: release } = Promise.withResolvers<void>();
  await page.route(/\/api\/v2\/users\/?$/, (route) => released.then(() => route.continue()));
  await reopen(app, 'Preferences');
  await expect(page.getByRole('heading', { name: 'Präferenzen' })).toHaveCSS('color', DARK_TEXT);
  await expect(app.control('settings.preferences.email_notifications_switch')).toBeDisabled();

  release();
  for (const control of switches) await expect(control).not.toBeChecked();
  await expect(page.getByRole('heading', { name: 'Präferenzen' })).toHaveCSS('color', DARK_TEXT);
  await app.audit();
});

// A developer's reset would stand right above "Sign out", and cost a student the lecture that is no set yet.
test('the links lead out of the app, and the menu has nothing that is for developers', async ({ app, page }) => {
  await app.signIn();
  await reopen(app, 'Socials');
  const [site] = await Promise.all([page.context().waitForEvent('page'), app.tap('settings.socials.website_item')]);
  await site.close();

  await app.tap(BACK);
  await app.expectScreen('Settings');
  await expect(app.control('settings.menu.sign_out_button')).toBeVisible();
  await expect(app.control('settings.menu.reset_app_item')).toHaveCount(0);
  await expect(page.getByText('preview only')).toHaveCount(0);
});
