import type { App } from '../support/app.ts';
import { screen } from '../support/screen.ts';
import { openNewestLink, openSignIn, PASSWORD, submitEmailForm, submitNewPassword } from '../support/signIn.ts';

async function openForm(app: App) {
  await openSignIn(app);
  await app.tap('auth.sign_in.email_button');
  await app.control('auth.email_form.email_input').waitFor();
}

async function askForResetMail(app: App) {
  const { email } = await app.createUser({ password: PASSWORD });
  await openForm(app);
  await app.tap('auth.email_form.forgot_password_button');
  await app.control('auth.forgot_password.email_input').fill(email);
  await app.tap('auth.forgot_password.submit_button');
  await app.control('auth.check_email.resend_button').waitFor();
  return email;
}

screen('sign-in', async (app) => {
  await app.store({ last_sign_in_method: 'google' });
  await openSignIn(app);
});
screen('sign-in-sign-up', async (app) => {
  await openForm(app);
  await app.tap('auth.email_form.switch_mode_button');
});
screen('sign-in-refused', async (app) => {
  await openForm(app);
  await submitEmailForm(app, { email: 'mina@example.org', password: PASSWORD });
  await app.page.getByTestId('notification-banner').waitFor();
});
screen('sign-in-captcha', async (app) => {
  await app.testSwitch('captcha', { outcome: 'interactive' });
  await openForm(app);
});
screen('sign-in-forgot-password', async (app) => {
  await openForm(app);
  await app.tap('auth.email_form.forgot_password_button');
});
screen('sign-in-check-email', askForResetMail);
screen('sign-in-new-password', async (app) => {
  await openSignIn(app, '/reset-password?token=unused');
  await submitNewPassword(app, PASSWORD, 'another one');
});
screen('sign-in-password-updated', async (app) => {
  await openNewestLink(app, await askForResetMail(app));
  await submitNewPassword(app, PASSWORD);
  await app.control('auth.reset_password.continue_button').waitFor();
});
screen('sign-in-invalid-link', (app) => openSignIn(app, '/reset-password?error=INVALID_TOKEN'));
