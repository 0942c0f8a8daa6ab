import { expect } from '@playwright/test';
import type { PresignedUpload } from '../../src/contract/models/uploads.ts';
import type { App } from './app.ts';

const ITEMS = {
  Account: 'settings.menu.account_item',
  Preferences: 'settings.menu.preferences_item',
  Uploads: 'settings.menu.uploads_item',
  Socials: 'settings.menu.socials_item',
  DataControl: 'settings.account.data_control_item',
  DeleteAccount: 'settings.data_control.delete_account_item',
};

/** From the app's first screen to the settings, and on through the screens named. */
export async function openSettings(app: App, ...screens: (keyof typeof ITEMS)[]) {
  await app.tap('library.home.settings_button');
  await app.expectScreen('Settings');
  for (const screen of screens) {
    await app.tap(ITEMS[screen]);
    await app.expectScreen(screen);
  }
}

/** Expects an alert with that text, and presses one of its buttons. */
export async function answerAlert(app: App, text: string, button = 'OK') {
  const alert = app.page.getByRole('alertdialog');
  await expect(alert).toContainText(text);
  await alert.getByRole('button', { name: button, exact: true }).click();
}

/** Stores a file for the signed-in user that no study set uses. */
export async function addPendingUpload({ page }: App, filename: string, content = filename) {
  const bytes = Buffer.from(content);
  const file = { filename, contentType: 'text/plain', size: bytes.length };
  const presigned = await page.request.post('/api/v2/upload/presign', { data: { files: [file] } });
  await expect(presigned).toBeOK();
  const { data } = (await presigned.json()) as { data: { uploads: [PresignedUpload] } };
  const [{ uploadUrl, headers }] = data.uploads;
  await expect(await page.request.put(uploadUrl, { headers, data: bytes })).toBeOK();
}

export async function signOut(app: App) {
  await openSettings(app);
  await app.tap('settings.menu.sign_out_button');
  await answerAlert(app, 'Are you sure you want to sign out?', 'Sign Out');
  await app.expectScreen('SignIn');
}
