import AsyncStorage from '@react-native-async-storage/async-storage';
import { act, renderHook, waitFor } from '@testing-library/react';
import { storage } from '@/platform/storage/storage';
import { useDeviceColorScheme } from '@/platform/system/colorScheme';
import { setStatusBarStyle } from '@/platform/system/statusBar';
import { fakeService } from '@/service/testing/fakeService';
import { tintOver, withAlpha } from '@/ui/theme/color';
import { darkColours, lightColours } from '@/ui/theme/palette';
import { ThemeProvider } from '@/ui/theme/ThemeProvider';
import { useTheme, useThemeColors } from '@/ui/theme/useTheme';

jest.mock('@/platform/system/colorScheme');
jest.mock('@/platform/system/statusBar');
jest.mock('@/service/api');

beforeEach(async () => {
  jest.clearAllMocks();
  jest.mocked(useDeviceColorScheme).mockReturnValue('light');
  await storage.clear();
});

async function start() {
  const { result } = renderHook(() => ({ ...useTheme(), colors: useThemeColors() }), { wrapper: ThemeProvider });
  await waitFor(() => expect(result.current.isThemeReady).toBe(true));
  return result;
}

test('colours blend', () => {
  expect(withAlpha('#abc', 0.5)).toBe('rgba(170, 187, 204, 0.5)');
  expect(tintOver('#16B67A', 0.1, '#FFFFFF')).toBe('#e8f8f2');
  expect(tintOver('#010101', 0.5, '#000')).toBe('#010101');
  expect(darkColours.incorrectBackground).toBe('#312020');
});

test('outside a provider the palette is light and the preference out of reach', () => {
  expect(renderHook(useThemeColors).result.current).toBe(lightColours);
  expect(() => renderHook(useTheme)).toThrow('useTheme must be used within a ThemeProvider');
});

test.each([
  ['{"id":"dark","label":"Dunkel","icon":"moon"}', 'Dark'],
  ['{"id":"DARK"}', 'System'],
  ['{not json', 'System'],
])('the stored value %s starts as %s', async (stored, label) => {
  await AsyncStorage.setItem('theme', stored);
  expect((await start()).current.theme.label).toBe(label);
});

test('a failed read follows the device', async () => {
  jest.spyOn(storage, 'get').mockRejectedValue(new Error('unreadable'));
  jest.mocked(useDeviceColorScheme).mockReturnValue('dark');

  expect((await start()).current.colors).toBe(darkColours);
  expect(setStatusBarStyle).toHaveBeenLastCalledWith('light-content');
});

test('a choice made offline fails, but stays in force and stored as it was given', async () => {
  fakeService.users.update.mockRejectedValue(new Error('offline'));
  const theme = await start();
  const option = { id: 'dark', label: 'Dunkel', icon: 'theme-dark' } as const;

  await act(() => expect(theme.current.setTheme(option)).rejects.toThrow('offline'));

  expect(fakeService.users.update).toHaveBeenCalledWith({ theme: 'dark' });
  expect(theme.current.colors).toBe(darkColours);
  expect(await AsyncStorage.getItem('theme')).toBe(JSON.stringify(option));
});

test("the profile's preference applies in any case, falls back to the system's, and is not sent back", async () => {
  const warn = jest.spyOn(console, 'warn').mockImplementation();
  const theme = await start();

  act(() => theme.current.applyThemePreference('DARK'));
  expect(theme.current.isDark).toBe(true);

  act(() => theme.current.applyThemePreference('sepia'));
  expect(theme.current.isDark).toBe(false);
  expect(await storage.get('theme')).toMatchObject({ id: 'system' });
  expect(warn.mock.calls).toEqual([['Invalid theme preference: sepia. Falling back to system theme.']]);
  expect(fakeService.users.update).not.toHaveBeenCalled();
});
