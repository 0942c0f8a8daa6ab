import {
  ADA,
  callsTo,
  holdBack,
  renderSession,
  service,
  settle,
} from '@/features/account/session/testing/renderSession';
import { act, fireEvent, screen } from '@testing-library/react';
import { rootNavigationRef } from '@/core/navigation/rootNavigationRef';
import { AccountDeletionLinkHandler } from '@/features/account/session/AccountDeletionLinkHandler';
import { parseAccountDeletionLink } from '@/features/account/session/deletionLink';
import { getLaunchLink, onLink } from '@/platform/otherApps/links';
import { showAlert } from '@/platform/view/alert';
import { json, noAnswer } from '@/service/testing/scriptedService';
import { control, queryControl } from '@/ui/testing/renderWithKit';

jest.mock('@/platform/view/alert');
jest.mock('@/platform/otherApps/links');

const DIALOG = 'account.delete_account_link_dialog';
const CONFIRM = `${DIALOG}.confirm_button`;
const linkWith = (token: string) => `http://localhost/delete-account#token=${token}`;

function launch(link: string | Promise<string>, visitor?: typeof ADA) {
  jest.mocked(getLaunchLink).mockResolvedValue(link);
  jest.mocked(onLink).mockReturnValue(() => {});
  return renderSession(visitor, <AccountDeletionLinkHandler />);
}

async function openLink(url: string) {
  act(() => jest.mocked(onLink).mock.lastCall?.[0](url));
  await settle();
}

async function press(label: string) {
  fireEvent.click(control(label));
  await settle();
}

test.each([
  ['https://app.test/delete-account?token=query#token=fragment', { token: 'fragment' }],
  ['https://app.test/delete-account?token=query', { token: 'query' }],
  ['https://app.test/delete-account?token=query#token=', { token: '' }],
  ['https://app.test/delete-account', { token: '' }],
  ['https://app.test/delete-account/#token=a', null],
  ['https://app.test.example/delete-account#token=a', null],
  ['no link', null],
])('%s is read as %j', (url, link) => {
  expect(parseAccountDeletionLink(url, 'https://app.test')).toEqual(link);
});

test('a confirmed deletion is sent once, cannot be closed meanwhile, and ends signed out', async () => {
  const { auth } = await launch(linkWith('t1'), ADA);
  const answer = holdBack('delete-user');
  await press(CONFIRM);
  await press(CONFIRM);
  await press(`${DIALOG}.cancel_button`);
  fireEvent.keyDown(document, { key: 'Escape' });
  expect(queryControl(`${DIALOG}.close_button`)).toBeNull();
  expect(control(CONFIRM).getAttribute('aria-busy')).toBe('true');

  await answer(json({ success: true }));
  expect(callsTo('delete-user').map(({ body }) => body)).toEqual([{ token: 't1' }]);
  expect(showAlert).toHaveBeenCalledWith('Account deleted', expect.any(String));
  expect([auth().user, queryControl(CONFIRM)]).toEqual([null, null]);
});

test.each([
  [json({ code: 'INVALID_TOKEN' }, 404), /^Deletion could not be confirmed/],
  [noAnswer(), /^Failed to delete account/],
])('a failed deletion says why until another link starts afresh (%#)', async (reply, message) => {
  const { auth } = await launch(linkWith('t1'), ADA);
  service.replies['delete-user'] = reply;
  await press(CONFIRM);
  await openLink(linkWith('t1'));
  screen.getByText(message);
  expect(auth().user).toEqual(ADA);
  expect(showAlert).not.toHaveBeenCalled();

  await openLink(linkWith('t2'));
  screen.getByText(/^Permanently delete the account for ada@example.org\?/);
});

test('signed out, the dialog makes way for the sign-in and then asks', async () => {
  const navigate = jest.spyOn(rootNavigationRef, 'navigate').mockImplementation();
  const { run } = await launch(linkWith('t1'));
  await press(CONFIRM);
  expect(navigate).toHaveBeenCalledWith('SignIn');
  expect(queryControl(CONFIRM)).toBeNull();

  await run((auth) => auth.signInWithEmail(ADA.email, 'secret', 'captcha'));
  expect(control(CONFIRM).textContent).toBe('Permanently delete account');
  expect(callsTo('delete-user')).toEqual([]);
});

test('a link without a token can only be closed', async () => {
  await launch(linkWith(''), ADA);
  screen.getByText('Invalid deletion link');
  await press(CONFIRM);

  expect([queryControl(CONFIRM), callsTo('delete-user')]).toEqual([null, []]);
});

test('any link that arrives first outdates the launch link', async () => {
  const launchLink = Promise.withResolvers<string>();
  await launch(launchLink.promise, ADA);
  await openLink('http://localhost/shared/abc');
  launchLink.resolve(linkWith('t1'));
  await settle();

  expect(queryControl(CONFIRM)).toBeNull();
});
