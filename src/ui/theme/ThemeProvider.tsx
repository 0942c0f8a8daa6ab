import { useEffect, useState, type ReactNode } from 'react';
import { storage } from '@/platform/storage/storage';
import { setColorSchemeOverride, useDeviceColorScheme } from '@/platform/system/colorScheme';
import { setNavigationBarScheme } from '@/platform/system/navigationBar';
import { setStatusBarStyle } from '@/platform/system/statusBar';
import { saveTheme } from '@/ui/theme/themeSaves';
import { ThemeContext, type ThemeId, type ThemeOption } from '@/ui/theme/useTheme';

const OPTIONS: Record<ThemeId, ThemeOption> = {
  system: { id: 'system', label: 'System', icon: 'theme-system' },
  light: { id: 'light', label: 'Light', icon: 'theme-light' },
  dark: { id: 'dark', label: 'Dark', icon: 'theme-dark' },
};

async function readStoredTheme(): Promise<ThemeOption> {
  const stored = await storage.get('theme').catch(() => null);
  return OPTIONS[stored?.id ?? 'system'];
}

function optionFor(preference: string): ThemeOption {
  const id = preference.toLowerCase();
  const option = Object.values(OPTIONS).find((candidate) => candidate.id === id);
  if (!option) console.warn(`Invalid theme preference: ${preference}. Falling back to system theme.`);
  return option ?? OPTIONS.system;
}

/** Keeps the theme preference, on the device and in the profile, and applies it to the whole app. */
export function ThemeProvider({ children }: { children: ReactNode }) {
  const [stored, setStored] = useState<ThemeOption>();
  const [chosen, setChosen] = useState<ThemeOption>();
  const deviceScheme = useDeviceColorScheme();

  const theme = chosen ?? stored ?? OPTIONS.system;
  const effectiveTheme = theme.id === 'system' ? deviceScheme : theme.id;
  const isDark = effectiveTheme === 'dark';
  const isThemeReady = stored !== undefined;

  useEffect(() => {
    void readStoredTheme().then(setStored);
  }, []);
  useEffect(() => setColorSchemeOverride(theme.id), [theme.id]);
  useEffect(() => setStatusBarStyle(isDark ? 'light-content' : 'dark-content'), [isDark]);
  useEffect(() => setNavigationBarScheme(effectiveTheme), [effectiveTheme]);

  const applyLocally = (option: ThemeOption) => {
    setChosen(option);
    // Unsaved, the choice still holds until the app ends.
    storage.set('theme', option).catch(() => {});
  };

  const setTheme = async (option: ThemeOption) => {
    applyLocally(option);
    await saveTheme(option.id);
  };

  const applyThemePreference = (preference: string) => applyLocally(optionFor(preference));

  return (
    <ThemeContext value={{ theme, effectiveTheme, isDark, isThemeReady, setTheme, applyThemePreference }}>
      {children}
    </ThemeContext>
  );
}
