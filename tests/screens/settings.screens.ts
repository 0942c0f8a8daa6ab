import type { App } from '../support/app.ts';
import { worded } from '../support/forms.ts';
import { screen } from '../support/screen.ts';
import { addPendingUpload, answerAlert, openSettings } from '../support/settings.ts';
import { PASSWORD } from '../support/signIn.ts';

type Screens = Parameters<typeof openSettings>[1][];

const DELETE_ACCOUNT: Screens = ['Account', 'DataControl', 'DeleteAccount'];

/** Leads through the screens, and then taps the controls. */
function visit(screens: Screens, ...labels: string[]) {
  return async (app: App) => {
    await app.signIn({ password: PASSWORD });
    await app.open();
    await openSettings(app, ...screens);
    for (const label of labels) await app.tap(label);
  };
}

async function withUploads(app: App) {
  await app.signIn();
  const names = ['Lecture 7.m4a', 'Whiteboard.jpg', 'Cell biology, complete notes for the winter term 2026.pdf'];
  for (const name of [...names, 'Essay draft.docx', 'data.zip']) await addPendingUpload(app, name);
  await app.open();
  await openSettings(app, 'Uploads');
}

screen('settings', visit([]));
screen('settings-sign-out', visit([], 'settings.menu.sign_out_button'));
screen('settings-socials', visit(['Socials']));

screen('settings-account', visit(['Account']));
screen('settings-account-loading', async (app) => {
  await app.page.route('**/list-accounts', () => {});
  await visit(['Account'])(app);
});
screen('settings-account-photo', async (app) => {
  await visit(['Account'], 'settings.account.photo_button')(app);
  const chooser = app.page.waitForEvent('filechooser');
  await answerAlert(app, worded('Choose an option'), worded('Choose from Gallery'));
  await (await chooser).setFiles('assets/app/icon.png');
  await app.page.getByTestId('account-photo').waitFor();
});
screen('settings-account-name', visit(['Account'], 'settings.account.name_item'));
screen('settings-account-email', visit(['Account'], 'settings.account.email_item'));

screen('settings-data-control', visit(['Account', 'DataControl']));
screen('settings-delete', visit(DELETE_ACCOUNT));
screen('settings-delete-dialog', visit(DELETE_ACCOUNT, 'settings.delete_account.delete_button'));
screen(
  'settings-delete-sent',
  visit(DELETE_ACCOUNT, 'settings.delete_account.delete_button', 'settings.delete_account_dialog.send_email_button'),
);

screen('settings-preferences', visit(['Preferences'], 'settings.preferences.sound_effects_switch'));
screen('settings-theme', visit(['Preferences'], 'settings.preferences.theme_select.select_button'));
screen('settings-language', visit(['Preferences'], 'settings.preferences.language_select.select_button'));
screen('settings-german', async (app) => {
  await visit(['Preferences'], 'settings.preferences.language_select.select_button')(app);
  await app.tap('settings.preferences.language_select.option', { option: 'de' });
});

screen('settings-uploads', withUploads);
screen('settings-uploads-empty', visit(['Uploads']));
screen('settings-uploads-failed', async (app) => {
  await app.page.route('**/upload/pending', (route) => route.fulfill({ status: 400 }));
  await visit(['Uploads'])(app);
});
