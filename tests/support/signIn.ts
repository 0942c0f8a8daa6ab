import { expect } from '@playwright/test';
import type { App } from './app.ts';

/** Long enough for the form, and the same for every test user who needs one. */
export const PASSWORD = 'correct horse';

/** Opens the app signed out on a device that is past onboarding. */
export async function openSignIn(app: App, path = '/') {
  await app.store({ has_completed_onboarding: 'true' });
  await app.open(path);
  await app.expectScreen('SignIn');
}

/** Fills in the e-mail form that is showing and sends it, as soon as the captcha has passed. */
export async function submitEmailForm(app: App, fields: { name?: string; email: string; password: string }) {
  if (fields.name) await app.control('auth.email_form.name_input').fill(fields.name);
  await app.control('auth.email_form.email_input').fill(fields.email);
  await app.control('auth.email_form.password_input').fill(fields.password);
  await app.tap('auth.email_form.submit_button');
}

/** From the sign-in screen's first page, through the e-mail form. What follows is for the caller to expect. */
export async function signInByEmail(app: App, email: string, password = PASSWORD) {
  await app.tap('auth.sign_in.email_button');
  await submitEmailForm(app, { email, password });
}

/** Fills in the page that a password link leads to, and sends it. */
export async function submitNewPassword(app: App, password: string, confirmation = password) {
  await app.control('auth.reset_password.password_input').fill(password);
  await app.control('auth.reset_password.confirm_password_input').fill(confirmation);
  await app.tap('auth.reset_password.submit_button');
}

/** Taps a control that opens Google's or Apple's consent page, and answers there until its window has closed. */
export async function answerConsent(
  app: App,
  label: string,
  answer: { name: string; email: string } | 'Cancel' | 'Refuse',
  context?: Parameters<App['tap']>[1],
) {
  const [consent] = await Promise.all([app.page.waitForEvent('popup'), app.tap(label, context)]);
  if (typeof answer === 'object') {
    await consent.getByLabel('Name').fill(answer.name);
    await consent.getByLabel('Email').fill(answer.email);
  }
  const button = consent.getByRole('button', { name: typeof answer === 'object' ? 'Continue' : answer });
  await Promise.all([consent.waitForEvent('close'), button.click({ noWaitAfter: true })]);
}

/** Waits for a mail to that address, with that subject if one is given, and answers the newest one's link. */
export async function newestLink(app: App, address: string, subject?: string) {
  const find = async () => (await app.mailsTo(address)).find((mail) => !subject || mail.subject === subject)?.link;
  await expect.poll(find, { message: `a mail to ${address}` }).toBeTruthy();
  return (await find()) ?? '';
}

export async function openNewestLink(app: App, address: string, subject?: string) {
  await app.open(await newestLink(app, address, subject));
}
