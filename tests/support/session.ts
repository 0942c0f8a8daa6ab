import { randomUUID } from 'node:crypto';
import type { Page } from '@playwright/test';
import { testBrowser } from '../../localservice/testing/testBrowser.ts';
import type { TestUser } from '../../localservice/testing/testUsers.ts';
import type { App } from './app.ts';
import { elsewhere } from './library.ts';
import { newestLink, PASSWORD } from './signIn.ts';

export const RESTORE = 'auth.restore_account_overlay.restore_button';
export const DECLINE_RESTORE = 'auth.restore_account_overlay.back_to_sign_in_button';
export const CONFIRM_DELETION = 'account.delete_account_link_dialog.confirm_button';

export function scheduleDeletion(app: App, user: TestUser) {
  return app.testSwitch('users/pending-deletion', { userId: user.id });
}

/** Has the deletion mail sent, and answers its link. */
export async function deletionLink(app: App, user: TestUser) {
  await elsewhere(app, user).users.sendDeletionEmail();
  return newestLink(app, user.email, 'Confirm account deletion');
}

/** Leaves the tab and comes back, which makes the app read again what it shows. */
export async function returnToTab(page: Page) {
  await page.evaluate(() => {
    for (const value of ['hidden', 'visible']) {
      Object.defineProperty(document, 'visibilityState', { value, configurable: true });
      document.dispatchEvent(new Event('visibilitychange', { bubbles: true }));
    }
  });
}

/** Signs somebody up on another device, and answers the link that they are mailed. */
export async function verificationLink(app: App, name: string) {
  const email = `${randomUUID()}@example.org`;
  await testBrowser(app.origin).authWithCaptcha('sign-up/email', { name, email, password: PASSWORD });
  return newestLink(app, email);
}
