import { NavigationBar } from 'expo-navigation-bar';
import type { ColorScheme } from '@/platform/system/colorScheme.types';

/** Sets the bar of the system's buttons off from a light or a dark app. The system itself only knows its own theme. */
export function setNavigationBarScheme(scheme: ColorScheme) {
  NavigationBar.setStyle(scheme === 'dark' ? 'light' : 'dark');
}
