import { phone } from './support/phone';
import { runInThisContext } from 'node:vm';
import { screen } from '@testing-library/react-native';
import { storage } from '@/platform/storage/storage';
import type { SentMail } from '../../localservice/student/accounts/mailbox.ts';
import { testBrowser } from '../../localservice/testing/testBrowser.ts';
import { testApi } from '../../localservice/testing/testClient.ts';
import type { TestUser } from '../../localservice/testing/testUsers.ts';
import { control, createUser, fill, launch, openLink, passCaptcha, restart, see, service, tap } from './support/app';
import { otherApps } from './support/otherApps';

const SET_DIALOG = 'sharing.shared_study_set_dialog';
const handout = { name: 'Cells.pdf', mimeType: 'application/pdf', content: '%PDF-1.4' };

/** Where the newest mail's link leads. */
async function mailedLink({ email }: TestUser) {
  const [mail] = (await (await fetch(`${service.origin}/local/test/mails?to=${email}`)).json()) as SentMail[];
  // The global `fetch` is the phone's.
  const browser = testBrowser(service.origin, undefined, runInThisContext('fetch') as typeof fetch);
  return (await browser.follow(mail?.link ?? '')).href;
}

async function sharedSetLink() {
  const owner = await createUser();
  const answer = await service.testSwitch('library/shared', { userId: owner.id });
  return service.origin + ((await answer.json()) as { set: { path: string } }).set.path;
}

/** The home is in front, and offers nothing of its own accord. */
async function expectHome() {
  await control('library.create_menu.open_button');
  for (const title of ['Shared with you', 'Your files']) expect(screen.queryByText(title)).toBeNull();
}

test('a link or a share opens once, also if the phone ends the app before or after', async () => {
  const complaints = jest.spyOn(console, 'error');
  const user = await createUser();
  await testApi(service.origin, user.cookie).users.requestPasswordLink();
  const [resetLink, setLink] = [await mailedLink(user), await sharedSetLink()];
  await storage.set('has_completed_onboarding', true);

  phone.firstIntent = () => void (phone.link = resetLink);
  await launch();
  await fill('auth.reset_password.password_input', 'another horse');
  await fill('auth.reset_password.confirm_password_input', 'another horse');
  await passCaptcha();
  await tap('auth.reset_password.submit_button');
  await tap('auth.reset_password.continue_button');
  await restart();
  await expectHome();

  // The phone had ended the app, and then while it runs: a shared set may be looked at twice.
  for (const open of [restart, openLink]) {
    await open(setLink);
    await see('Shared with you');
    await tap(`${SET_DIALOG}.close_button`);
  }
  await restart();
  await expectHome();

  phone.firstIntent = () => void (otherApps.shared = [handout]);
  phone.firstIntent();
  await restart();
  await see('Your files');
  await tap('library.upload_dialog.close_button');
  await restart();
  await expectHome();
  expect(complaints.mock.calls).toEqual([]);
});
