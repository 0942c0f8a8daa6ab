import { worded } from '../support/forms.ts';
import { screen } from '../support/screen.ts';
import { CONFIRM_DELETION, deletionLink, RESTORE, scheduleDeletion } from '../support/session.ts';
import { openSignIn } from '../support/signIn.ts';

screen('restore-account', async (app) => {
  await scheduleDeletion(app, await app.signIn());
  await app.open();
  await app.control(RESTORE).waitFor();
});

screen('deletion-link', async (app) => {
  await app.open(await deletionLink(app, await app.signIn()));
  await app.control(CONFIRM_DELETION).getByText(worded('Permanently delete account')).waitFor();
});

screen('deletion-link-signed-out', async (app) => {
  await openSignIn(app, '/delete-account#token=any');
  await app.control(CONFIRM_DELETION).waitFor();
});
