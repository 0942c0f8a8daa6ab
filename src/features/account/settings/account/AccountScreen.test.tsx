import { act, fireEvent, screen, waitFor } from '@testing-library/react';
import { useState } from 'react';
import { rootNavigationRef } from '@/core/navigation/rootNavigationRef';
import { AuthContext, type Auth } from '@/features/account/session/useAuth';
import { isNewEmail } from '@/features/account/settings/account/accountRules';
import { AccountScreen } from '@/features/account/settings/account/AccountScreen';
import { answerAlert, deferred, settle, silenceErrors } from '@/features/account/settings/testing/settingsSteps';
// Loaded ahead, so that it doesn't count against the time of the first test that opens a sheet.
import '@/ui/sheets/actionSheets/ActionSheetContent';
import { clearQueryCache } from '@/service/queryClient';
import { fakeService } from '@/service/testing/fakeService';
import { control } from '@/ui/testing/renderWithKit';
import { renderWithSheets } from '@/ui/testing/renderWithSheets';

const { users } = fakeService;
const mockAuth = { listAccounts: jest.fn(), linkSocial: jest.fn(), unlinkAccount: jest.fn(), changeEmail: jest.fn() };
const mockGoogleToken = jest.fn<unknown, []>();

jest.mock('@/service/api');
jest.mock('@/service/auth/authClient', () => ({
  get authClient() {
    return mockAuth;
  },
}));
jest.mock('@/features/account/session/nativeTokens', () => ({ getGoogleIdToken: () => mockGoogleToken() }));
jest.mock('@/service/uploads/UploadService', () => ({
  UploadService: { uploadFile: () => Promise.resolve('stored') },
}));
jest.mock('@/platform/media/images', () => ({
  pickSquareImage: () => Promise.resolve({ uri: 'picked.png' }),
  convertToJpeg: () => Promise.resolve({ uri: 'converted.jpg' }),
}));

const PROFILE = { name: 'Ada Lindqvist', email: 'ada@example.org', profilePicture: 'old.jpg' };
const listed = (...providers: string[]) => ({ data: providers.map((id) => ({ id: `${id}-id`, providerId: id })) });

function Session() {
  const [user, setUser] = useState({ id: 'ada', name: 'Cached Ada', email: 'cached@example.org' });
  const [profilePhoto, setProfilePhoto] = useState<string | null>(null);
  const setUsername = (name: string) => setUser({ ...user, name });
  return (
    <AuthContext value={{ user, profilePhoto, setProfilePhoto, setUsername } as Auth}>
      <AccountScreen />
      <output data-testid="session-photo">{profilePhoto}</output>
    </AuthContext>
  );
}

async function open() {
  renderWithSheets(<Session />);
  await settle();
}

const googleCard = () => control('settings.account.sign_in_provider_item');
const passwordCard = () => control('settings.account.password_item');
const sessionPhoto = () => screen.getByTestId('session-photo').textContent;

async function pickPhoto() {
  fireEvent.click(control('settings.account.photo_button'));
  await answerAlert('Choose from Gallery');
}

async function confirmPrompt(card: string, field: string, value: string) {
  fireEvent.click(control(card));
  await settle();
  fireEvent.change(screen.getByLabelText(field, { selector: 'input' }), { target: { value } });
  fireEvent.click(control('sheets.text_prompt_sheet.confirm_button'));
  await settle();
}

beforeEach(() => {
  jest.resetAllMocks();
  users.update.mockResolvedValue({});
  clearQueryCache();
  users.getProfile.mockResolvedValue(PROFILE);
  mockAuth.listAccounts.mockResolvedValue(listed('credential', 'google'));
});

test.each([
  ['new@example.org', true],
  ['ADA@example.org', false],
  ['new.example.org', false],
  ['new@example', false],
  ['new one@example.org', false],
])('%j as the new address: %j', (text, isValid) => {
  expect(isNewEmail(text, 'Ada@Example.org')).toBe(isValid);
});

