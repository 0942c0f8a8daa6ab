import { act, renderHook, waitFor } from '@testing-library/react';
import { storage } from '@/platform/storage';
import type { UserProfile } from '@/service/contract/models/user';
import { changeAppLocale, currentLocale } from '@/shell/localisation/i18n';
import { useProfilePreferences } from '@/shell/session/useProfilePreferences';
import { saveTheme } from '@/ui/theme/themeSaves';

let mockUser: { id: string } | null;
const mockReads: ((profile: Partial<UserProfile>) => void)[] = [];
let mockSave: Promise<void>;
const mockApplyTheme = jest.fn();
const mockRegisterPushToken = jest.fn();

jest.mock('@/account/session/useAuth', () => ({ useAuth: () => ({ user: mockUser }) }));
jest.mock('@/ui/theme/useTheme', () => ({ useTheme: () => ({ applyThemePreference: mockApplyTheme }) }));
jest.mock('@/service/api', () => ({
  api: { users: { getProfile: () => new Promise((resolve) => mockReads.push(resolve)), update: () => mockSave } },
}));
jest.mock('@/service/push/NotificationService', () => ({
  NotificationService: { registerPushToken: () => Promise.resolve(mockRegisterPushToken()) },
}));

const readsStarted = (count: number) => waitFor(() => expect(mockReads).toHaveLength(count));
const answer = (read: number, profile: Partial<UserProfile>) => act(() => Promise.resolve(mockReads[read]?.(profile)));

function leaveAndReturn() {
  for (const state of ['hidden', 'visible'] as const) {
    jest.spyOn(document, 'visibilityState', 'get').mockReturnValue(state);
    document.dispatchEvent(new Event('visibilitychange'));
  }
}

beforeEach(async () => {
  mockUser = { id: 'ada' };
  mockReads.length = 0;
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
  let endSave = () => {};
  mockSave = new Promise((resolve) => (endSave = resolve));
  if (when === 'before') void saveTheme('dark');
  renderHook(useProfilePreferences);
  await readsStarted(1);
  if (when === 'after') void saveTheme('dark');
  endSave();
  await answer(0, { theme: 'light', language: 'en' });
  expect(mockApplyTheme).not.toHaveBeenCalled();

  leaveAndReturn();
  await readsStarted(2);
  await answer(1, { theme: 'system', language: 'en' });
  expect(mockApplyTheme).toHaveBeenCalledWith('system');
});

test("one user's late profile is not applied to the next", async () => {
  const { rerender } = renderHook(useProfilePreferences);
  await readsStarted(1);
  mockUser = { id: 'ben' };
  rerender();
  await readsStarted(2);

  await answer(0, { theme: 'dark', language: 'it' });
  expect(mockApplyTheme).not.toHaveBeenCalled();

  await answer(1, { theme: 'light', language: 'fr' });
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

  expect(mockReads).toHaveLength(0);
  expect(mockRegisterPushToken).not.toHaveBeenCalled();
});
