import type * as NativeTokens from '@/features/account/session/nativeTokens';

const mockSettings: { googleWebClientId?: string } = {};
const mockLoad = jest.fn();
const google = { checkPlayServices: jest.fn(), signIn: jest.fn(), signOut: jest.fn() };

jest.mock('@/platform/system/buildSettings', () => ({ buildSettings: mockSettings }));
jest.mock('@/platform/otherApps/nativeSignIn', () => ({ loadNativeGoogleSignIn: mockLoad }));

function newRun(googleWebClientId?: string) {
  mockSettings.googleWebClientId = googleWebClientId;
  jest.resetModules();
  return jest.requireActual<typeof NativeTokens>('@/features/account/session/nativeTokens');
}

beforeEach(() => {
  jest.resetAllMocks();
  jest.spyOn(console, 'warn').mockImplementation();
  jest.spyOn(console, 'error').mockImplementation();
  mockLoad.mockResolvedValue(google);
  google.signOut.mockRejectedValue(new Error('Nobody is signed in'));
});

test.each([
  [
    { type: 'success', idToken: 'jwt' },
    { status: 'success', token: 'jwt' },
  ],
  [{ type: 'cancelled' }, { status: 'cancelled' }],
  [{ type: 'success', idToken: null }, new Error('No identity token from Google')],
])("the dialog's answer %j, asked for after signing the last account out", async (answer, outcome) => {
  google.signIn.mockResolvedValue(answer);
  const { getGoogleIdToken } = newRun('web');

  expect(await getGoogleIdToken().catch((error: unknown) => error)).toEqual(outcome);
  expect(google.signOut.mock.invocationCallOrder[0]).toBeLessThan(google.signIn.mock.invocationCallOrder[0] ?? 0);
});

test('without Play services it fails before any dialog', async () => {
  google.checkPlayServices.mockRejectedValue(new Error('Outdated'));

  await expect(newRun('web').getGoogleIdToken()).rejects.toThrow('Outdated');
  expect(google.signIn).not.toHaveBeenCalled();
});

test('a module that failed to load is not tried again', async () => {
  mockLoad.mockRejectedValue(new Error('Not linked'));
  const { getGoogleIdToken } = newRun('web');
  const answers = [...(await Promise.all([getGoogleIdToken(), getGoogleIdToken()])), await getGoogleIdToken()];

  expect(answers).toEqual(Array(3).fill({ status: 'unavailable' }));
  expect(mockLoad).toHaveBeenCalledTimes(1);
});

test('without a client id there is no token, but a sign-out still reaches the module and never fails', async () => {
  const { getGoogleIdToken, signOutNativeGoogle } = newRun();
  expect(await getGoogleIdToken()).toEqual({ status: 'unavailable' });
  expect(mockLoad).not.toHaveBeenCalled();

  await signOutNativeGoogle();
  expect(google.signOut).toHaveBeenCalledTimes(1);
});
