import { fireEvent, screen, waitFor } from '@testing-library/react';
import { changeAppLocale, currentLocale } from '@/core/localisation/i18n';
import { changeLanguage } from '@/features/account/settings/preferences/changeLanguage';
import { PreferencesScreen } from '@/features/account/settings/preferences/PreferencesScreen';
import { answerAlert, deferred, settle, silenceErrors } from '@/features/account/settings/testing/settingsSteps';
import { storage } from '@/platform/storage/storage';
// Loaded ahead, so that it doesn't count against the time of the first test that opens a sheet.
import '@/ui/sheets/actionSheets/ActionSheetContent';
import { clearQueryCache } from '@/service/queryClient';
import { fakeService } from '@/service/testing/fakeService';
import { control } from '@/ui/testing/renderWithKit';
import { renderWithSheets } from '@/ui/testing/renderWithSheets';
import { ThemeProvider } from '@/ui/theme/ThemeProvider';

const { users } = fakeService;

jest.mock('@/service/api');

jest.mock('@/platform/system/colorScheme', () => ({
  useDeviceColorScheme: () => 'light',
  setColorSchemeOverride() {},
}));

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
  users.update.mockResolvedValue({});
  clearQueryCache();
  users.getProfile.mockResolvedValue({ emailOptOut: false });
  await storage.clear();
  await changeAppLocale('en');
});

test('the e-mail switch takes no tap until the profile is read', async () => {
  const profile = deferred<{ emailOptOut: boolean }>();
  users.getProfile.mockReturnValue(profile.promise);
  await open();
  fireEvent.click(emailSwitch());
  await profile.answer({ emailOptOut: true });

  expect(users.updateEmailPreferences).not.toHaveBeenCalled();
  expect(emailSwitch().getAttribute('aria-checked')).toBe('false');
  expect(emailSwitch().getAttribute('aria-disabled')).toBeNull();
});

test('after a failed read the e-mail switch stays disabled', async () => {
  const logged = silenceErrors();
  users.getProfile.mockRejectedValue(new Error('offline'));
  await open();

  expect(logged).toHaveBeenCalledWith('ERROR - Failed to fetch preferences:', expect.any(Error));
  expect(emailSwitch().getAttribute('aria-disabled')).toBe('true');
});

test('a failed save puts the e-mail switch back', async () => {
  silenceErrors();
  users.updateEmailPreferences.mockRejectedValue(new Error('offline'));
  await open();

  fireEvent.click(emailSwitch());

  expect(users.updateEmailPreferences).toHaveBeenCalledWith({ unsubscribe: true });
  expect(emailSwitch().getAttribute('aria-checked')).toBe('false');
  await waitFor(() => expect(emailSwitch().getAttribute('aria-checked')).toBe('true'));
});

test('a theme that cannot be saved stays on the device, and the user is told', async () => {
  silenceErrors();
  users.update.mockRejectedValue(new Error('offline'));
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
  expect(users.update).not.toHaveBeenCalled();

  silenceErrors();
  users.update.mockRejectedValueOnce(new Error('offline'));
  await changeLanguage('de');
  expect(await answerAlert()).toMatch(/^Language update failed/);
  expect([currentLocale(), await storage.get('onboarding_language')]).toEqual(['en', 'en']);

  await changeLanguage('de');
  expect([currentLocale(), await storage.get('onboarding_language')]).toEqual(['de', null]);
});
