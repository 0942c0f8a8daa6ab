import { fireEvent, screen, waitFor } from '@testing-library/react';
import { changeLanguage } from '@/account/settings/preferences/changeLanguage';
import { PreferencesScreen } from '@/account/settings/preferences/PreferencesScreen';
import { answerAlert, deferred, settle, silenceErrors } from '@/account/settings/testing/settingsBench';
import { storage } from '@/platform/storage';
import { changeAppLocale, currentLocale } from '@/shell/localisation/i18n';
// Loaded ahead, so that it doesn't count against the time of the first test that opens a sheet.
import '@/ui/sheets/actionSheets/ActionSheetContent';
import { control } from '@/ui/testing/renderWithKit';
import { renderWithSheets } from '@/ui/testing/renderWithSheets';
import { ThemeProvider } from '@/ui/theme/ThemeProvider';

const mockUsers = { getProfile: jest.fn(), update: jest.fn(), updateEmailPreferences: jest.fn() };

jest.mock('@/service/api', () => ({
  get api() {
    return { users: mockUsers };
  },
}));

jest.mock('@/platform/colorScheme', () => ({ useDeviceColorScheme: () => 'light', setColorSchemeOverride() {} }));

const emailSwitch = () => control('settings.preferences.email_notifications_switch');

async function open() {
  renderWithSheets(
    <ThemeProvider>
      <PreferencesScreen />
    </ThemeProvider>,
  );
  await settle();
}

beforeEach(async () => {
  jest.resetAllMocks();
  mockUsers.getProfile.mockResolvedValue({ emailOptOut: false });
  await storage.clear();
  await changeAppLocale('en');
});

test('the e-mail switch takes no tap until the profile is read', async () => {
  const profile = deferred();
  mockUsers.getProfile.mockReturnValue(profile.promise);
  await open();
  fireEvent.click(emailSwitch());
  await profile.answer({ emailOptOut: true });

  expect(mockUsers.updateEmailPreferences).not.toHaveBeenCalled();
  expect(emailSwitch().getAttribute('aria-checked')).toBe('false');
  expect(emailSwitch().getAttribute('aria-disabled')).toBeNull();
});

test('after a failed read the e-mail switch stays disabled', async () => {
  const logged = silenceErrors();
  mockUsers.getProfile.mockRejectedValue(new Error('offline'));
  await open();

  expect(logged).toHaveBeenCalledWith('ERROR - Failed to fetch preferences:', expect.any(Error));
  expect(emailSwitch().getAttribute('aria-disabled')).toBe('true');
});

test('a failed save puts the e-mail switch back', async () => {
  silenceErrors();
  mockUsers.updateEmailPreferences.mockRejectedValue(new Error('offline'));
  await open();

  fireEvent.click(emailSwitch());

  expect(mockUsers.updateEmailPreferences).toHaveBeenCalledWith({ unsubscribe: true });
  expect(emailSwitch().getAttribute('aria-checked')).toBe('false');
  await waitFor(() => expect(emailSwitch().getAttribute('aria-checked')).toBe('true'));
});

test('a theme that cannot be saved stays on the device, and the user is told', async () => {
  silenceErrors();
  mockUsers.update.mockRejectedValue(new Error('offline'));
  await open();

  fireEvent.click(control('settings.preferences.theme_item'));
  await settle();
  fireEvent.click(screen.getByLabelText('Dark'));

  expect(await answerAlert()).toMatch(/^Theme update failed/);
  expect(control('settings.preferences.theme_select.select_button').textContent).toBe('Dark');
  expect(await storage.get('theme')).toMatchObject({ id: 'dark' });
});

test("a language takes effect only once the service has it, and ends the onboarding language's hold", async () => {
  await storage.set('onboarding_language', 'en');
  await changeLanguage('en');
  expect(mockUsers.update).not.toHaveBeenCalled();

  silenceErrors();
  mockUsers.update.mockRejectedValueOnce(new Error('offline'));
  await changeLanguage('de');
  expect(await answerAlert()).toMatch(/^Language update failed/);
  expect([currentLocale(), await storage.get('onboarding_language')]).toEqual(['en', 'en']);

  await changeLanguage('de');
  expect([currentLocale(), await storage.get('onboarding_language')]).toEqual(['de', null]);
});
