import type { TestUser } from '../../localservice/testing/testUsers.ts';
import type { App } from './app.ts';
import { elsewhere } from './library.ts';
import { newestLink } from './signIn.ts';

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