test('a failed listing claims nothing, and locks the cards until a later visit has listed the accounts', async () => {
  silenceErrors();
  mockAuth.listAccounts.mockResolvedValueOnce({ error: { status: 500 } });
  await open();

  expect(control('settings.account.name_item').textContent).toContain('Ada Lindqvist');
  expect([googleCard().textContent, passwordCard().textContent]).toEqual(['Google', 'Password']);
  for (const card of [googleCard(), passwordCard()]) fireEvent.click(card);
  expect(mockGoogleToken).not.toHaveBeenCalled();
  expect(screen.queryByRole('alertdialog')).toBeNull();

  act(() => rootNavigationRef.navigate('Settings'));
  act(() => rootNavigationRef.goBack());
  await waitFor(() => expect(googleCard().textContent).toBe('GoogleConnected'));
  expect(passwordCard().textContent).toBe('Password••••••••');
});

test("without the profile, the cards show the session's name and address", async () => {
  silenceErrors();
  users.getProfile.mockRejectedValue(new Error('offline'));
  await open();

  expect(control('settings.account.name_item').textContent).toBe('NameCached Ada');
  expect(control('settings.account.email_item').textContent).toBe('Emailcached@example.org');
});

test('neither the name sheet nor the new name loads the account again', async () => {
  await open();
  await confirmPrompt('settings.account.name_item', 'Name', 'Grace');

  expect(control('settings.account.name_item').textContent).toBe('NameGrace');
  expect(users.getProfile).toHaveBeenCalledTimes(1);
});

test('a refused change of address keeps the sheet open with what was typed', async () => {
  silenceErrors();
  mockAuth.changeEmail.mockResolvedValue({ error: { message: 'No' } });
  await open();
  await confirmPrompt('settings.account.email_item', 'New email address', 'New@example.org');

  expect(await answerAlert()).toBe('Error: Failed to request email change. Please try again later.');
  expect(screen.getByDisplayValue('New@example.org')).toBeTruthy();
});

test('a late profile does not replace a new photo, nor a late first photo the second', async () => {
  const [profile, first] = [deferred<Partial<typeof PROFILE>>(), deferred<Partial<typeof PROFILE>>()];
  users.getProfile.mockReturnValue(profile.promise);
  users.commitProfilePicture.mockReturnValueOnce(first.promise).mockResolvedValueOnce({});
  await open();
  await pickPhoto();
  await pickPhoto();

  await first.answer({ profilePicture: 'first.jpg' });
  await profile.answer(PROFILE);

  expect(sessionPhoto()).toBe('picked.png');
});

test('a photo whose upload ends after the screen was left is not shown', async () => {
  const commit = deferred<Partial<typeof PROFILE>>();
  users.commitProfilePicture.mockReturnValue(commit.promise);
  await open();
  await pickPhoto();

  act(() => rootNavigationRef.navigate('Settings'));
  await commit.answer({ profilePicture: 'new.jpg' });

  expect(sessionPhoto()).toBe('old.jpg');
});

test("the phone's own dialog links by its token, and cancelling it changes nothing", async () => {
  mockAuth.listAccounts.mockResolvedValueOnce(listed('credential'));
  mockAuth.linkSocial.mockResolvedValue({ data: {} });
  mockGoogleToken.mockReturnValueOnce({ status: 'cancelled' }).mockReturnValue({ status: 'success', token: 'abc' });
  await open();

  fireEvent.click(googleCard());
  expect(googleCard().textContent).toBe('GoogleConnecting...');
  await waitFor(() => expect(googleCard().textContent).toBe('GoogleNot connected'));
  fireEvent.click(googleCard());

  await waitFor(() => expect(googleCard().textContent).toBe('GoogleConnected'));
  expect(mockAuth.linkSocial.mock.calls).toEqual([[{ provider: 'google', idToken: { token: 'abc' } }]]);
});

test.each([
  ['SESSION_NOT_FRESH', 'Error: Please sign in again to disconnect a sign-in method.'],
  [undefined, "Error: We couldn't disconnect that account. Please try again."],
])('an unlinking refused with %j says so', async (code, message) => {
  silenceErrors();
  mockAuth.unlinkAccount.mockResolvedValue({ error: { code } });
  await open();

  fireEvent.click(googleCard());
  await answerAlert('Disconnect');

  expect(await answerAlert()).toBe(message);
  expect(googleCard().textContent).toBe('GoogleConnected');
});
