import { createContext, use } from 'react';
import type { IconName } from '@/ui/icons/iconMap';
import { darkColours, lightColours, type ThemeColors } from '@/ui/theme/palette';

export type ThemeId = 'system' | 'light' | 'dark';
export type ThemeOption = { id: ThemeId; label: string; icon: IconName };

export type ThemeContextValue = {
  theme: ThemeOption;
  effectiveTheme: 'light' | 'dark';
  isDark: boolean;
  /** The stored preference has been read, or reading it failed. */
  isThemeReady: boolean;
  /** Applies the option at once. Rejects when the profile can't be updated; the option stays in force even then. */
  setTheme: (option: ThemeOption) => Promise<void>;
  /** Applies the preference that the user's profile carries, without writing it back. */
  applyThemePreference: (preference: string) => void;
};

export const ThemeContext = createContext<ThemeContextValue | undefined>(undefined);

export function useTheme(): ThemeContextValue {
  const value = use(ThemeContext);
  if (!value) throw new Error('useTheme must be used within a ThemeProvider');
  return value;
}

export function useIsDark(): boolean {
  return use(ThemeContext)?.isDark ?? false;
}

/** The palette in force: the light one outside a `ThemeProvider`. */
export function useThemeColors(): ThemeColors {
  return useIsDark() ? darkColours : lightColours;
}
