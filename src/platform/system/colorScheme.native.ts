import { setBackgroundColorAsync } from 'expo-system-ui';
import { Appearance, useColorScheme } from 'react-native';
import type { ColorScheme, ColorSchemeOverride } from '@/platform/system/colorScheme.types';

/** While an override is set, a phone reports that instead. */
export function useDeviceColorScheme(): ColorScheme {
  return useColorScheme() === 'dark' ? 'dark' : 'light';
}

export function setColorSchemeOverride(override: ColorSchemeOverride) {
  Appearance.setColorScheme(override === 'system' ? 'auto' : override);
}

export function setRootBackground(color: string) {
  setBackgroundColorAsync(color).catch((error) => console.warn('Could not set the root background:', error));
}
