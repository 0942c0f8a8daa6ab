import { phone } from './support/phone';
import { screen, userEvent, waitFor } from '@testing-library/react-native';
import { Alert } from 'react-native';
import { rootNavigationRef } from '@/core/navigation/rootNavigationRef';
import { linkAccount } from '@/features/account/settings/account/accountRequests';
import { storage } from '@/platform/storage/storage';
import { control, expectScreen, fill, launch, passCaptcha, PATIENCE, see, service, tap } from './support/app';
import { browser } from './support/browser';

const GOOGLE = 'auth.sign_in.google_button';
const APPLE = 'auth.sign_in.apple_button';
const REFUSED = 'Unable to sign in with Google. Please try again.';

const mina = { name: 'Mina Okafor', email: 'mina@example.org' };
const jonas = { name: 'Jonas Weber', email: 'jonas@example.org' };

const alerts = jest.spyOn(Alert, 'alert');
const card = (name: string) => screen.findByRole('button', { name, disabled: false }, PATIENCE);

/** Waits for the one alert that shows, and presses its button with that text. */
async function answerAlert(text: string, button?: string) {
  await waitFor(() => expect(alerts).toHaveBeenCalled(), PATIENCE);
  expect(alerts.mock.calls.map(([title, message]) => `${title} ${message}`)).toEqual([expect.stringContaining(text)]);
  const buttons = alerts.mock.lastCall?.[2];
  alerts.mockClear();
  void buttons?.find(({ text }) => text === button)?.onPress?.();
}

async function signInWith(button: string, person: typeof mina) {
  await tap(button);
  await browser.submit('Continue', person);
  await tap('library.home.settings_button');
  await tap('settings.menu.account_item');
  await expectScreen('Account');
}

async function connectApple(...answer: Parameters<typeof browser.submit>) {
  await userEvent.press(await card('Apple Not connected'));
  await browser.submit(...answer);
}

async function signOut() {
  rootNavigationRef.goBack();
  await tap('settings.menu.sign_out_button');
  await answerAlert('Are you sure you want to sign out?', 'Sign Out');
  await control(GOOGLE);
  expect(phone.secrets.get('kestova_cookie')).not.toContain('session_token');
}

test('Google and Apple through the browser: cancelled, refused, signed in, connected and disconnected', async () => {
  const complaints = jest.spyOn(console, 'error').mockImplementation(() => {});
  await storage.set('has_completed_onboarding', true);
  await launch();

  await tap(GOOGLE);
  await browser.submit('Cancel');
  await tap(GOOGLE);
  await browser.page();
  await browser.close();
  await control(GOOGLE);
  expect(complaints.mock.calls).toEqual([]);

  await tap(GOOGLE);
  await browser.submit('Refuse');
  await see(REFUSED);

  await signInWith(APPLE, jonas);
  await see(jonas.email);
  await signOut();
  await signInWith(GOOGLE, mina);
  await see(mina.email);

  await connectApple('Cancel');
  await card('Apple Not connected');
  const linking = linkAccount('apple');
  await browser.submit('Cancel');
  expect(await linking).toBe(false);
  await connectApple('Refuse');
  await answerAlert("We couldn't connect that account.");
  await connectApple('Continue', jonas);
  await answerAlert('already connected to a different Kestova account');
  await connectApple('Continue', mina);

  await userEvent.press(await card('Apple Connected'));
  await answerAlert('Disconnect Apple?', 'Disconnect');
  await card('Apple Not connected');
  await signOut();
  await tap(APPLE);
  await browser.submit('Continue', mina);
  await see("You'll no longer be able to sign in with Apple.");

  await tap('auth.sign_in.email_button');
  await tap('auth.email_form.switch_mode_button');
  await fill('auth.email_form.name_input', mina.name);
  await fill('auth.email_form.email_input', mina.email);
  await fill('auth.email_form.password_input', 'correct horse');
  await passCaptcha();
  await tap('auth.email_form.submit_button');
  await tap('auth.check_email.mailbox_link');
  const mailbox = await browser.page();
  expect([mailbox.url, mailbox.html]).toEqual([
    `${service.origin}/local`,
    expect.stringContaining('You already have an account'),
  ]);

  const unexpected = complaints.mock.calls.filter(([text]) => !/sign-in error|linking account/.test(String(text)));
  expect(unexpected).toEqual([]);
});
