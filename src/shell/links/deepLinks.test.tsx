import { act, renderHook } from '@testing-library/react';
import type { ReactNode } from 'react';
import { trackEvent } from '@/core/analytics/events';
import {
  SharedFolderProvider,
  SharedStudySetProvider,
  useSharedFolder,
  useSharedStudySet,
} from '@/features/library/sharing/pendingShares';
import { getLaunchLink, onLink } from '@/platform/otherApps/links';
import { showAlert } from '@/platform/view/alert';
import { deepLinkType } from '@/shell/links/deepLinks';
import { useDeepLinkHandler } from '@/shell/links/useDeepLinkHandler';
import { useDeepLinkTracking } from '@/shell/links/useDeepLinkTracking';

const mockVerifyEmail = jest.fn();
const signIn = jest.fn<Promise<boolean>, [{ isSignUp: boolean }]>();

jest.mock('@/platform/view/alert');
jest.mock('@/platform/otherApps/links');
jest.mock('@/core/analytics/events');
jest.mock('@/service/auth/authClient', () => ({
  authClient: { verifyEmail: (request: object) => mockVerifyEmail(request) as unknown },
}));

const SITE = 'https://app.test';
const FAILED = ['Sign in failed', 'Email verification failed. Please try again.'];
const settle = () => act(() => new Promise((resolve) => setTimeout(resolve)));

function wrapper({ children }: { children: ReactNode }) {
  return (
    <SharedStudySetProvider>
      <SharedFolderProvider>{children}</SharedFolderProvider>
    </SharedStudySetProvider>
  );
}

function useLinks() {
  useDeepLinkHandler(signIn);
  useDeepLinkTracking();
  return { folder: useSharedFolder().sharedFolderId, set: useSharedStudySet().sharedStudySetId };
}

async function launch(path?: string) {
  jest.mocked(getLaunchLink).mockResolvedValue(path ? SITE + path : null);
  const { result } = renderHook(useLinks, { wrapper });
  await settle();
  return result;
}

async function openLink(path: string) {
  act(() => jest.mocked(onLink).mock.calls.forEach(([listener]) => listener(SITE + path)));
  await settle();
}

async function becomeVisible(isVisible: boolean) {
  jest.spyOn(document, 'visibilityState', 'get').mockReturnValue(isVisible ? 'visible' : 'hidden');
  document.dispatchEvent(new Event('visibilitychange'));
  await settle();
}

beforeEach(() => {
  jest.resetAllMocks();
  localStorage.clear();
  jest.mocked(onLink).mockReturnValue(() => {});
  mockVerifyEmail.mockResolvedValue({ error: null });
  signIn.mockResolvedValue(true);
});

test.each([
  [`${SITE}/auth-result/`, 'auth_result'],
  [`${SITE}/shared/folder/abc?from=mail`, 'shared_folder'],
  [`${SITE}/shared/folder`, 'shared_study_set'],
  ['kestova:///shared/abc', 'shared_study_set'],
  [`${SITE}/reset-password/`, 'reset_password'],
  [`${SITE}/delete-account#token=abc`, 'account_deletion'],
  [`${SITE}/shared/folder/abc/more`, null],
  [`${SITE}/shared/`, null],
  [`${SITE}/shared/folder/`, null],
  ['no link', null],
])('%s is of the kind %s', (url, kind) => {
  expect(deepLinkType(url)).toBe(kind);
});

test('of two shared links only the later stays pending, and each known link is counted', async () => {
  const pending = await launch('/shared/folder/f1');
  expect(pending.current).toEqual({ folder: 'f1', set: null });

  for (const path of ['/shared/s1', '/elsewhere', '/auth-result/?token=t']) await openLink(path);
  expect(pending.current).toEqual({ folder: null, set: 's1' });
  expect(Object.keys(localStorage)).toEqual(['pending_shared_study_set']);
  expect(mockVerifyEmail).not.toHaveBeenCalled();
  expect(jest.mocked(trackEvent).mock.calls).toEqual([
    ['deep_link_opened', { link_type: 'shared_folder', opened_from: 'cold_start' }],
    ['deep_link_opened', { link_type: 'shared_study_set', opened_from: 'running' }],
    ['deep_link_opened', { link_type: 'auth_result', opened_from: 'running' }],
  ]);

  await openLink('/shared/folder/f2');
  expect(pending.current).toEqual({ folder: 'f2', set: null });
});

test.each(['/', '.', ').', '。', '”', '/?from=chat'])(
  'a share is found behind a link that ends in "%s"',
  async (end) => {
    const pending = await launch(`/shared/folder/f-1_${end}`);
    expect(pending.current).toEqual({ folder: 'f-1_', set: null });
    await openLink(`/shared/s-1_${end}`);
    expect(pending.current).toEqual({ folder: null, set: 's-1_' });
  },
);

test.each([
  ['?token=old&token=t', true],
  ['?token=t&changeEmail=', true],
  ['?token=t&changeEmail=no', false],
])('the verification link %s signs in (a sign-up: %s)', async (query, isSignUp) => {
  await launch(`/auth-result${query}`);

  expect(mockVerifyEmail.mock.calls).toEqual([[{ query: { token: 't' } }]]);
  expect(signIn.mock.calls).toEqual([[{ isSignUp }]]);
  expect(showAlert).not.toHaveBeenCalled();
});

test.each<[string, string, () => unknown, unknown[]]>([
  [
    'is refused',
    '?token=t',
    () => mockVerifyEmail.mockResolvedValue({ error: {} }),
    [['Sign in failed', expect.stringContaining('invalid or has expired')]],
  ],
  ['gets no answer', '?token=t', () => mockVerifyEmail.mockRejectedValue(new Error('Offline')), [FAILED]],
  ['brings no session', '?token=t', () => signIn.mockResolvedValue(false), [['Check your email', expect.any(String)]]],
  [
    'has the second link of an address change sent',
    '?token=t&changeEmail=true&newEmail=ada%40new.example',
    () => signIn.mockResolvedValue(false),
    [['Check your inbox', expect.stringContaining('a confirmation link to ada@new.example.')]],
  ],
  ['carries an error', '?token=&error=expired', () => {}, [FAILED]],
  ['is empty', '', () => {}, []],
])('the alerts for a verification that %s', async (_, query, arrange, alerts) => {
  arrange();
  await launch(`/auth-result${query}`);

  expect(jest.mocked(showAlert).mock.calls).toEqual(alerts);
});

test('of two verifications that arrive in the background the later runs, once, on the return', async () => {
  await launch();
  await becomeVisible(false);
  for (const token of ['first', 'second']) await openLink(`/auth-result?token=${token}`);
  expect(mockVerifyEmail).not.toHaveBeenCalled();

  for (const isVisible of [true, false, true]) await becomeVisible(isVisible);
  expect(mockVerifyEmail.mock.calls).toEqual([[{ query: { token: 'second' } }]]);
});
