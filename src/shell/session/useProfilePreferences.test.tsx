import { act, renderHook, waitFor } from '@testing-library/react';
import type { UserProfile } from '@/contract/models/user';
import { changeAppLocale, currentLocale } from '@/core/localisation/i18n';
import { storage } from '@/platform/storage/storage';
import { clearQueryCache } from '@/service/queryClient';
import { sent, waitingCall } from '@/service/testing/fakeService';
import { useProfilePreferences } from '@/shell/session/useProfilePreferences';
import { saveTheme } from '@/ui/theme/themeSaves';

let mockUser: { id: string } | null;
const mockApplyTheme = jest.fn();
const mockRegisterPushToken = jest.fn();

jest.mock('@/features/account/session/useAuth', () => ({ useAuth: () => ({ user: mockUser }) }));
jest.mock('@/ui/theme/useTheme', () => ({ useTheme: () => ({ applyThemePreference: mockApplyTheme }) }));
jest.mock('@/service/api');
jest.mock('@/service/push/NotificationService', () => ({
  NotificationService: { registerPushToken: () => Promise.resolve(mockRegisterPushToken()) },
}));

const readsStarted = (count: number) => waitFor(() => expect(sent('users.getProfile')).toHaveLength(count));
/** Answers the oldest read that still waits, or the one `skip` places after it. */
const answer = (skip: number, profile: Partial<UserProfile>) =>
  act(async () => {
    waitingCall('users.getProfile', skip).answer(profile);
    await new Promise((resolve) => setTimeout(resolve));
  });

function leaveAndReturn() {
  for (const state of ['hidden', 'visible'] as const) {
    jest.spyOn(document, 'visibilityState', 'get').mockReturnValue(state);
    document.dispatchEvent(new Event('visibilitychange'));
  }
}

beforeEach(async () => {
  mockUser = { id: 'ada' };
  clearQueryCache();
  jest.clearAllMocks();
  await storage.clear();
  await changeAppLocale('en');
});

test('of two reads answered in reverse order, the newer one holds', async () => {
  renderHook(useProfilePreferences);
  await readsStarted(1);
  leaveAndReturn();
  await readsStarted(2);

  await answer(1, { theme: 'dark', language: 'en' });
  await answer(0, { theme: 'light', language: 'fr' });

  expect(mockApplyTheme.mock.calls).toEqual([['dark']]);
  expect(currentLocale()).toBe('en');
  expect(mockRegisterPushToken).toHaveBeenCalledTimes(1);
});

test.each(['before', 'after'])('a theme chosen just %s the start of a read is not taken back by it', async (when) => {
  if (when === 'before') void saveTheme('dark');
  renderHook(useProfilePreferences);
  await readsStarted(1);
  if (when === 'after') void saveTheme('dark');
  waitingCall('users.update').answer();
  await answer(0, { theme: 'light', language: 'en' });
  expect(mockApplyTheme).not.toHaveBeenCalled();

  leaveAndReturn();
  await readsStarted(2);
  await answer(0, { theme: 'system', language: 'en' });
  expect(mockApplyTheme).toHaveBeenCalledWith('system');
});

test("one user's late profile is not applied to the next", async () => {
  const { rerender } = renderHook(useProfilePreferences);
  await readsStarted(1);
  mockUser = { id: 'ben' };
  clearQueryCache();
  rerender();
  await readsStarted(2);

  await answer(0, { theme: 'dark', language: 'it' });
  expect(mockApplyTheme).not.toHaveBeenCalled();

  await answer(0, { theme: 'light', language: 'fr' });
  await waitFor(() => expect(currentLocale()).toBe('fr'));
});

test('the language chosen in onboarding holds, also when sign-in removes its key during the read', async () => {
  await storage.set('onboarding_language', 'en');
  renderHook(useProfilePreferences);
  await readsStarted(1);
  await storage.remove('onboarding_language');

  await answer(0, { theme: 'dark', language: 'fr' });

  expect(mockApplyTheme).toHaveBeenCalledWith('dark');
  expect(await storage.get('kestova.locale')).toBe('en');
});

test('without a user, a return to the foreground asks for nothing', async () => {
  mockUser = null;
  renderHook(useProfilePreferences);
  await act(() => Promise.resolve(leaveAndReturn()));

  expect(sent('users.getProfile')).toHaveLength(0);
  expect(mockRegisterPushToken).not.toHaveBeenCalled();
});
