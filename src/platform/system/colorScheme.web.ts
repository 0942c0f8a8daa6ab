import { useColorScheme } from 'react-native';
import type { ColorScheme, ColorSchemeOverride } from '@/platform/system/colorScheme.types';

export function useDeviceColorScheme(): ColorScheme {
  return useColorScheme() === 'dark' ? 'dark' : 'light';
}

/** Scroll bars, form controls and alerts follow this. */
export function setColorSchemeOverride(override: ColorSchemeOverride) {
  document.documentElement.style.colorScheme = override === 'system' ? 'light dark' : override;
}

/** Also tints the browser's own bars, where it lets a page do that. */
export function setRootBackground(color: string) {
  document.documentElement.style.backgroundColor = color;
  const tint =
    document.querySelector('meta[name="theme-color"]') ?? document.head.appendChild(document.createElement('meta'));
  tint.setAttribute('name', 'theme-color');
  tint.setAttribute('content', color);
}
